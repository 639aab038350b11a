import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendAssistantBase } from './extend-assistant-base';

@Component({
  selector: 'app-extend-assistant-ap-placement',
  imports: [SharedModule],
  templateUrl: './extend-assistant-ap-placement-page.html',
  styles: `
    ul {
      margin: 0;
      padding-inline-start: 2rem;
    }

    li + li {
      margin-top: 0.8rem;
    }
  `,
})
export class ExtendAssistantApPlacementPage extends ExtendAssistantBase {
  protected readonly pageName = 'help-over-the-air-ap-placement';
}
