import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { StepBaseService } from '../steps/step-base-service';

/** The button that opens the next step, inside the `ion-footer` of a page. */
@Component({
  selector: 'app-initial-setup-footer',
  imports: [IonButton, TranslatePipe],
  template: `
    <ion-button [id]="pageName() + '-page-next-button'" [disabled]="disabled()" (click)="onContinue()">
      {{ completeText() | translate }}
      <i slot="end" class="kob-carat-right" aria-hidden="true"></i>
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
    }

    ion-button {
      --padding-start: 2rem;
      --padding-end: 16px;

      text-transform: uppercase;
    }

    i {
      margin-inline-start: 0.8rem;
      font-size: 1.8rem;
    }
  `,
})
export class InitialSetupFooterComponent {
  readonly pageName = input.required<string>();
  /** Whether the page opens the next step by itself, since it has something to do before. */
  readonly disableRouting = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly completeText = input('initial-setup-buttons.continue');
  readonly continueClick = output();

  private readonly stepBaseService = inject(StepBaseService);

  protected onContinue(): void {
    this.continueClick.emit();
    if (!this.disableRouting()) {
      void this.stepBaseService.nextStep();
    }
  }
}
