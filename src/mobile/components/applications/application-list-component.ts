import { Component, input, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';

/** A list of application categories, each with its traffic or with the note that it is blocked. */
@Component({
  selector: 'app-application-list',
  imports: [IonItem, IonLabel, IonList, TranslatePipe],
  template: `
    @if (applicationUsageSortedList().length) {
      <ion-list id="application-list-container">
        @for (usage of applicationUsageSortedList(); track usage.id) {
          <ion-item
            button
            detail="false"
            [id]="'application-list-item-' + usage.id"
            [class.blocked]="usage.isAllBlocked"
            (click)="onApplicationSelected.emit(usage)"
          >
            <i
              slot="start"
              [class]="[usage.getIcon(), usage.getApplicationCategory().getColorClass()]"
              aria-hidden="true"
            ></i>
            <ion-label
              ><div>
                <b>{{ usage.getName() | translate }}</b>
                <span>{{
                  usage.isAllBlocked
                    ? (usage.getStatus().getStr() | translate)
                    : usage.getDataTransferred().getFormattedStr()
                }}</span>
              </div></ion-label
            >
          </ion-item>
        }
      </ion-list>
    }
  `,
  styles: `
    /* In large text, the traffic stands below the name. */
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: 1.2rem;
    }

    b {
      flex: 1 1 10rem;
      min-width: 0;
    }

    span {
      font-variant-numeric: tabular-nums;
    }

    .blocked :is(b, span) {
      color: var(--soft);
      font-weight: 400;
    }
  `,
})
export class ApplicationListComponent {
  /** In the order in which they are shown. */
  readonly applicationUsageSortedList = input<ApplicationCategoryUsage[]>([]);
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- as the blocks of forms name theirs
  readonly onApplicationSelected = output<ApplicationCategoryUsage>();
}
