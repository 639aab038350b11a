import { type NavigationExtras } from '@angular/router';

/** An entry of a more-actions menu. */
export interface MoreMenuItem<Id = string> {
  /** Tells the caller which entry was chosen. */
  id: Id;
  /** Already translated. */
  label: string;
  icon?: string;
  isSelected?: boolean;
  /** The page that the menu opens by itself when the entry is tapped. */
  route?: string;
  routeOptions?: NavigationExtras;
}
