import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { type Alert } from '@common/monitoring/alert';
import { ListFilter } from '@common/vocabulary/list-filter';

/** As it travels from page to page with the navigation. */
export interface StackAlertFilterState {
  stackId: string;
  /** The label, already translated. */
  filterEntity: string;
}

/** The active alerts of one stack. */
export class StackAlertFilter extends ListFilter<Alert> {
  constructor({ stackId, filterEntity }: StackAlertFilterState) {
    super((alert) => alert.isActive() && alert.stackId === stackId, filterEntity);
  }
}

/** What the navigation that opens a page asks for. */
export function openedAlertFilter(router = inject(Router)): StackAlertFilterState | undefined {
  return router.currentNavigation()?.extras.state?.['alertFilter'];
}
