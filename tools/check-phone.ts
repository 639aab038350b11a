/** Checks the phone projects as far as possible without Xcode and Android Studio. */
import { existsSync, globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { JSDOM } from 'jsdom';

const root = join(import.meta.dirname, '..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');
/**
 * The paths come back relative to the root, so they can go straight into `read` and into the
 * messages.
 */
const find = (pattern: string) => globSync(pattern, { cwd: root });
/**
 * Each check adds to this list instead of stopping, so one run reports everything.
 */
const problems: string[] = [];

const { DOMParser } = new JSDOM().window;
/**
 * Broken XML doesn't throw here: it yields a document that contains a `parsererror` element, which
 * `checkForm` looks for.
 */
const parse = (file: string) => new DOMParser().parseFromString(read(file), 'application/xml');

function checkForm(): void {
  const files = [
    ...find('android/app/src/**/*.xml'),
    ...find('ios/App/App/**/*.{plist,entitlements,xcprivacy,storyboard}'),
    ...find('ios/App/App.xcodeproj/**/*.xcscheme'),
  ];
  for (const file of files) {
    if (parse(file).querySelector('parsererror')) problems.push(`${file} is not well-formed`);
  }
}

/** Each permission of the iPhone app needs an explanation in all languages. */
function checkReasons(): void {
  // `match` returns null if the app asks for no permission, hence the empty list.
  const keys = read('ios/App/App/Info.plist').match(/NS\w+UsageDescription/g) ?? [];
  const languages = find('ios/App/App/*.lproj/InfoPlist.strings');
  // The loop below sees only the files that exist, so a language without a file would go unnoticed
  // without this count. Adding a language means changing the number here.
  if (languages.length !== 10) problems.push(`ios/App/App: reasons in ${languages.length} languages, not ten`);
  for (const file of languages) {
    const texts = read(file);
    // The search is literal: one space must stand on each side of the equals sign.
    problems.push(...keys.filter((key) => !texts.includes(`${key} = "`)).map((key) => `${file}: ${key} is missing`));
  }
}

/** All resources that the Android project refers to must exist. */
function checkResources(): void {
  // An element such as `<color name="ground">` becomes "color/ground", the form in which
  // references name it.
  const values = find('android/app/src/main/res/values/*.xml')
    .flatMap((file) => [...parse(file).documentElement.children])
    .map((element) => `${element.tagName}/${element.getAttribute('name')}`);
  // The folder's qualifier and the file's extension are dropped:
  // "res/drawable-xxxhdpi/notification_sign.png" becomes "drawable/notification_sign".
  const files = find('android/app/src/main/res/*/*.*').map((file) =>
    file.replace(/^.*\/res\/(\w+)[^/]*\/(\w+)\..*$/, '$1/$2'),
  );
  for (const file of find('android/app/src/**/*.xml')) {
    for (const [, name] of read(file).matchAll(/"?@(\w+\/[\w.]+)/g)) {
      if (![...values, ...files].includes(name)) problems.push(`${file}: there is no @${name}`);
    }
  }
}

/** All pictures of icons and launch screens must exist. */
function checkPictures(): void {
  for (const file of find('ios/App/App/Assets.xcassets/*/Contents.json')) {
    for (const { filename } of (JSON.parse(read(file)) as { images: { filename: string }[] }).images) {
      // The ".." removes "Contents.json" from the path, since the pictures lie beside that file.
      if (!existsSync(join(root, file, '..', filename))) problems.push(`${file}: ${filename} is missing`);
    }
  }
}

/** Plug-ins that refer to the old ProGuard file break the Android build, unless the project allows it. */
function checkPlugins(): void {
  if (/^android\.r8\.proguardAndroidTxt\.disallowed=false$/m.test(read('android/gradle.properties'))) return;
  const { dependencies } = JSON.parse(read('package.json')) as { dependencies: object };
  for (const plugin of Object.keys(dependencies)) {
    const file = `node_modules/${plugin}/android/build.gradle`;
    // The quotes belong to the search, so 'proguard-android-optimize.txt' isn't reported.
    if (existsSync(join(root, file)) && read(file).includes("'proguard-android.txt'"))
      problems.push(`${file} needs android.r8.proguardAndroidTxt.disallowed=false in android/gradle.properties`);
  }
}

function checkSafety(): void {
  const application = parse('android/app/src/main/AndroidManifest.xml').querySelector('application');
  for (const name of ['allowBackup', 'usesCleartextTraffic']) {
    // The attribute must be written out: if it is absent, the value is null or undefined and
    // counts as a problem too.
    if (application?.getAttribute(`android:${name}`) !== 'false') problems.push(`Android: ${name} must be false`);
  }
  if (read('ios/App/App/Info.plist').includes('NSAllowsArbitraryLoads')) problems.push('iOS: no traffic in the clear');
}

checkForm();
checkReasons();
checkResources();
checkPictures();
checkPlugins();
checkSafety();
if (problems.length) {
  console.error(problems.join('\n'));
  process.exitCode = 1;
}
