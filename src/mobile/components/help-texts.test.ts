/*
 * Renders the two components for help texts with links and taps through them as a user would. The
 * first test covers numbering, sections and navigation, the second the link functions of a page.
 * Navigation is mocked, so the tests look at the calls and not at a page change.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { CollapsibleHelpComponent, type HelpLinkTarget } from './collapsible-help-component';
import { TextWithLinksComponent } from './text-with-links-component';

/**
 * The first text has a placeholder without a link, and one link text contains markup, to show what
 * happens to each.
 */
const help = {
  title: 'Lights',
  sections: [
    { title: 'One', text: ['<b>See</b> {{link-0}}, {{link-1}}.'], links: ['<i>two</i>'] },
    { title: 'Hidden', text: ['{{link-0}}'], links: ['nowhere'] },
    { title: 'Three', text: ['{{link-0}} and {{link-1}}'], links: ['one', 'other'] },
  ],
};
/**
 * The ids count the links of the visible sections in order: 0 is in "One", 1 and 2 are in "Three".
 * The hidden section takes no number.
 */
const linkPages: HelpLinkTarget[] = [
  { id: 0, route: '/help/help-power-options' },
  { id: 1, route: '/help/help-lights', state: { initialIndexSection: 0 } },
  { id: 2, route: '/help/help-topology', state: { initialIndexSection: 4 } },
];

const navigateForward = vi.fn();
const scrollIntoView = vi.fn();

beforeEach(() => {
  navigateForward.mockReset();
  // Replaced by a mock so that opening a section doesn't depend on a real layout.
  Element.prototype.scrollIntoView = scrollIntoView;
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({ lang: 'en' }),
      { provide: NavController, useValue: { navigateForward } },
      { provide: Router, useValue: { url: '/help/help-lights' } },
    ],
  });
  // Stored under the key `help`, which the first test passes as `textKey`.
  TestBed.inject(TranslateService).setTranslation('en', { help });
});

it('numbers the links of the sections that show, and opens one section at a time', async () => {
  const fixture = TestBed.createComponent(CollapsibleHelpComponent);
  const element: HTMLElement = fixture.nativeElement;
  for (const [name, value] of Object.entries({ textKey: 'help', idPrefix: 'lights', linkPages, hiddenSections: [1] })) {
    fixture.componentRef.setInput(name, value);
  }
  await fixture.whenStable();
  // Returns the title of the first expanded section and fails if none is open.
  const open = () => element.querySelector('[aria-expanded=true]')!.textContent!.trim();
  const tap = async (selector: string) => {
    element.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };

  expect(open()).toBe('One');
  // The markup in the link text appears as plain characters, and the placeholder without a link
  // stays as it was. The `<b>` of the text itself does become an element, as the next check shows.
  expect(element.querySelector('.description')!.textContent).toBe('See <i>two</i>, {{link-1}}.');
  expect(element.querySelector('.description b')).not.toBeNull();
  await tap('#lights-link-0');
  expect(navigateForward.mock.lastCall).toEqual(['/help/help-power-options', { state: undefined }]);

  await tap('section:last-child button');
  expect(open()).toBe('Three');
  // A second tap on the open section leaves it open.
  await tap('section:last-child button');
  expect(open()).toBe('Three');
  await tap('#lights-link-2');
  expect(navigateForward.mock.lastCall).toEqual(['/help/help-topology', { state: { initialIndexSection: 4 } }]);
  // This link leads to the page that the mocked router reports as current. So it opens section 0
  // in place, and the count of navigations stays at 2.
  await tap('#lights-link-1');
  expect(navigateForward).toHaveBeenCalledTimes(2);
  expect(open()).toBe('One');
});

@Component({
  imports: [TextWithLinksComponent],
  template: '<app-text-with-links linkIdPrefix="page" data="data" [text]="text" [links]="links" />',
})
class SentenceComponent {
  /**
   * The image carries an event handler, which must not survive in the rendered text.
   */
  readonly text = 'Try {{link-add}} or {{link-idle}}.<img src="x" onerror="alert()">';
  readonly onclick = vi.fn();
  readonly links = [
    { id: 'link-add', text: 'another way', onclick: this.onclick },
    { id: 'link-idle', text: 'nothing' },
  ];
}

it('runs the function of a tapped link with the data of the page', async () => {
  const fixture = TestBed.createComponent(SentenceComponent);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  expect(element.textContent).toBe('Try another way or nothing.');
  expect(element.querySelector('[onerror]')).toBeNull();
  // This link has no function, so the tap must pass without an error and add no call.
  element.querySelector<HTMLElement>('#page-link-idle')!.click();
  element.querySelector<HTMLElement>('#page-link-add')!.click();
  // Exactly one call, with the `data` attribute of the tag as its only argument.
  expect(fixture.componentInstance.onclick.mock.calls).toEqual([['data']]);
});
