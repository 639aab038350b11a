/**
 * Lets TypeScript accept imports of moment's locales, typed as `any`.
 */
declare module 'moment/locale/*';
