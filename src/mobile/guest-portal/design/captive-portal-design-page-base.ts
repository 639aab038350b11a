import { computed, Directive, inject } from '@angular/core';
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';
import { sitePath } from '@common/session/site-path';
import { CustomValidators } from '@common/validation/custom-validators';
import { type ViewWillLeave } from '@ionic/angular';
import { fromControl } from '@mobile/components/forms/from-control';
import { SITE_ID } from '@mobile/site-services/site-id';
import { CaptivePortalService } from '../captive-portal-service';

type FieldName = keyof InternalAckPageSettings & string;

/** A setting of a design page. */
export interface DesignField {
  readonly name: Exclude<FieldName, 'prepareData'>;
  readonly kind: 'text' | 'address' | 'long-text' | 'size' | 'color' | 'font';
  /** The end of the element id. */
  readonly id: string;
  readonly label: string;
  /** The maximum length of a text. */
  readonly max?: number;
  readonly sizes?: readonly number[];
  /** Replace the check that the field isn't empty. */
  readonly validators?: ValidatorFn[];
}

/** In pixels. */
export const sizesBetween = (min: number, max: number, step: number): number[] =>
  Array.from({ length: (max - min) / step + 1 }, (_none, index) => min + index * step);

/**
 * Base of the pages that design a part of the portal. Colours are copied to the settings at once, all other values when
 * the page is left. The editor then writes the settings to the cloud.
 */
@Directive()
export abstract class CaptivePortalDesignPageBase implements ViewWillLeave {
  protected abstract readonly pageName: string;
  protected abstract readonly title: string;
  protected readonly editorPath = `${sitePath(inject(SITE_ID))}/network/network-list`;
  protected readonly fonts = InternalAckPageSettings.FONT_FAMILY_OPTIONS.map((name) => ({ id: name, value: name }));

  protected readonly captivePortalService = inject(CaptivePortalService);
  private readonly settings = this.captivePortalService.getGuestPortalSettings()!;
  /** The current settings. */
  protected readonly page = computed(() => {
    this.captivePortalService.getGuestPortalSettings();
    return { ...this.settings.internalAckPageSettings };
  });
  protected readonly fields = this.getFields();
  protected readonly form = new FormGroup(
    Object.fromEntries(
      this.fields.map(({ name, validators }) => [
        name,
        new FormControl(this.page()[name], validators ?? Validators.required),
      ]),
    ),
  );
  protected readonly isValid = fromControl(this.form, ({ valid }) => valid);
  protected readonly values = fromControl(this.form, ({ value }) => value as Record<string, string>);
  protected readonly errors = fromControl(this.form, ({ controls }) =>
    Object.fromEntries(
      Object.entries(controls).map(([name, { errors }]) => [name, CustomValidators.getErrorStr(errors)]),
    ),
  );

  protected readonly showsLogo: boolean = false;

  /** Called while the form is created. */
  protected abstract getFields(): readonly DesignField[];

  ionViewWillLeave(): void {
    if (this.form.valid) {
      this.change(this.form.value);
    }
  }

  /** Lets the user choose a logo. Only one page has one. */
  protected getPhoto(): void | Promise<void> {}

  protected onColorChanged(name: string, color: string): void {
    this.change({ [name]: color });
    const control = this.form.controls[name];
    control.setValue(color);
    control.markAsDirty();
    control.markAsTouched();
  }

  protected change(values: Partial<InternalAckPageSettings>): void {
    Object.assign(this.settings.internalAckPageSettings, values);
    this.captivePortalService.setGuestPortalSettings(this.settings);
  }
}
