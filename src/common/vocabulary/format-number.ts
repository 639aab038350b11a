/** The decimal sign of the most common language tags. */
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

/**
 * Writes a number in the phone's language. `toLocaleString` is slow at its first call, which would delay the home page,
 * so common cases do without it.
 */
export function formatNumber(value: number, maximumFractionDigits: number): string {
  const steps = 10 ** maximumFractionDigits;
  // 1.005 is stored as a little less and would be rounded to 1. `toPrecision` corrects that first.
  const rounded = Math.round(Number((value * steps).toPrecision(15))) / steps;
  const sign = decimalSigns[navigator.language];
  return sign && rounded < 1000
    ? String(rounded).replace('.', sign)
    : value.toLocaleString(undefined, { maximumFractionDigits });
}
