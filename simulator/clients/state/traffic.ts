/*
 * Simulates how much a client transfers, without recording single transfers. Habits give a usual
 * speed and its split into categories; as time passes, Traffic turns them into bytes per category
 * and lets older bytes fade. The getters round and summarise these stored amounts. The current
 * throughput is worked out separately from the habits and the time, so it neither reads nor
 * changes them.
 */
import type { ApiApplicationCategory } from '../../../src/common/vocabulary/api-enums.ts';
import { chance } from '../../chance.ts';

/**
 * In seconds. Both the fading and the largest amount that one update can add depend on it.
 */
const day = 86_400;

/** The usual throughput of a client in bits per second, and the shares of its categories. */
export interface Habits {
  downstream: number;
  upstream: number;
  /**
   * Each share is multiplied by the full speed, so shares that add up to 1 use exactly the usual
   * throughput. Nothing enforces that sum.
   */
  interests: Partial<Record<ApiApplicationCategory, number>>;
}

/**
 * The unit depends on the source: bytes for stored traffic, bits per second for throughput.
 */
export interface Amount {
  downstream: number;
  upstream: number;
}

/** The applications of each category, with their shares. "???" is unknown traffic. */
const applications: Partial<Record<ApiApplicationCategory, Record<string, number>>> = {
  'business-and-economy': { Salesforce: 0.5, 'Online banking': 0.3, Payments: 0.2 },
  education: { Wikipedia: 0.7, Duolingo: 0.3 },
  'government-and-politics': { 'Tax office': 0.7, 'City council': 0.3 },
  gaming: { Steam: 0.6, 'Xbox Live': 0.4 },
  'instant-messaging-and-email': { WhatsApp: 0.5, Gmail: 0.3, Signal: 0.2 },
  'kids-and-family': { Disney: 0.6, Lego: 0.4 },
  lifestyle: { Pinterest: 0.6, Strava: 0.4 },
  'news-and-media': { 'BBC News': 0.6, 'The Guardian': 0.4 },
  productivity: { 'Microsoft 365': 0.5, 'Google Drive': 0.3, Slack: 0.2 },
  shopping: { Amazon: 0.7, eBay: 0.3 },
  'social-network': { Instagram: 0.5, TikTok: 0.4, LinkedIn: 0.1 },
  'sports-and-recreation': { ESPN: 1 },
  streaming: { YouTube: 0.5, Netflix: 0.3, Spotify: 0.2 },
  unknown: { '???': 1 },
  utilities: { 'Software updates': 0.8, 'Weather service': 0.2 },
};

const unblockable: ApiApplicationCategory[] = ['unknown', 'utilities', 'web', 'wired'];

export function isBlockable(category: ApiApplicationCategory): boolean {
  return !unblockable.includes(category);
}

/**
 * Splits the bytes by fixed shares: 1,000 bytes of productivity become 500, 300 and 200. Each part
 * is rounded by itself, so the sum can differ slightly from the input. A category without
 * applications, such as "web", gives an empty list.
 */
export function topApplications(category: ApiApplicationCategory, bytes: number) {
  return Object.entries(applications[category] ?? {}).map(([applicationName, share]) => ({
    applicationName,
    dataTransferredInBytes: Math.round(bytes * share),
  }));
}

/** The traffic of one client in the last 24 hours, by category. */
export class Traffic {
  private readonly habits: Habits;
  private readonly seed: string;
  /**
   * Kept unrounded, so that many short updates don't lose fractions of bytes. Rounding happens on
   * reading, in byCategory.
   */
  private readonly amounts = new Map<ApiApplicationCategory, Amount>();

  constructor(seed: string, habits: Habits, secondsActive: number) {
    this.seed = seed;
    this.habits = habits;
    // Fills in the past as one online period with nothing blocked. It must come after the habits
    // are set, because pass reads them.
    this.pass(secondsActive, true);
  }

  /** Adds the traffic since the last update, and removes what is older than a day. */
  pass(seconds: number, isOnline: boolean, blocked?: ReadonlySet<ApiApplicationCategory>): void {
    // Fades everything evenly instead of remembering when each byte came: after 43,200 seconds
    // half is left, after a day or more nothing. With steady use in short steps, the amounts level
    // off near one day's worth.
    const kept = Math.max(0, 1 - seconds / day);
    for (const amount of this.amounts.values()) {
      amount.downstream *= kept;
      amount.upstream *= kept;
    }
    // Comes after the fading, so the traffic of an offline client still shrinks.
    if (!isOnline) return;
    // Seconds divided by 8, because habits are in bits and amounts in bytes. At 8,000,000 bits per
    // second and a share of 0.5, 60 seconds add 30,000,000 bytes. Time beyond a day adds nothing,
    // as it would already have expired.
    const bytes = Math.min(seconds, day) / 8;
    for (const [category, share] of this.interests) {
      // A blocked category gets nothing new, but what it already has stays and fades.
      if (blocked?.has(category)) continue;
      const amount = this.amounts.get(category) ?? { downstream: 0, upstream: 0 };
      amount.downstream += this.habits.downstream * share * bytes;
      amount.upstream += this.habits.upstream * share * bytes;
      this.amounts.set(category, amount);
    }
  }

  /**
   * Leaves out categories that round to 0 in both directions, so a faded category disappears from
   * the lists.
   */
  get byCategory(): [ApiApplicationCategory, Amount][] {
    return [...this.amounts]
      .map(([category, { downstream, upstream }]): [ApiApplicationCategory, Amount] => [
        category,
        { downstream: Math.round(downstream), upstream: Math.round(upstream) },
      ])
      .filter(([, { downstream, upstream }]) => downstream + upstream > 0);
  }

  get total(): Amount {
    return sumOf(this.byCategory.map(([, amount]) => amount));
  }

  /**
   * Undefined if there is no traffic. On a tie, the category that was added first wins, since the
   * sort is stable.
   */
  get topCategory(): ApiApplicationCategory | undefined {
    const sizes = this.byCategory.map(([category, amount]) => ({
      category,
      bytes: amount.downstream + amount.upstream,
    }));
    return sizes.sort((a, b) => b.bytes - a.bytes).at(0)?.category;
  }

  /** The throughput in bits per second. It changes every ten seconds. */
  throughputAt(time: number): Amount {
    // The text is the same for times 100 to 109 and changes at 110. A chance of 0.5 gives exactly
    // the usual throughput, and both directions rise and fall together.
    const strength = 2 * chance(`${this.seed} ${Math.floor(time / 10)}`);
    return {
      downstream: Math.round(this.habits.downstream * strength),
      upstream: Math.round(this.habits.upstream * strength),
    };
  }

  /**
   * Object.entries types its keys as plain strings, hence the cast.
   */
  private get interests(): [ApiApplicationCategory, number][] {
    return Object.entries(this.habits.interests) as [ApiApplicationCategory, number][];
  }
}

/** The part of each connection, if a client has several. */
export function shareOf({ downstream, upstream }: Amount, connections: number): Amount {
  // The number of connections must not be 0, and the result isn't rounded.
  return { downstream: downstream / connections, upstream: upstream / connections };
}

/**
 * Starts from zeros, so an empty list gives zeros instead of an error.
 */
export function sumOf(amounts: Amount[]): Amount {
  return amounts.reduce(
    (sum, { downstream, upstream }) => ({
      downstream: sum.downstream + downstream,
      upstream: sum.upstream + upstream,
    }),
    { downstream: 0, upstream: 0 },
  );
}
