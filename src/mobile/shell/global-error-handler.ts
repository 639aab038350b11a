import { HttpErrorResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { ClientDisconnectedError } from '@common/clients/client-disconnected-error';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type ShownError } from '@mobile/shell/error/error-page';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';

/** Handles errors that no other code has caught. They go to the log, or to the error page if the user has to know. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler implements ErrorHandler {
  private readonly logger = inject(LoggerService);
  /** The other services are injected at the first error, since the router itself needs this class. */
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    if (error instanceof ClientDisconnectedError) {
      void this.showOnErrorPage(error);
    } else if (error) {
      this.logger.error(this.describe(error));
    }
  }

  private describe(error: unknown): unknown {
    if (error instanceof HttpErrorResponse) {
      return logText(error);
    }
    if (!(error instanceof Error)) {
      return error;
    }
    // On iPhones, and for errors of plug-ins, the stack lacks the message.
    const { stack = '' } = error;
    return stack.includes(String(error)) ? stack : `${error}\n${stack}`;
  }

  private async showOnErrorPage(error: ClientDisconnectedError): Promise<void> {
    const text = this.injector.get(TranslateService).instant(error.getMessageId());
    // The browser stores this in its history, which can't hold every error object.
    const shownError: ShownError = {
      errorMessage: new ReplacePipe().transform(text, error.messageTokens),
      iconClass: error.getIconClass(),
    };
    const navController = this.injector.get(NavController);
    await navController.navigateBack(error.redirectUrl, { animated: false });
    await navController.navigateForward('/error', { animated: false, state: { error: shownError } });
  }
}
