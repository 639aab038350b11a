import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  inject,
  Injector,
  input,
  linkedSignal,
  type Signal,
  TemplateRef,
} from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { type InlineLink, InlineLinksDirective } from './inline-links-directive';
import { PageHeaderComponent } from './page-header-component';

/** The texts of a help page, as one group of the translation file. */
interface HelpText {
  title: string;
  sections: HelpSection[];
}

export interface HelpSection {
  title: string;
  /** Paragraphs; "{{link-0}}" stands for the first of `links`. */
  text: string[];
  links?: string[];
  id?: string;
}

/** The page that a link of a help page opens. */
export interface HelpLinkTarget {
  /** The position of the link among the links of all visible sections. */
  id: number;
  route: string;
  state?: { initialIndexSection?: number };
}

/**
 * The content of a help page: sections that open and close, one open at a time. A template inside the tag shows at the
 * end of the open section.
 */
@Component({
  selector: 'app-collapsible-help',
  imports: [InlineLinksDirective, NgTemplateOutlet, PageHeaderComponent],
  templateUrl: './collapsible-help-component.html',
  styleUrl: './collapsible-help-component.scss',
})
export class CollapsibleHelpComponent {
  readonly textKey = input('');
  readonly idPrefix = input('');
  readonly linkPages = input<HelpLinkTarget[]>([]);
  readonly initialIndexSection = input<number>();
  readonly hiddenSections = input<number[]>([]);

  protected readonly template = contentChild(TemplateRef);
  protected readonly help = computed((): HelpText => ({ title: this.title(), sections: this.sections() }));
  /** The links of each section. */
  protected readonly links = computed(() => {
    let number = 0;
    return this.help().sections.map((section, index) =>
      this.isSectionHidden(index)
        ? []
        : (section.links ?? []).map((text, inSection) => this.createLink(text, inSection, number++)),
    );
  });
  protected readonly expandedIndex = linkedSignal(
    () => this.initialIndexSection() ?? this.help().sections.findIndex((_, index) => !this.isSectionHidden(index)),
  );

  private readonly title = this.readText<string>('title');
  private readonly sections = this.readText<HelpSection[]>('sections');
  private readonly navCtrl = inject(NavController);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  isSectionExpanded(index: number): boolean {
    return index === this.expandedIndex();
  }

  isSectionHidden(index: number): boolean {
    return this.hiddenSections().includes(index);
  }

  showSection(index: number): void {
    this.expandedIndex.set(index);
  }

  /** Scrolls to the tapped title, since closing another section can move it off the screen. */
  protected toggleSection(index: number, header: HTMLElement): void {
    this.showSection(index);
    afterNextRender(() => header.scrollIntoView({ block: 'nearest', behavior: 'smooth' }), { injector: this.injector });
  }

  linkToPage({ route, state }: HelpLinkTarget): void {
    if (!this.router.url.endsWith(route)) {
      void this.navCtrl.navigateForward(route, { state });
    } else if (state?.initialIndexSection !== undefined) {
      this.showSection(state.initialIndexSection);
    }
  }

  private readText<Text>(name: keyof HelpText): Signal<Text> {
    return inject(TranslateService).translate(() => `${this.textKey()}.${name}`) as Signal<unknown> as Signal<Text>;
  }

  private createLink(text: string, inSection: number, number: number): InlineLink {
    const page = this.linkPages().findLast(({ id }) => id === number);
    return {
      placeholder: `link-${inSection}`,
      id: `${this.idPrefix()}-link-${number}`,
      text,
      action: () => page && this.linkToPage(page),
    };
  }
}
