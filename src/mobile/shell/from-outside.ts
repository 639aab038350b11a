/** The options of a navigation that is started by a notification or by the phone, not by the page on screen. */
export const fromOutside = { info: 'from outside' } as const;
