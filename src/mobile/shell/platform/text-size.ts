/** The size of an iPhone's running text as long as its owner hasn't chosen another. */
const USUAL_SIZE = 17;
const LARGEST = 2;

/**
 * Makes the whole app grow with the text size chosen on an iPhone, of which its web view only tells by a font. Androids
 * enlarge the texts by themselves.
 */
export function followTextSize({ body, documentElement: root }: Document): void {
  const letter = body.appendChild(body.ownerDocument.createElement('div'));
  letter.style.cssText = 'position: absolute; visibility: hidden; height: 1em; font: -apple-system-body';
  new ResizeObserver(([{ contentRect }]) => {
    const scale = Math.min(Math.max(contentRect.height / USUAL_SIZE, 1), LARGEST);
    root.style.fontSize = `${62.5 * scale}%`;
  }).observe(letter);
}
