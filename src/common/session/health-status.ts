export interface HealthStatusData {
  status?: string;
  /** Paragraphs by two-letter language code. */
  messages?: Record<string, string[]>;
}

/** The reply of the health check: whether the cloud works, and a message if it doesn't. */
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
