import { type Check, flag, number, optional, read, text } from './body.ts';
import { type Call, type Received, Refusal, type Route } from './route.ts';

/** What shall happen to the next calls that fit it, instead of the true answer. */
interface Order {
  account?: string;
  method?: string;
  path: RegExp;
  times: number;
  delayInSeconds: number;
  status?: number;
  body?: unknown;
  noAnswer: boolean;
  carriedOut: boolean;
  /** False for a mere delay. */
  isFault: boolean;
}

const pattern: Check<RegExp> = (value, name) => {
  try {
    return new RegExp(text(value, name));
  } catch {
    throw new Refusal(400, { error: `${name} must be a regular expression` });
  }
};

/** Faults and delays ordered for single calls of one account. README.md tells how. */
export class Orders {
  private orders: Order[] = [];

  add(body: unknown): void {
    const order = read(body, {
      account: optional(text),
      method: optional(text),
      path: pattern,
      times: optional(number),
      delayInSeconds: optional(number),
      status: optional(number),
      body: (value) => value,
      noAnswer: optional(flag),
      carriedOut: optional(flag),
    });
    this.orders.push({
      ...order,
      times: order.times ?? 1,
      delayInSeconds: order.delayInSeconds ?? 0,
      noAnswer: order.noAnswer ?? false,
      carriedOut: order.carriedOut ?? false,
      isFault: order.noAnswer === true || order.status !== undefined || order.body !== undefined,
    });
  }

  /** Takes back every order of the account, or those for everybody. */
  clear(account: string | undefined): void {
    this.orders = this.orders.filter((order) => order.account !== account);
  }

  /** The order for this call, which counts as one time. */
  take(account: string | undefined, { method, address }: Received): Order | undefined {
    const order = this.orders.find(
      (each) =>
        (!each.account || each.account === account) &&
        (!each.method || each.method === method) &&
        each.path.test(address),
    );
    if (order && --order.times <= 0) this.orders.splice(this.orders.indexOf(order), 1);
    return order;
  }
}

export const orderRoutes: Route<Call>[] = [
  { method: 'POST', path: 'simulator/faults', answer: ({ cloud, body }) => cloud.orders.add(body) },
  {
    method: 'DELETE',
    path: 'simulator/faults',
    answer: ({ cloud, query }) => cloud.orders.clear(query.get('account') ?? undefined),
  },
  {
    method: 'POST',
    path: 'simulator/clock',
    answer: ({ cloud, body }) => {
      const { account, seconds } = read(body, { account: text, seconds: number });
      cloud.worldOf(account).clock.forward(seconds);
    },
  },
];
