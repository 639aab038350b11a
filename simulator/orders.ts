import { type Check, flag, number, optional, record, text } from './body.ts';
import { type Received, Refusal } from './http.ts';

const pattern: Check<RegExp> = (value, name) => {
  try {
    return new RegExp(text(value, name));
  } catch {
    throw new Refusal(400, { error: `${name} must be a regular expression` });
  }
};

/** A fault or delay for the next matching calls. README.md describes the members. */
const order = record({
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
type Order = ReturnType<typeof order>;

/** The faults and delays that have been ordered for calls. */
export class Orders {
  private orders: Order[] = [];

  add(body: unknown): void {
    this.orders.push(order(body));
  }

  /** Cancels all orders for an account. Without an account, cancels the orders for all accounts. */
  clear(account: string | undefined): void {
    this.orders = this.orders.filter((each) => each.account !== account);
  }

  /** Returns the order for this call, and counts the call. */
  take(account: string | undefined, { method, address }: Received): Order | undefined {
    const fitting = this.orders.find(
      (each) =>
        (!each.account || each.account === account) &&
        (!each.method || each.method === method) &&
        each.path.test(address),
    );
    if (!fitting) return undefined;
    fitting.times = (fitting.times ?? 1) - 1;
    if (fitting.times <= 0) this.orders.splice(this.orders.indexOf(fitting), 1);
    return fitting;
  }
}
