/** Escapes names and other texts from outside before they are filled into HTML. Not safe for use in attributes. */
export function escapeHtml(text: string): string {
  const element = document.createElement('span');
  element.textContent = text;
  return element.innerHTML;
}
