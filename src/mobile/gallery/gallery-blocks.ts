/*
 * Holds sample states for a gallery of form blocks: controls with start values, and the options
 * that belong to some of them. Control and options are tied together by equal strings only, so
 * renaming one side means renaming the other: band starts with the id "5", access with the value
 * "internet" and unit with the value "day".
 */
import { Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { DeviceStatus } from '@common/devices/device-status';
import { CheckboxAlign } from '@mobile/components/forms/checkbox-block-component';
import { type SegmentOption } from '@mobile/components/forms/input-segment-select-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-blocks', imports: [SharedModule], templateUrl: './gallery-blocks.html' })
export class GalleryBlocks {
  protected readonly CheckboxAlign = CheckboxAlign;
  protected readonly active = new FormControl(true);
  protected readonly accept = new FormControl(false);
  /**
   * Disabled through the state of the control, so it starts with the value true and can't be
   * changed by the user.
   */
  protected readonly blocked = new FormControl({ value: true, disabled: true });
  protected readonly band = new FormControl('5');
  /**
   * Invalid while it is empty, yet Angular counts it as pristine and untouched until the user
   * acts.
   */
  protected readonly required = new FormControl('', Validators.required);
  protected readonly access = new FormControl('internet');
  protected readonly unit = new FormControl('day');
  protected readonly statuses = DeviceStatus.members;

  protected readonly bands: SelectItem[] = [
    { id: '2.4', value: '2.4 GHz' },
    { id: '5', value: '5 GHz' },
    { id: '6', value: '6 GHz' },
  ];
  /**
   * In these items value is the choice and label the text, whereas in the select items above id is
   * the choice and value the text.
   */
  protected readonly accesses: RadioItem[] = [
    { id: 'access-all', value: 'all', label: 'Unrestricted', descriptiveLabel: 'Clients reach everything.' },
    {
      id: 'access-internet',
      value: 'internet',
      label: 'Internet only',
      labelIcon: 'kob-web',
      descriptiveEmphasisLabel: 'Recommended for guests',
      descriptiveLabelArray: ['Clients reach the internet.', 'They do not reach other networks of the site.'],
    },
    { id: 'access-none', value: 'none', label: 'Zugriffsbeschränkungseinstellungen', disabled: true },
  ];
  protected readonly units: SegmentOption[] = [
    { value: 'day', label: 'Day' },
    { value: 'week', label: 'Week' },
    { value: 'month', label: 'Month' },
  ];
}
