/** What the popup shows. Title, message and captions are translation keys or texts already translated. */
export interface PopupContent {
  title?: string;
  /** May hold markup, so names and other outside values filled into it pass `escapeHtml` first. */
  message?: string;
  /** In pixels; 250 when absent. */
  descriptionMaxHeight?: number;
  buttonItems: PopupButtonItem[];
  /** The one that stands out; the last when absent. */
  mainButtonId?: string;
}

export interface PopupButtonItem {
  text: string;
  /** The element's id; the text when absent. */
  id?: string;
  cssClass?: string;
  /** Run on the tap, before the popup closes. */
  handler?: () => void;
  /** Absent means enabled. A getter that reads a signal follows it while the popup shows. */
  isEnabled?: boolean | null;
}
