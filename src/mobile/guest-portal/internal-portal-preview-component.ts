import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input, output } from '@angular/core';
import { type InternalAckPageSettingsData } from '@common/guest-portal/internal-ack-page-settings';
import { TranslatePipe } from '@ngx-translate/core';

export type PortalPart = 'welcome-message' | 'terms' | 'accept-button' | 'background';

/** The page on which guests accept the terms, as they see it. A tap on a part edits it. */
@Component({
  selector: 'app-internal-portal-preview',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './internal-portal-preview-component.html',
  styleUrl: './internal-portal-preview-component.scss',
})
export class InternalPortalPreviewComponent {
  readonly page = input.required<InternalAckPageSettingsData>();
  /** Whether to show pencils in the margin, beside the parts that can be edited. */
  readonly editable = input(false, { transform: booleanAttribute });
  readonly edit = output<PortalPart>();

  protected onEdit(event: Event, part: PortalPart): void {
    event.preventDefault();
    event.stopPropagation();
    this.edit.emit(part);
  }
}
