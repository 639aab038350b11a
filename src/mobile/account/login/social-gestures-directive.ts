/*
 * Tells taps, double taps, long presses and swipes apart by time and distance, and emits those
 * that gestureOpts lists. Clicks are counted and reported after a short wait, the start and end of
 * a touch time the long press, and an Ionic gesture supplies the drags. The flags isPressed and
 * isDragging link these paths: while one is set, countClick drops the click and the count so far.
 * The Ionic gesture is created in ngOnInit alone, so swipe must be among the options by then,
 * whereas the other kinds are looked up at each event.
 */
import { Directive, ElementRef, inject, input, type OnDestroy, type OnInit, output } from '@angular/core';
import { type Gesture, type GestureDetail } from '@ionic/angular';
import { GestureController } from '@ionic/angular/gesture-controller';

export type SwipeDirection = 'left' | 'right' | 'up' | 'down';

export interface GestureOption {
  name: 'tap' | 'doubleTap' | 'press' | 'swipe';
  direction?: SwipeDirection[];
}

export interface Swipe extends GestureDetail {
  dirX?: 'left' | 'right';
  dirY?: 'up' | 'down';
  swipeType: 'moving' | 'moveend';
}

const TAP_WINDOW_MS = 250;
const PRESS_DELAY_MS = 251;
const PRESS_RELEASE_MS = 50;
/**
 * A drag that gets no move or end within this time no longer counts as one, and reportSwipe
 * ignores what follows until the next start.
 */
const DRAG_EXPIRY_MS = 249;
const SWIPE_THRESHOLD_PX = 15;

/** Distinguishes taps, double taps, long presses and swipes on an element. */
@Directive({
  selector: '[appSocialGestures]',
  host: {
    '(touchstart)': 'startPress()',
    '(touchend)': 'endPress()',
    '(click)': 'countClick($event)',
  },
})
export class SocialGesturesDirective implements OnInit, OnDestroy {
  readonly gestureOpts = input<GestureOption[]>([]);

  readonly tap = output();
  readonly doubleTap = output();
  readonly press = output<'start' | 'end'>();
  readonly swipe = output<Swipe>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly gestureController = inject(GestureController);

  private clicks = 0;
  private lastClickAt = 0;
  private isPressed = false;
  private isDragging = false;
  private tapTimer?: ReturnType<typeof setTimeout>;
  private pressTimer?: ReturnType<typeof setTimeout>;
  private releaseTimer?: ReturnType<typeof setTimeout>;
  private dragTimer?: ReturnType<typeof setTimeout>;
  private drag?: Gesture;

  ngOnInit(): void {
    if (!this.isEnabled('swipe')) {
      return;
    }
    if (this.isEnabled('press')) {
      console.warn('Press and Swipe should not be enabled on the same element.');
    }
    this.drag = this.gestureController.create({
      el: this.element.nativeElement,
      gestureName: 'socialGesture',
      onStart: () => this.startDrag(),
      onMove: (detail) => this.reportSwipe(detail, 'moving'),
      onEnd: (detail) => {
        // Must come before the flag is cleared, because reportSwipe ignores a drag whose flag is
        // off.
        this.reportSwipe(detail, 'moveend');
        this.isDragging = false;
      },
    });
    this.drag.enable();
  }

  ngOnDestroy(): void {
    this.drag?.destroy();
    // A timer left running could still emit after the element is gone. Those never set are
    // undefined, which clearTimeout accepts.
    for (const timer of [this.tapTimer, this.pressTimer, this.releaseTimer, this.dragTimer]) {
      clearTimeout(timer);
    }
  }

  protected countClick(event: Event): void {
    if (!(this.isEnabled('tap') || this.isEnabled('doubleTap')) || this.isPressed || this.isDragging) {
      this.resetClicks();
      return;
    }
    const now = Math.trunc(event.timeStamp);
    this.clicks++;
    // Zero in lastClickAt means that no click is waiting. With double taps enabled, clicks at 1000
    // and 1200 ms are 200 ms apart and are reported at once, while a lone click has to wait 250 ms
    // for the timer.
    if (this.lastClickAt && now - this.lastClickAt < TAP_WINDOW_MS) {
      if (this.isEnabled('doubleTap')) {
        this.reportClicks();
        return;
      }
    } else {
      clearTimeout(this.tapTimer);
      this.tapTimer = setTimeout(() => this.reportClicks(), TAP_WINDOW_MS);
    }
    this.lastClickAt = now;
  }

  protected startPress(): void {
    if (this.isEnabled('press')) {
      clearTimeout(this.releaseTimer);
      // A touch held for 300 ms emits 'start' at 251 ms and 'end' at 300 ms, and clicks are
      // ignored until 350 ms.
      this.pressTimer = setTimeout(() => {
        this.isPressed = true;
        this.press.emit('start');
      }, PRESS_DELAY_MS);
    }
  }

  protected endPress(): void {
    clearTimeout(this.pressTimer);
    if (this.isPressed) {
      this.press.emit('end');
      this.resetClicks();
      // When the finger is lifted, the browser still sends a click, which belongs to the long press.
      this.releaseTimer = setTimeout(() => (this.isPressed = false), PRESS_RELEASE_MS);
    }
  }

  private startDrag(): void {
    this.isDragging = true;
    this.dragTimer = setTimeout(() => (this.isDragging = false), DRAG_EXPIRY_MS);
  }

  private reportSwipe(detail: GestureDetail, swipeType: Swipe['swipeType']): void {
    clearTimeout(this.dragTimer);
    if (!this.isDragging) {
      return;
    }
    const dirX = directionOf(detail.deltaX, 'left', 'right');
    const dirY = directionOf(detail.deltaY, 'up', 'down');
    // A swipe option without a direction list means left and right. One matching axis is enough:
    // with that default, deltaX 20 and deltaY -30 are emitted as 'right' and 'up'.
    const directions = this.gestureOpts().find(({ name }) => name === 'swipe')?.direction ?? ['left', 'right'];
    if (directions.some((direction) => direction === dirX || direction === dirY)) {
      this.swipe.emit({ ...detail, dirX, dirY, swipeType });
    }
  }

  private reportClicks(): void {
    // Copied first, since the reset sets the count to zero.
    const clicks = this.clicks;
    this.resetClicks();
    if (clicks === 1 && this.isEnabled('tap')) {
      this.tap.emit();
    } else if (clicks === 2 && this.isEnabled('doubleTap')) {
      this.doubleTap.emit();
    }
  }

  private resetClicks(): void {
    clearTimeout(this.tapTimer);
    this.clicks = 0;
    this.lastClickAt = 0;
  }

  private isEnabled(name: GestureOption['name']): boolean {
    return this.gestureOpts().some((option) => option.name === name);
  }
}

function directionOf<Back, Forth>(delta: number, back: Back, forth: Forth): Back | Forth | undefined {
  // Exactly 15 px is still no direction, while 16 gives forth and -16 gives back.
  return Math.abs(delta) <= SWIPE_THRESHOLD_PX ? undefined : delta < 0 ? back : forth;
}
