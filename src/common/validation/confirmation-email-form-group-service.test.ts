/*
 * Checks the form for an e-mail address typed twice through the text at its second field and the
 * validity of the whole form.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { ConfirmationEmailFormGroupService } from './confirmation-email-form-group-service';

describe('ConfirmationEmailFormGroupService', () => {
  let service: ConfirmationEmailFormGroupService;

  beforeEach(() => {
    // The service isn't provided in root, so the test has to provide it, as a page does.
    TestBed.configureTestingModule({ providers: [ConfirmationEmailFormGroupService] });
    service = TestBed.inject(ConfirmationEmailFormGroupService);
  });

  const textAfter = (values: { email?: string; confirmationEmail?: string }) => {
    // `patchValue` leaves a field that isn't named as it is, so a test can change the first field
    // alone and see the effect on the second.
    service.formGroup.patchValue(values);
    return service.getErrorStr(service.formGroup.controls.confirmationEmail);
  };

  it('wants the same address twice, whatever the case of its letters', () => {
    expect(service.formGroup.valid).toBe(false);
    expect(textAfter({ email: 'Owner@example.com', confirmationEmail: 'owner@EXAMPLE.com' })).toBe('');
    expect(service.formGroup.valid).toBe(true);
  });

  it('takes the mismatch back when the first field is mended', () => {
    const mismatch = 'custom-validators.email-error.not-a-match';
    expect(textAfter({ email: 'owne@example.com', confirmationEmail: 'owner@example.com' })).toBe(mismatch);
    expect(service.formGroup.valid).toBe(false);
    expect(textAfter({ email: 'owner@example.com' })).toBe('');
    expect(service.formGroup.valid).toBe(true);
    expect(textAfter({ email: 'other@example.com' })).toBe(mismatch);
  });

  it('shows what is wrong with the address itself first', () => {
    // "owner" also differs from the first address, but the comparison leaves a field alone that
    // has an error of its own.
    expect(textAfter({ email: 'owner@example.com', confirmationEmail: 'owner' })).toBe(
      'custom-validators.INVALID_EMAIL.str',
    );
  });
});
