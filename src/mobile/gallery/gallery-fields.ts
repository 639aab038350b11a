/*
 * Provides the start values for a gallery of input fields.
 */
import { Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-fields', imports: [SharedModule], templateUrl: './gallery-fields.html' })
export class GalleryFields {
  protected readonly name = new FormControl('Back office switch');
  protected readonly email = new FormControl('');
  protected readonly password = new FormControl('short');
  protected readonly address = new FormControl('192.168.1.1');
  protected readonly vlan = new FormControl(12);

  constructor() {
    // A preset value leaves a control pristine. Marked as dirty, it counts as edited from the
    // start, before the user types.
    this.password.markAsDirty();
  }
}
