/** The height of normal text on an iPhone with its default text size. */
const USUAL_SIZE = 17;
const LARGEST = 2;

/**
 * Adapts the app to the text size that the user has set on an iPhone. The web view tells it only by the height of a
 * system font. Android enlarges texts by itself.
 */
export function followTextSize({ body, documentElement: root }: Document): void {
  const letter = body.appendChild(body.ownerDocument.createElement('div'));
  letter.style.cssText = 'position: absolute; visibility: hidden; height: 1em; font: -apple-system-body';
  new ResizeObserver(([{ contentRect }]) => {
    const scale = Math.min(Math.max(contentRect.height / USUAL_SIZE, 1), LARGEST);
    root.style.fontSize = `${62.5 * scale}%`;
  }).observe(letter);
}
