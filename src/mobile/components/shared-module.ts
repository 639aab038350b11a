import { I18nPluralPipe, NgTemplateOutlet } from '@angular/common';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { ComponentLibraryModule } from './component-library-module';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { IonAccordion } from '@ionic/angular/ion-accordion';
import { IonAccordionGroup } from '@ionic/angular/ion-accordion-group';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { AlertsButtonComponent } from '@mobile/components/alerts-button-component';
import { BackButtonComponent } from '@mobile/components/back-button-component';
import { ButtonDivComponent } from '@mobile/components/button-div-component';
import { ButtonSquareComponent } from '@mobile/components/button-square-component';
import { CheckboxBlockComponent } from '@mobile/components/forms/checkbox-block-component';
import { CollapsibleHelpComponent } from '@mobile/components/collapsible-help-component';
import { DescriptiveParagraphComponent } from '@mobile/components/descriptive-paragraph-component';
import { FontResizeTextComponent } from '@mobile/components/font-resize-text-component';
import { FormDirective } from '@mobile/components/forms/form-directive';
import { HelpButtonComponent } from '@mobile/components/help-button-component';
import { InputFieldComponent } from '@mobile/components/forms/input-field-component';
import { InputSegmentSelectComponent } from '@mobile/components/forms/input-segment-select-component';
import { IssueDetectedButtonComponent } from '@mobile/components/issue-detected-button-component';
import { LinkItemBlockComponent } from '@mobile/components/link-item-block-component';
import { LoadingSpinnerComponent } from '@mobile/components/loading-spinner-component';
import { MoreButtonComponent } from '@mobile/components/popups/more-button-component';
import { NavigationTabsComponent } from '@mobile/components/navigation-tabs-component';
import { NoticeComponent } from '@mobile/components/notice-component';
import { PageHeaderComponent } from '@mobile/components/page-header-component';
import { PageTitleDirective } from '@mobile/components/page-title-directive';
import { PastilleComponent } from '@mobile/components/pastille-component';
import { PlainToolbarComponent } from '@mobile/components/plain-toolbar-component';
import { PopupsComponent } from '@mobile/components/popups/popups-component';
import { RadioGroupBlockComponent } from '@mobile/components/forms/radio-group-block-component';
import { SectionSeparatorComponent } from '@mobile/components/section-separator-component';
import { SelectBlockComponent } from '@mobile/components/forms/select-block-component';
import { SubBannerComponent } from '@mobile/components/sub-banner-component';
import { TextWithLinksComponent } from '@mobile/components/text-with-links-component';
import { ToggleBlockComponent } from '@mobile/components/forms/toggle-block-component';
import { ToolbarComponent } from '@mobile/components/toolbar-component';
import { TouchButtonComponent } from '@mobile/components/forms/touch-button-component';
import { WarningRowComponent } from '@mobile/components/warning-row-component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The components, directives and pipes that all templates can use. The build keeps only those that a page uses.
 * They are imported by full path, since the compiler copies the imports into each page.
 */
export const SharedModule = [
  FormsModule,
  I18nPluralPipe,
  NgTemplateOutlet,
  ReactiveFormsModule,
  ReplacePipe,
  RouterLink,
  TranslatePipe,
  ComponentLibraryModule,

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

  AlertsButtonComponent,
  BackButtonComponent,
  ButtonDivComponent,
  ButtonSquareComponent,
  CheckboxBlockComponent,
  CollapsibleHelpComponent,
  DescriptiveParagraphComponent,
  FontResizeTextComponent,
  FormDirective,
  HelpButtonComponent,
  InputFieldComponent,
  InputSegmentSelectComponent,
  IssueDetectedButtonComponent,
  LinkItemBlockComponent,
  LoadingSpinnerComponent,
  MoreButtonComponent,
  NavigationTabsComponent,
  NoticeComponent,
  PageHeaderComponent,
  PageTitleDirective,
  PastilleComponent,
  PlainToolbarComponent,
  PopupsComponent,
  RadioGroupBlockComponent,
  SectionSeparatorComponent,
  SelectBlockComponent,
  SubBannerComponent,
  TextWithLinksComponent,
  ToggleBlockComponent,
  ToolbarComponent,
  TouchButtonComponent,
  WarningRowComponent,
] as const;
