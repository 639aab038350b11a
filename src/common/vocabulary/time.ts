import type dateLibrary from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';

export type Moment = dateLibrary.Moment;

/**
 * All code gets the date library from here. Its moments can be changed: call `clone()` before `add` and the like.
 *
 * The library is large, so it is loaded after the start: `moment` is undefined until `loadDates` is done. All pages but
 * the first ones wait for that. A model must not use `moment` in its constructor, only when one of its dates is asked
 * for.
 */
export let moment: typeof dateLibrary;

export async function loadDates(): Promise<void> {
  ({ moment } = await import('./date-library'));
}
