import { HttpErrorResponse } from '@angular/common/http';
import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { ClientDisconnectedError } from '@common/clients/client-disconnected-error';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type ShownError } from '@mobile/shell/error/error-page';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';

/** Where errors end that no code catches: in the log, or on the error page when the user should know. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler implements ErrorHandler {
  private readonly logger = inject(LoggerService);
  /** The rest is fetched at the first error, since the router itself asks for this class. */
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
    // On iPhones no stack tells what has happened, nor does that of a plug-in's error anywhere.
    const { stack = '' } = error;
    return stack.includes(String(error)) ? stack : `${error}\n${stack}`;
  }

  private async showOnErrorPage(error: ClientDisconnectedError): Promise<void> {
    const text = this.injector.get(TranslateService).instant(error.getMessageId());
    // The browser keeps it in its history, and not every one can copy an error.
    const shownError: ShownError = {
      errorMessage: new ReplacePipe().transform(text, error.messageTokens),
      iconClass: error.getIconClass(),
    };
    const navController = this.injector.get(NavController);
    await navController.navigateBack(error.redirectUrl, { animated: false });
    await navController.navigateForward('/error', { animated: false, state: { error: shownError } });
  }
}
