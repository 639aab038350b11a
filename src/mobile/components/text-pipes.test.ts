/*
 * Checks the text pipes by rendering a small template, and the plural mapping by passing it to
 * Angular's plural pipe directly.
 */
import { I18nPluralPipe } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ComponentLibraryModule } from './component-library-module';
import { PluralService } from './plural-service';

/**
 * The first text repeats its placeholder to show that both places are filled, and the second is
 * null, which must render as nothing. The third has an id in its markup, which Angular's own
 * sanitizing of innerHTML would remove without the pipe.
 */
@Component({
  imports: [ComponentLibraryModule],
  template: `
    <p>{{ '{{deviceStatus}} for {{deviceStatus}}' | replaceKeyValue: { deviceStatus: 'Online' } }}</p>
    <p>{{ null | replaceKeyValue: { deviceStatus: 'Online' } }}</p>
    <div [innerHTML]="'See <span id=&quot;help-link-0&quot;>the lights</span>' | safeHtml"></div>
  `,
})
class TextsComponent {}

it('fills placeholders, and keeps the ids of links in the markup of texts', async () => {
  const fixture = TestBed.createComponent(TextsComponent);
  // The texts are in the page only once the first rendering is done.
  await fixture.whenStable();
  const [filled, empty] = fixture.nativeElement.querySelectorAll('p');
  expect(filled.textContent).toBe('Online for Online');
  expect(empty.textContent).toBe('');
  expect(fixture.nativeElement.querySelector('#help-link-0')?.textContent).toBe('the lights');
});

it('makes plural texts for the plural pipe', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' }), I18nPluralPipe] });
  const devices = { devices: { '=1': 'Add device', other: 'Add devices' } };
  TestBed.inject(TranslateService).setTranslation('en', devices);
  const mapping = TestBed.inject(PluralService).createPluralMapping('devices');
  const plural = TestBed.inject(I18nPluralPipe);
  // A count of 1 has its own '=1' text; 3 has none and falls back to 'other'.
  expect([1, 3].map((count) => plural.transform(count, mapping))).toEqual(['Add device', 'Add devices']);
});
