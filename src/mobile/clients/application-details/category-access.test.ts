/*
 * Tests when `CategoryAccess` sends changes and what it keeps after an answer. The function given
 * to it logs each write as "-blocked +unblocked" and returns a subject, so that a test decides
 * when and how the write ends.
 */
import { Subject } from 'rxjs';
import { CategoryAccess, DEBOUNCE_MILLIS } from './category-access';

describe('CategoryAccess', () => {
  let answer: Subject<unknown>;
  let sent: string[];
  let access: CategoryAccess;

  const rest = () => vi.advanceTimersByTime(DEBOUNCE_MILLIS);
  const allowed = () => ['guest', 'staff', 'till'].filter((id) => access.isAllowed(id)).join(' ');
  // A write counts as a success only if it emits; completing without a value is treated like a
  // refusal below.
  const succeed = () => {
    answer.next('');
    answer.complete();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    sent = [];
    access = new CategoryAccess((blocked, unblocked) => {
      sent.push(`-${blocked} +${unblocked}`);
      return (answer = new Subject());
    });
    access.show(
      new Map([
        ['guest', true],
        ['staff', true],
        ['till', false],
      ]),
    );
  });

  afterEach(() => vi.useRealTimers());

  it('sends all changes together after a pause', () => {
    access.change('guest', false);
    // One millisecond short of the pause. The changes that follow start it anew, so the same wait
    // again still sends nothing.
    vi.advanceTimersByTime(DEBOUNCE_MILLIS - 1);
    access.change('till', true);
    // Switched off and on again before sending, so "staff" is missing from what is sent.
    access.change('staff', false);
    access.change('staff', true);
    vi.advanceTimersByTime(DEBOUNCE_MILLIS - 1);
    expect(sent).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(sent).toEqual(['-guest +till']);
    succeed();

    // Measured against the state after the successful write: "guest" is blocked again, so there is
    // nothing to send.
    access.change('guest', true);
    access.change('guest', false);
    rest();
    expect(sent).toHaveLength(1);
  });

  it('sends waiting changes once when the page is left or destroyed', () => {
    access.change('guest', false);
    access.sendNow();
    expect(sent).toEqual(['-guest +']);
    succeed();
    rest();
    // Nothing is waiting any more, so this must not send a second time.
    access.sendNow();
    access.change('staff', false);
    access.end();
    rest();
    expect(sent).toEqual(['-guest +', '-staff +']);
  });

  it.each([
    { end: 'a refusal', refuse: () => answer.error(new Error('400')) },
    { end: 'no answer', refuse: () => answer.complete() },
  ])('undoes the changes after $end, but keeps later ones', ({ refuse }) => {
    access.change('guest', false);
    rest();
    access.change('staff', false);
    refuse();
    // "guest" is allowed again, while "staff" stays blocked, as that change wasn't part of the
    // failed write.
    expect(allowed()).toBe('guest');
    rest();
    expect(sent).toEqual(['-guest +', '-staff +']);
  });

  it('sends a change that is undone while it is being sent', () => {
    access.change('guest', false);
    rest();
    // The first write is still open, so this change waits even after the pause. It goes out as
    // soon as that write succeeds.
    access.change('guest', true);
    rest();
    expect(sent).toEqual(['-guest +']);
    succeed();
    expect(sent).toEqual(['-guest +', '- +guest']);
    succeed();
    expect(allowed()).toBe('guest staff');
  });
});
