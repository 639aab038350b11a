/*
 * Renders the component with made-up hops and compares, row by row, the text of the time, the
 * class of the bar and its width. `hop` builds the data, while `rowsOf` sets it as the input,
 * waits for the rendering and reads the table.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { expect, it } from 'vitest';
import { type TracerouteHopData } from '@common/monitoring/device-connectivity-test';
import { TracerouteResultComponent } from './traceroute-result-component';

it('shows each hop with its time and a bar that compares it with the slowest', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const hop = (responseTimeInMs?: number, data: Partial<TracerouteHopData> = {}): TracerouteHopData => ({
    ipAddress: '203.0.113.1',
    result: 'success',
    responseTimeInMs,
    ...data,
  });
  const fixture = TestBed.createComponent(TracerouteResultComponent);
  const rowsOf = async (...hopHistory: TracerouteHopData[]) => {
    fixture.componentRef.setInput('tracerouteTest', { state: 'complete', hopHistory });
    await fixture.whenStable();
    const rows: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('tr')];
    // Undefined stands for a cell or a bar that the row doesn't have.
    return rows.map((row) => {
      const bar = row.querySelector('i');
      return [row.querySelector('.duration')?.textContent, bar?.className, bar?.style.width];
    });
  };
  const timedOut = { result: 'timeout' } as const;
  // The slowest hop sets the scale: 150 / 400 gives 37.5% and 0.3 / 400 gives 0.075%. The bar of a
  // timeout has no width of its own.
  expect(
    await rowsOf(
      hop(0.3),
      hop(150),
      hop(400),
      hop(undefined, timedOut),
      hop(undefined, { ...timedOut, ipAddress: '' }),
    ),
  ).toEqual([
    ['< 1 ms', 'latency-good', '0.075%'],
    ['150 ms', 'latency-fair', '37.5%'],
    ['400 ms', 'latency-bad', '100%'],
    ['connectivity-test.request-timeout', 'latency-bad', ''],
    [undefined, undefined, undefined],
  ]);
  // A longest time of 0 gives no scale, so there is a time but no bar.
  expect(await rowsOf(hop(0))).toEqual([['< 1 ms', undefined, undefined]]);
});
