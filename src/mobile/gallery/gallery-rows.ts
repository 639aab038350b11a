import { Component, signal } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-rows', imports: [SharedModule], templateUrl: './gallery-rows.html' })
export class GalleryRows {
  protected readonly moreOptions = signal<boolean | null>(false);
}
