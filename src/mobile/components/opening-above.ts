import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, lastValueFrom } from 'rxjs';
import { RunningCommands } from '@common/session/running-commands';

/**
 * Returns a function that closes all pages of the site, and opens `list` with `page` above it. It is a command, since a
 * second tap would call off the first of the two navigations, and the old pages would stay.
 */
export function openingAbove(): (list: string, page: string, state?: Record<string, unknown>) => Promise<unknown> {
  const navController = inject(NavController);
  const runningCommands = inject(RunningCommands);
  return (list, page, state) => {
    const opening = defer(async () => {
      await navController.navigateRoot(list, { animationDirection: 'forward' });
      await navController.navigateForward(page, { state });
    });
    return lastValueFrom(runningCommands.once('open above', page, opening), { defaultValue: undefined });
  };
}
