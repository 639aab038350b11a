/** In pixels. It grows with the text size that the phone's owner has chosen. */
export const getRem = (): number => parseFloat(getComputedStyle(document.documentElement).fontSize);

const USUAL_REM = 10;

/** Whether texts are better wrapped than cut or shrunk, which would make them smaller again. */
export const isTextLarge = (): boolean => getRem() > USUAL_REM * 1.1;
