/** How the phones of most users write one and a half. */
export const decimalSigns: Partial<Record<string, string>> = {
  ...signs(
    '.',
    'en en-AU en-CA en-GB en-IE en-IN en-NZ en-SG en-US es-MX es-US ja ja-JP ko ko-KR zh zh-CN zh-HK zh-TW',
  ),
  ...signs(',', 'de de-AT de-DE es es-ES fr fr-BE fr-CA fr-CH fr-FR it it-IT pt pt-BR pt-PT'),
};

function signs(sign: string, languageTags: string): Record<string, string> {
  return Object.fromEntries(languageTags.split(' ').map((languageTag) => [languageTag, sign]));
}

/** The browser knows all ways to write a number, but loads them when it is first asked, while the home page waits. */
export function formatNumber(value: number, maximumFractionDigits: number): string {
  const steps = 10 ** maximumFractionDigits;
  // 1.005 is a little less for a computer, and 1.01 for people.
  const rounded = Math.round(Number((value * steps).toPrecision(15))) / steps;
  const sign = decimalSigns[navigator.language];
  return sign && rounded < 1000
    ? String(rounded).replace('.', sign)
    : value.toLocaleString(undefined, { maximumFractionDigits });
}
