import { GuestPortalProviderRegion } from './guest-portal-provider-region';
import { GuestPortalType } from './guest-portal-type';
import { describe, expect, it, vi } from 'vitest';
import { ExternalPageSettings, type ExternalPageSettingsData } from './external-page-settings';
import { GuestPortalSettings } from './guest-portal-settings';

const internalBody = {
  kind: 'captivePortalSettings',
  backgroundColor: '#ffffff',
  welcomeMsgText: 'Welcome',
  welcomeMsgFontSizeInPx: 32,
  welcomeMsgFontColor: '#000000',
  welcomeMsgFontFamily: 'Arial',
  logoImageFile: 'data:image/jpeg;base64,AA==',
  termsTitle: 'Terms',
  termsTitleFontSizeInPx: 16,
  termsTitleFontColor: '#000000',
  termsTitleFontFamily: 'Arial',
  termsContent: 'Be kind.',
  termsAgreeText: 'I agree',
  termsAgreeTextFontColor: '#000000',
  termsAgreeTextFontFamily: 'Arial',
  acceptBtnText: 'Accept',
  acceptBtnBorderRadiusInPx: 4,
  acceptBtnBackgroundColor: '#0000ff',
  acceptBtnFontColor: '#ffffff',
  acceptBtnFontFamily: 'Arial',
  redirectUrl: 'https://shop.example/',
};

const external = {
  socialWifiIdentifier: 'site-7',
  serverHost: 'portal.example',
  serverUrlPath: '/login?lang=en',
  serverPort: '8080',
  useHttps: true,
  redirectUrl: 'https://shop.example/',
  whitelistedDomains: ['shop.example'],
  provider: 'custom',
  socialLogins: ['facebook'],
  isAuthenticationRequired: true,
  isRadiusAccountingEnabled: true,
  radiusServerPrimary: {
    serverHost: '10.0.0.9',
    sharedSecret: 'secret',
    timeout: 5,
    retryCount: 3,
    authPort: 1812,
    accountingPort: 1813,
  },
  isSecondaryRadiusServerEnabled: false,
  radiusServerSecondary: null,
  radiusNasIdentifier: 'nas',
  radiusNasIpSettings: { useNasIpAddress: false, nasIpAddress: null },
} satisfies ExternalPageSettingsData;

const text = (settings: { prepareData(): object }) => JSON.stringify(settings.prepareData(), null, 1);

describe('GuestPortalSettings', () => {
  const record = { internalAckPageSettings: internalBody, externalPageSettings: external };

  it('writes the page of its type, in the order that the editor compares', () => {
    const settings = new GuestPortalSettings({ ...record, guestPortalType: 'internalAck' });
    const kind = 'guestPortalSettings';
    expect(text(settings)).toBe(
      JSON.stringify({ kind, guestPortalType: 'internalAck', internalAckPageSettings: internalBody }, null, 1),
    );
    settings.guestPortalType = GuestPortalType.EXTERNAL;
    const externalPageSettings = { kind: 'externalCaptivePortalSettings', ...external };
    expect(text(settings)).toBe(JSON.stringify({ kind, guestPortalType: 'external', externalPageSettings }, null, 1));
    settings.guestPortalType = GuestPortalType.FACEBOOK;
    expect(settings.prepareData()).toEqual({ kind, guestPortalType: 'facebook' });
  });
});

describe('ExternalPageSettings', () => {
  it.each([
    ['portal.example:8080/login', 'http://portal.example:8080/login', false, 'portal.example', '8080', '/login'],
    ['HTTPS://portal.example/login?a=b', 'https://portal.example/login?a=b', true, 'portal.example', 443, '/login?a=b'],
    ['http://10.0.0.9:80', 'http://10.0.0.9/', false, '10.0.0.9', 80, '/'],
  ])('sends %s and reads it back as %s', (typed, readBack, useHttps, serverHost, serverPort, serverUrlPath) => {
    const settings = new ExternalPageSettings(external);
    settings.serverUrl = typed;
    const body = settings.prepareData();
    expect(body).toMatchObject({ useHttps, serverHost, serverPort, serverUrlPath });
    expect(new ExternalPageSettings(body).serverUrl).toBe(readBack);
  });

  it('sends a server that is none without its fields, and tells nothing of it in the log', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const settings = new ExternalPageSettings(external);
    settings.serverUrl = 'https://user:secret@portal example';
    settings.redirectUrl = 'https://shop.example';
    expect(settings.prepareData()).toMatchObject({
      useHttps: null,
      serverHost: null,
      serverPort: null,
      serverUrlPath: null,
      redirectUrl: 'https://shop.example',
    });
    expect(warn.mock.calls.join()).not.toContain('secret');
    warn.mockRestore();
  });

  it('offers Asian logins in Asian regions only', () => {
    const settings = new ExternalPageSettings({
      ...external,
      provider: 'purple',
      region: 'purple-emea',
      socialLogins: ['wechat', 'facebook'],
    });
    expect(settings.prepareData()).toMatchObject({
      region: 'purple-emea',
      socialLogins: ['facebook'],
      serverHost: null,
    });
    settings.region = GuestPortalProviderRegion.PURPLE_APAC;
    expect(settings.prepareData().socialLogins).toEqual(['wechat', 'facebook']);
  });

  it('starts with a server of ours when guests must sign in', () => {
    const urls = [true, false].map(
      (required) => new ExternalPageSettings({ isAuthenticationRequired: required }).serverUrl,
    );
    expect(urls).toEqual([ExternalPageSettings.DEFAULT_SERVER_URL, 'http://']);
  });
});
