/*
 * Supplies texts with links, a help page, a site summary and device descriptions from fixed data.
 * The help texts are added to the translations when the component is created, so that they can be
 * looked up by key like the app's own. A tap on the sample link writes what it receives into a
 * signal, which makes the tap visible.
 */
import { Component, inject, signal } from '@angular/core';
import { LandingPageDataSource } from '@common/sites/landing-page-data-source';
import { LandingPageSummary } from '@common/sites/landing-page-summary';
import { Device } from '@common/devices/device';
import { SharedModule } from '@mobile/components/shared-module';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

/**
 * Pairs 31 wireless clients with no wired ones while wired networks are to be shown, so the
 * summary has to deal with a count of zero.
 */
const landingPage = new LandingPageSummary({
  siteName: 'Harbour shop',
  wirelessClientsCount: 31,
  groupedWiredClientsCount: 0,
  shouldShowWiredNetworks: true,
});

/**
 * The sections differ on purpose: one has markup and a link, one is a single sentence, one has a
 * title of very long words. Each {{link-0}} has its text in the links of the same section.
 */
const help = {
  title: 'What the lights tell',
  sections: [
    {
      title: 'A device has just been connected',
      text: [
        'The light blinks <b>green</b> while the device starts. That takes up to four minutes.',
        'If it stays off, look at {{link-0}}.',
      ],
      links: ['the power options'],
    },
    { title: 'The light is amber', text: ['The device has no connection to the internet.'] },
    {
      title: 'Verbindungsunterbrechungen und Benachrichtigungseinstellungen',
      text: ['The first section tells {{link-0}}.'],
      links: ['how long a device takes'],
    },
  ],
};

@Component({
  selector: 'app-gallery-texts',
  imports: [SharedModule],
  providers: [{ provide: LandingPageDataSource, useValue: { getPeriodicallyNonNull: () => of(landingPage) } }],
  templateUrl: './gallery-texts.html',
})
export class GalleryTexts {
  protected readonly answer = signal('');
  /**
   * String() also accepts a missing value, which would show as "undefined".
   */
  protected readonly links: TextLink[] = [
    { id: 'link-add', text: 'alternative methods', onclick: (data) => this.answer.set(String(data)) },
  ];
  /**
   * The second target is the route of this page itself, with the index of the first section as
   * navigation state.
   */
  protected readonly helpPages = [
    { id: 0, route: '/gallery/rows' },
    { id: 1, route: '/gallery/texts', state: { initialIndexSection: 0 } },
  ];
  /**
   * The times cover different magnitudes: 1,000,000 seconds are about eleven and a half days, 300
   * are five minutes, and 7200 are two hours since the last contact. The last device has no model.
   */
  protected readonly devices = [
    new Device({
      deviceType: 'gateway',
      deviceRole: 'gateway',
      model: 'orlemo',
      status: 'up',
      operationalState: 'active',
      uptimeInSeconds: 1_000_000,
    }),
    new Device({
      deviceType: 'accessPoint',
      model: 'OSSALIN',
      status: 'up',
      operationalState: 'synchronizing',
      uptimeInSeconds: 300,
      parentId: 'other',
    }),
    new Device({
      deviceType: 'switch',
      status: 'down',
      operationalState: 'down',
      numberOfSecondsSinceLastCommunication: 7200,
    }),
  ];

  constructor() {
    // The final true merges the help into the English texts. Without it they would all be replaced
    // by this one entry.
    inject(TranslateService).setTranslation('en', { gallery: help }, true);
  }
}
