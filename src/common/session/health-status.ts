export interface HealthStatusData {
  status?: string;
  /** Paragraphs by two-letter language code. */
  messages?: Record<string, string[]>;
}

/** What the cloud says about itself. */
export class HealthStatus {
  readonly status?: string;
  readonly messages?: Record<string, string[]>;

  constructor(data?: HealthStatusData) {
    this.status = data?.status;
    this.messages = data?.messages;
  }

  get isPortalInOutage(): boolean {
    return this.status !== 'ok';
  }

  getMessages(locale: string): string[] | undefined {
    return this.messages?.[locale.slice(0, 2)] ?? this.messages?.['en'];
  }
}
