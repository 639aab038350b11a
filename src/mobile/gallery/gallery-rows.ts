import { Component, signal } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-rows', imports: [SharedModule], templateUrl: './gallery-rows.html' })
export class GalleryRows {
  protected readonly moreOptions = signal<boolean | null>(false);
  protected readonly texts = [
    'Fits',
    'Access point in the store room behind',
    'Access point in the store room behind the harbour shop, beside the freezers and the old delivery entrance, second floor',
  ];
}
