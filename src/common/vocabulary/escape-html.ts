/** For names and other outside texts that are filled into a text shown as HTML; not for use in attributes. */
export function escapeHtml(text: string): string {
  const element = document.createElement('span');
  element.textContent = text;
  return element.innerHTML;
}
