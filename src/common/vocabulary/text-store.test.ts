/*
 * Runs the translation service on top of `TextStore` and checks that a name equal to that of a
 * group of texts is shown unchanged, while single texts and dotted keys still resolve.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService, TranslateStore } from '@ngx-translate/core';
import { expect, it } from 'vitest';
import { TextStore } from './text-store';

it('leaves names alone that are also those of groups of texts', () => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService({ lang: 'en' }), { provide: TranslateStore, useClass: TextStore }],
  });
  const service = TestBed.inject(TranslateService);
  service.setTranslation('en', { home: { title: 'Home', tabs: { other: '#' } }, language: 'English' });
  const shown = ['home', 'Lobby', 'home.title', 'language'].map((key) => service.instant(key) as string);
  expect(shown).toEqual(['home', 'Lobby', 'Home', 'English']);
  // The dot marks this as a key, so the whole group comes back.
  expect(service.instant('home.tabs')).toEqual({ other: '#' });
});
