import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { type Alert } from '@common/monitoring/alert';
import { ListFilter } from '@common/vocabulary/list-filter';

/** The part of a navigation's state that opens a list of alerts with a filter. */
export interface StackAlertFilterState {
  stackId: string;
  /** The translated label of the filter. */
  filterEntity: string;
}

/** Selects the active alerts of one stack. */
export class StackAlertFilter extends ListFilter<Alert> {
  constructor({ stackId, filterEntity }: StackAlertFilterState) {
    super((alert) => alert.isActive() && alert.stackId === stackId, filterEntity);
  }
}

/** The filter that the navigation to the calling page has set. */
export function openedAlertFilter(router = inject(Router)): StackAlertFilterState | undefined {
  return router.currentNavigation()?.extras.state?.['alertFilter'];
}
