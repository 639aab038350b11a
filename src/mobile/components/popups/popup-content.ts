/** The content of a popup. Title, message and button texts are translation keys or translated texts. */
export interface PopupContent {
  title?: string;
  /** May contain markup, so names and other values from outside must be escaped with `escapeHtml` before. */
  message?: string;
  /** In pixels. The default is 250. */
  descriptionMaxHeight?: number;
  buttonItems: PopupButtonItem[];
  /** The id of the highlighted button. The default is the last one. */
  mainButtonId?: string;
}

export interface PopupButtonItem {
  text: string;
  /** The element id. The default is the text. */
  id?: string;
  cssClass?: string;
  /** Called on the tap, before the popup closes. */
  handler?: () => void;
  /** The default is enabled. If this is a getter that reads a signal, the button follows the signal. */
  isEnabled?: boolean | null;
}
