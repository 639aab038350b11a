import { I18nPluralPipe, NgTemplateOutlet } from '@angular/common';
import { ScrollingModule } from '@angular/cdk/scrolling';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import {
  IonAccordion,
  IonAccordionGroup,
  IonBackButton,
  IonBadge,
  IonButton,
  IonButtons,
  IonCheckbox,
  IonContent,
  IonFab,
  IonFabButton,
  IonFooter,
  IonHeader,
  IonIcon,
  IonItem,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  IonLabel,
  IonList,
  IonProgressBar,
  IonRadio,
  IonRadioGroup,
  IonRefresher,
  IonRefresherContent,
  IonRouterLink,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonTitle,
  IonToggle,
  IonToolbar,
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonSquareComponent } from '@mobile/components/button-square-component';
import { InputFieldComponent } from '@mobile/components/input-field-component';
import { LinkItemBlockComponent } from '@mobile/components/link-item-block-component';
import { PageHeaderComponent } from '@mobile/components/page-header-component';
import { SectionSeparatorComponent } from '@mobile/components/section-separator-component';
import { WarningRowComponent } from '@mobile/components/warning-row-component';

/**
 * What every page's template may use; the build keeps only what it does use.
 * The imports above are by full path, since the compiler repeats them in each page.
 */
export const SharedModule = [
  FormsModule,
  I18nPluralPipe,
  NgTemplateOutlet,
  ReactiveFormsModule,
  RouterLink,
  ScrollingModule,
  TranslatePipe,

  IonAccordion,
  IonAccordionGroup,
  IonBackButton,
  IonBadge,
  IonButton,
  IonButtons,
  IonCheckbox,
  IonContent,
  IonFab,
  IonFabButton,
  IonFooter,
  IonHeader,
  IonIcon,
  IonItem,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  IonLabel,
  IonList,
  IonProgressBar,
  IonRadio,
  IonRadioGroup,
  IonRefresher,
  IonRefresherContent,
  IonRouterLink,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonTitle,
  IonToggle,
  IonToolbar,

  ButtonSquareComponent,
  InputFieldComponent,
  LinkItemBlockComponent,
  PageHeaderComponent,
  SectionSeparatorComponent,
  WarningRowComponent,
] as const;
