import { existsSync } from 'node:fs';
import { type CapacitorConfig } from '@capacitor/cli';
import { dependencies } from './package.json';

/** Without the file for the push service, these plug-ins crash the app when it starts, so they are left out then. */
const pushPlugins = ['@capacitor/push-notifications', '@capacitor-community/fcm'];

const pluginsFor = (...accounts: string[]) =>
  Object.keys(dependencies).filter((name) => accounts.some((file) => existsSync(file)) || !pushPlugins.includes(name));

const config: CapacitorConfig = {
  appId: 'com.tovanel.app',
  appName: 'Tovanel',
  webDir: 'dist/app',
  plugins: { LocalNotifications: { smallIcon: 'notification_sign' } },
  android: {
    flavor: 'tovanel',
    includePlugins: pluginsFor(
      'android/app/src/tovanel/google-services.json',
      'android/app/src/vantor/google-services.json',
    ),
  },
  ios: {
    includePlugins: pluginsFor(
      'ios/App/push/tovanel/GoogleService-Info.plist',
      'ios/App/push/vantor/GoogleService-Info.plist',
    ),
  },
};

export default config;
