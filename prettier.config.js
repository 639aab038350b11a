/**
 * Formats code to 120 columns with single quotes, and parses HTML as Angular templates.
 */
export default { printWidth: 120, singleQuote: true, overrides: [{ files: '*.html', options: { parser: 'angular' } }] };
