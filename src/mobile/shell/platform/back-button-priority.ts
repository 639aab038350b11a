/** For pages that handle the phone's back button themselves. The app's own handler has -1. */
export const PAGE_BACK_BUTTON_PRIORITY = 10;

/** For signs over a page. */
export const OVERLAY_BACK_BUTTON_PRIORITY = 50;

/** For dialogs, between the signs and the toolkit's own handler. */
export const DIALOG_BACK_BUTTON_PRIORITY = 90;

/** Higher than everything else, since the camera picture hides all of it. */
export const CAMERA_BACK_BUTTON_PRIORITY = 200;
