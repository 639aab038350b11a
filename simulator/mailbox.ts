import { randomUUID } from 'node:crypto';
import { type Call, existing, Reply, type Route } from './route.ts';

interface Mail {
  to: string;
  subject: string;
  text: string;
}

/** The e-mails that the cloud would send. Their links work. */
export class Mailbox {
  private readonly tell: (line: string) => void;
  private readonly mails: Mail[] = [];
  private readonly links = new Map<string, () => string>();

  /** `tell` is given each e-mail as a line of text. */
  constructor(tell: (line: string) => void) {
    this.tell = tell;
  }

  send(to: string, subject: string, text: string): void {
    this.mails.unshift({ to, subject, text });
    this.tell(`E-mail to ${to}: ${subject}. ${text}`);
  }

  /** A link for a mail. Following it does what is given and shows the text that comes back. */
  link({ headers }: Call, follow: () => string): string {
    const id = randomUUID();
    this.links.set(id, follow);
    return `http://${headers.host}/simulator/links/${id}`;
  }

  to(address: string): Mail[] {
    return this.mails.filter((mail) => mail.to === address);
  }

  follow(id: string): string {
    return existing(this.links.get(id))();
  }
}

export const mailRoutes: Route<Call>[] = [
  {
    method: 'GET',
    path: 'simulator/mails',
    answer: ({ cloud, query }) => ({ elements: cloud.mailbox.to(query.get('to') ?? '') }),
  },
  {
    method: 'GET',
    path: 'simulator/links/:id',
    answer: ({ cloud, params }) => new Reply(200, cloud.mailbox.follow(params.id)),
  },
];
