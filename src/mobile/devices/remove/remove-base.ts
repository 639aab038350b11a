import { Directive, inject, type Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defaultIfEmpty, lastValueFrom, map, type Observable } from 'rxjs';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { isPageShown } from '@mobile/components/while-shown';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

/** Base of the pages that remove something from the site or from a stack. */
@Directive()
export abstract class RemoveBase {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly isShown = isPageShown();
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly logger = inject(LoggerService);
  protected readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected abstract readonly pageName: string;
  protected abstract readonly title: string;
  /** Shown instead of `title` on narrow phones. */
  protected readonly shortTitle?: string;
  protected abstract readonly text: string;
  protected abstract readonly buttonText: string;
  /** The page that the back button opens if this one was opened from outside the app. */
  protected abstract readonly pathBefore: string;
  /** Whether the thing to remove still exists. */
  protected readonly isKnown: Signal<boolean> = signal(true);
  /** A translated text with its placeholders filled in. */
  protected readonly header: Signal<{ title: string; iconClass: string } | undefined> = signal(undefined);
  /** The options, if the user can choose what to remove. */
  protected readonly radioItems: Signal<RadioItem<string>[]> = signal([]);
  protected readonly selectedDeviceId = signal('');

  protected abstract onActionClick(): Promise<void>;

  /**
   * Asks the user before something is removed. `text` and `title` are translation keys; `names` are the values for the
   * placeholders.
   */
  protected async confirm(
    text: string,
    names: Record<string, string>,
    remove: () => void,
    title?: string,
  ): Promise<void> {
    const escaped = Object.fromEntries(Object.entries(names).map(([key, name]) => [key, escapeHtml(name)]));
    await this.popupService.ask({
      title,
      message: this.fill(text, escaped),
      buttonItems: [
        { id: 'device-stack-remove-cancel', text: 'popup-confirm.button-cancel' },
        { id: 'device-stack-remove-confirm', text: this.buttonText, cssClass: 'danger', handler: remove },
      ],
    });
  }

  protected fill(text: string, names: Record<string, string>): string {
    return this.replacePipe.transform(this.translateService.instant(text) as string, names);
  }

  /**
   * Removes something and leaves the page. After a failure the loading sign stays for its full time, so that the user
   * reads the error message before trying again.
   */
  protected async remove(
    deletion: Observable<unknown>,
    { duration, failureText, leave }: { duration: number; failureText: string; leave: () => Promise<unknown> },
  ): Promise<void> {
    const sign = await this.loadingSpinnerService.present('global-common.loading', duration);
    let isRemoved: boolean;
    try {
      const answer = deletion.pipe(map(() => true));
      // A refused call completes without a value. Another page is opening then.
      isRemoved = await lastValueFrom(answer.pipe(defaultIfEmpty(false)));
    } catch (error) {
      this.logger.error(`${failureText}: ${logText(error)}`);
      return;
    }
    if (isRemoved) {
      // The capabilities of the site depend on its devices.
      this.capabilitiesService.forceRefresh();
      if (this.isShown()) {
        await leave();
      }
    }
    // Closes only this sign. If another page is on screen by now, it may show a sign of its own.
    await sign.dismiss();
  }
}
