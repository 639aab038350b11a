/*
 * Shows the blocked clients of ClientListService and removes a client from the block list on
 * request. There are two ways to do so: onBlockClick asks first and calls allow from the button of
 * its question, while a call of allow with a sliding row skips the question. Both end in the same
 * delete request.
 */
import { Component, inject } from '@angular/core';
import { type IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { TranslateService } from '@ngx-translate/core';
import { type BlockedClient } from '@common/clients/blocked-client';
import { ClientBlacklistDataSource } from '@common/clients/client-blacklist-data-source';
import { sitePath } from '@common/session/site-path';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { LongListComponent } from '@mobile/components/long-list-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { ClientListService, ClientListTab } from '@mobile/site-services/client-list-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The clients that are blocked on the site. They can be unblocked here. */
@Component({
  selector: 'app-block-client-list',
  imports: [LongListComponent, SharedModule],
  templateUrl: './block-client-list-page.html',
})
export class BlockClientListPage {
  private readonly clientBlacklistDataSource = inject(ClientBlacklistDataSource);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly clientListService = inject(ClientListService);
  protected readonly homePath = `${sitePath(inject(SITE_ID))}/home`;
  protected readonly selectedTabId = `${ClientListTab.BLOCKED}`;

  /**
   * Identifies a row by the client's id, so that rows can be kept when the list is read again and
   * contains new objects.
   */
  protected readonly byId = (_index: number, { id }: BlockedClient): string | undefined => id;

  protected async onBlockClick(client: BlockedClient): Promise<void> {
    const question = this.translateService.instant('clients-list.popup-selected-list.text-unblock') as string;
    // The name is put into the text after the translation. It is escaped before that, so that
    // angle brackets or an ampersand in a name appear as typed.
    await this.popupService.ask({
      message: this.replacePipe.transform(question, { clientName: escapeHtml(client.name) }),
      buttonItems: [
        { text: 'clients-list.popup-selected-list.button-cancel' },
        { text: 'clients-list.popup-selected-list.button-unblock', handler: () => this.allow(client) },
      ],
    });
  }

  /**
   * The row is given only if the client was unblocked by swiping; it is closed without waiting for
   * the animation.
   */
  protected allow(client: BlockedClient, row?: IonItemSliding): void {
    void row?.close();
    // The empty handler is needed because RxJS reports an error without a handler as an unhandled
    // one.
    this.clientBlacklistDataSource.delete(client).subscribe({ error: () => {} });
  }
}
