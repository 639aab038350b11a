import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendAssistantBase } from './extend-assistant-base';

/** By cable or over the air? */
@Component({
  selector: 'app-extend-assistant',
  imports: [SharedModule],
  templateUrl: './extend-assistant-page.html',
})
export class ExtendAssistantPage extends ExtendAssistantBase {
  protected readonly pageName = 'extend-assistant';
}
