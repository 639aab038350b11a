/*
 * Checks that the end of a covered call closes the sign of that call and leaves a later one open,
 * using a fake controller that records the signs in the order of their creation.
 */
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { LoadingSpinnerService } from './loading-spinner-service';

it("closes the sign of a call when that ends, but not another page's", async () => {
  const signs: { dismiss: () => Promise<boolean> }[] = [];
  const create = async () => {
    const sign = {
      present: async () => {},
      dismiss: vi.fn(async () => true),
      // Never resolves, so the service doesn't forget a sign. The second one stays its current
      // sign, which a plain `dismiss()` of the service would close.
      onDidDismiss: () => new Promise(() => {}),
    };
    signs.push(sign);
    return sign;
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: LoadingController, useValue: { create } }],
  });
  const service = TestBed.inject(LoadingSpinnerService);
  const call = new Subject<void>();
  service.cover(call).subscribe();
  // This work never ends, so it can't be the reason if the second sign is closed.
  service.cover(NEVER).subscribe();
  await vi.waitFor(() => expect(signs).toHaveLength(2));
  const [own, other] = signs;
  // Opening the second sign also dismisses the first, so the calls recorded up to here are
  // dropped. Only the end of `call` should count.
  vi.mocked(own.dismiss).mockClear();
  call.complete();
  await vi.waitFor(() => expect(own.dismiss).toHaveBeenCalled());
  expect(other.dismiss).not.toHaveBeenCalled();
});
