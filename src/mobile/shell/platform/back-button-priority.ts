/** For a page that answers the phone's back button itself: above the app's own handler, which has -1. */
export const PAGE_BACK_BUTTON_PRIORITY = 10;

/** Above the pages and below popups and menus, which close with it. */
export const OVERLAY_BACK_BUTTON_PRIORITY = 50;

/** Above all else, which the picture of the camera hides. */
export const CAMERA_BACK_BUTTON_PRIORITY = 200;
