import {
  type ApiGuestPortalProvider,
  type ApiGuestPortalProviderRegion,
  type ApiSocialLogin,
} from '@common/vocabulary/api-enums';
import { ExternalPortalProvider } from './external-portal-provider';
import { GuestPortalProviderRegion } from './guest-portal-provider-region';
import { SocialLogin } from './social-login';
import {
  AuthenticationServerSettings,
  type AuthenticationServerSettingsData,
} from '@common/networks/authentication-server-settings';
import { normalizeUrl } from './normalize-url';

interface ServerData {
  serverHost?: string | null;
  serverUrlPath?: string | null;
  /** A text after the user has typed it. */
  serverPort?: string | number | null;
  useHttps?: boolean | null;
}

export interface ExternalPageSettingsData extends AuthenticationServerSettingsData, ServerData {
  id?: string;
  socialWifiIdentifier?: string | null;
  redirectUrl?: string | null;
  whitelistedDomains?: string[] | null;
  provider?: ApiGuestPortalProvider | null;
  region?: ApiGuestPortalProviderRegion | null;
  socialLogins?: ApiSocialLogin[] | null;
  socialLoginDomainsMap?: Partial<Record<ApiSocialLogin, string[]>>;
  isAuthenticationRequired?: boolean;
}

/** The settings of a guest portal that a provider or the customer's own server runs. */
export class ExternalPageSettings extends AuthenticationServerSettings {
  static readonly SOCIAL_WIFI_IDENTIFIER_MAX_LENGTH = 64;
  static readonly SERVER_URL_MAX_LENGTH = 255;
  static readonly REDIRECT_URL_MAX_LENGTH = 1023;
  static readonly DEFAULT_HTTP_PORT = 80;
  static readonly DEFAULT_HTTPS_PORT = 443;
  static readonly DEFAULT_SERVER_URL = 'https://guest.tovanel.example/';

  provider: ExternalPortalProvider | null;
  region: GuestPortalProviderRegion | null;
  socialWifiIdentifier: string | null;
  /** Whether guests have to sign in. If not, they only accept the terms. */
  isAuthenticationRequired: boolean;
  serverUrl: string;
  redirectUrl?: string | null;
  socialLogins: SocialLogin[];
  /** The domains that guests need for each social login. */
  readonly socialLoginDomainsMap?: Partial<Record<ApiSocialLogin, string[]>>;
  whitelistedDomains: string[];

  constructor(data?: ExternalPageSettingsData | null) {
    super(data);
    this.provider = ExternalPortalProvider.fromStoredApiId(data?.provider) ?? null;
    this.region = GuestPortalProviderRegion.fromStoredApiId(data?.region) ?? null;
    this.socialWifiIdentifier = data?.socialWifiIdentifier ?? null;
    this.isAuthenticationRequired = data?.isAuthenticationRequired === true;
    this.serverUrl = data?.serverHost ? toServerUrl(data) : this.getDefaultServerUrl();
    this.redirectUrl = data?.redirectUrl;
    this.socialLogins = (data?.socialLogins ?? []).flatMap((login) => SocialLogin.fromStoredApiId(login) ?? []);
    this.socialLoginDomainsMap = data?.socialLoginDomainsMap;
    this.whitelistedDomains = [...(data?.whitelistedDomains ?? [])];
  }

  prepareData(): ExternalPageSettingsData & { kind: 'externalCaptivePortalSettings' } {
    const isCustom = this.provider === ExternalPortalProvider.CUSTOM;
    const server = isCustom ? toServerData(this.serverUrl) : undefined;
    const { serverHost = null, serverUrlPath = null, serverPort = null, useHttps = null } = server ?? {};
    return {
      kind: 'externalCaptivePortalSettings',
      socialWifiIdentifier: this.socialWifiIdentifier,
      serverHost,
      serverUrlPath,
      serverPort,
      useHttps,
      redirectUrl: isCustom && !server ? this.redirectUrl : normalizeUrl(this.redirectUrl),
      whitelistedDomains: this.whitelistedDomains,
      ...(this.provider && { provider: this.provider.getApiId() }),
      ...(this.region && { region: this.region.getApiId() }),
      socialLogins: this.socialLogins
        .filter((login) => !login.isAsian() || this.region?.isAsianRegion())
        .flatMap((login) => login.getApiId() ?? []),
      isAuthenticationRequired: this.isAuthenticationRequired,
      ...this.prepareAuthenticationServerData(),
    };
  }

  private getDefaultServerUrl(): string {
    return this.isAuthenticationRequired ? ExternalPageSettings.DEFAULT_SERVER_URL : 'http://';
  }
}

const defaultPort = (useHttps: boolean): number =>
  useHttps ? ExternalPageSettings.DEFAULT_HTTPS_PORT : ExternalPageSettings.DEFAULT_HTTP_PORT;

function toServerUrl({ useHttps, serverHost, serverPort, serverUrlPath }: ServerData): string {
  const port = serverPort && Number(serverPort) !== defaultPort(!!useHttps) ? `:${serverPort}` : '';
  return `${useHttps ? 'https' : 'http'}://${serverHost}${port}${serverUrlPath ?? ''}`;
}

function toServerData(serverUrl: string): ServerData | undefined {
  const text = /^https?:\/\//i.test(serverUrl) ? serverUrl : `http://${serverUrl}`;
  if (!URL.canParse(text)) {
    console.warn('The server URL of the guest portal cannot be parsed.');
    return undefined;
  }
  const url = new URL(text);
  const useHttps = url.protocol === 'https:';
  return {
    serverHost: url.hostname,
    serverUrlPath: url.pathname + url.search,
    serverPort: url.port || defaultPort(useHttps),
    useHttps,
  };
}
