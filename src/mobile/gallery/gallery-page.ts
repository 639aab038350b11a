import { Component, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SharedModule } from '@mobile/components/shared-module';

/** Every shared component in every state, for looking and for the browser tests. */
@Component({
  selector: 'app-gallery',
  imports: [SharedModule],
  templateUrl: './gallery-page.html',
})
export class GalleryPage {
  protected readonly moreOptions = signal<boolean | null>(false);
  protected readonly name = new FormControl('Back office switch');
  protected readonly email = new FormControl('');
  protected readonly password = new FormControl('short');
  protected readonly address = new FormControl('192.168.1.1');
  protected readonly taps = signal(0);

  constructor() {
    this.password.markAsDirty();
  }

  protected toggleTheme(): void {
    document.body.classList.toggle('dark-theme');
    document.body.classList.toggle('light-theme');
  }
}
