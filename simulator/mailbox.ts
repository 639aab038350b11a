import { randomUUID } from 'node:crypto';
import { existing, type Received, Reply } from './http.ts';

interface Mail {
  to: string;
  subject: string;
  text: string;
}

/** The e-mails that the cloud would send. Their links work. */
export class Mailbox {
  private readonly tell: (line: string) => void;
  private readonly mails: Mail[] = [];
  private readonly links = new Map<string, (request: Received) => string>();

  /** `tell` is called with each e-mail as a line of text. */
  constructor(tell: (line: string) => void) {
    this.tell = tell;
  }

  send(to: string, subject: string, text: string): void {
    this.mails.unshift({ to, subject, text });
    this.tell(`E-mail to ${to}: ${subject}. ${text}`);
  }

  /**
   * Returns a link for an e-mail. When it is opened, `follow` runs and returns the HTML page. Forms on that page are
   * sent to the same address.
   */
  link({ headers }: Received, follow: (request: Received) => string): string {
    const id = randomUUID();
    this.links.set(id, follow);
    return `http://${headers.host}/simulator/links/${id}`;
  }

  to(address: string): Mail[] {
    return this.mails.filter((mail) => mail.to === address);
  }

  follow(id: string, request: Received): Reply {
    const content = existing(this.links.get(id))(request);
    const page = `<!doctype html><meta name="viewport" content="width=device-width"><title>Tovanel</title>${content}`;
    return new Reply(200, page, { 'content-type': 'text/html; charset=utf-8' });
  }
}
