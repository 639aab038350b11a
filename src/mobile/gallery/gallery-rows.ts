/*
 * Supplies rows with texts from very short to several lines long, and a list long enough to show
 * how the page copes with thousands of entries.
 */
import { Component, signal } from '@angular/core';
import { LongListComponent } from '@mobile/components/long-list-component';
import { SharedModule } from '@mobile/components/shared-module';

@Component({
  selector: 'app-gallery-rows',
  imports: [LongListComponent, SharedModule],
  templateUrl: './gallery-rows.html',
})
export class GalleryRows {
  protected readonly moreOptions = signal<boolean | null>(false);
  protected readonly texts = [
    'Fits',
    'Access point in the store room behind',
    'Access point in the store room behind the harbour shop, beside the freezers and the old delivery entrance, second floor',
  ];

  /**
   * Runs from "Client 1" to "Client 2000".
   */
  protected readonly clients = Array.from({ length: 2000 }, (_, index) => `Client ${index + 1}`);
  /**
   * A name can serve as the identity of its row because the numbers make each one unique.
   */
  protected readonly byName = (_index: number, name: string): string => name;
}
