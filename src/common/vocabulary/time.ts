import type dateLibrary from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';

export type Moment = dateLibrary.Moment;

/**
 * The one way into the date library. Moments are changed by their own methods: `clone()` first.
 *
 * It is large, and the app starts sooner without it: it is there after `loadDates`, which every page waits for but those
 * that the app starts with. So no model may need it before one of its dates is read.
 */
export let moment: typeof dateLibrary;

export async function loadDates(): Promise<void> {
  ({ moment } = await import('./date-library'));
}
