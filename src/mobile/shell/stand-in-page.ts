/** Put in place of the `loadComponent` of a page that isn't built yet. */
export const standIn = () => import('./stand-in-component').then((m) => m.StandInComponent);
