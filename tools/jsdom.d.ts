/**
 * Types the window like a browser's, so that `DOMParser` is known.
 */
declare module 'jsdom' {
  export class JSDOM {
    readonly window: Window & typeof globalThis;
  }
}
