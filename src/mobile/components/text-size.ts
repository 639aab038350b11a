/** The root font size in pixels. It grows with the text size that is set on the phone. */
export const getRem = (): number => parseFloat(getComputedStyle(document.documentElement).fontSize);

const USUAL_REM = 10;

/**
 * Whether the user has chosen large text. Then texts wrap, since cutting or shrinking them would undo the user's
 * choice.
 */
export const isTextLarge = (): boolean => getRem() > USUAL_REM * 1.1;
