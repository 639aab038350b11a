import {
  afterRenderEffect,
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { type SiteGraphTopology, type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TopologyGraph, type TopologyNode } from './topology-graph';
import { layOutTopology, type Place, type TopologyLayout } from './topology-layout';
import { TopologyViewport } from './topology-viewport';

/** Tells whether the same things are linked in the same way; the order in which the cloud tells them doesn't matter. */
const toShape = ({ nodes, links, clusters }: TopologyGraph): string =>
  [
    ...nodes.map(({ id }) => id),
    ...links.map(({ source, target }) => `${source} ${target}`),
    ...clusters.map(({ id, childNodeIds }) => [id, ...childNodeIds].join()),
  ]
    .sort()
    .join('\n');

/** How the devices of a site are linked, as a map to pinch and pan. */
@Component({
  selector: 'lib-site-topology',
  imports: [TranslatePipe],
  templateUrl: './site-topology-component.html',
  styleUrl: './site-topology-component.scss',
})
export class SiteTopologyComponent {
  readonly siteGraphTopology = input.required<SiteGraphTopology>();
  readonly orientation = input(TopologyOrientation.TOP_BOTTOM);
  readonly explodeStack = input(false);
  /** In pixels: what lies over the top of the map. */
  readonly inset = input(0);
  readonly nodeClick = output<SiteGraphTopologyNode>();

  private readonly capabilities = inject(CapabilitiesService);
  private readonly translateService = inject(TranslateService);
  private readonly frame = viewChild.required<ElementRef<SVGSVGElement>>('frame');
  private readonly drawing = viewChild.required<ElementRef<SVGGElement>>('drawing');
  private viewport?: TopologyViewport;
  private fittedSize = '';

  protected readonly graph = computed(
    () =>
      new TopologyGraph(this.siteGraphTopology(), {
        explodeStack: this.explodeStack(),
        isGatewayConfiguration: this.capabilities.isGatewayConfigurationSupported,
      }),
  );

  /** Stays the same while polls bring the same devices. */
  private readonly layout = linkedSignal<TopologyGraph, TopologyLayout & { shape: string }>({
    source: this.graph,
    computation: (graph, previous) => {
      const shape = toShape(graph);
      return previous?.value.shape === shape ? previous.value : { shape, ...layOutTopology(graph, this.orientation()) };
    },
  });

  protected readonly nodes = computed(() =>
    this.graph().nodes.map((node) => ({ ...node, place: this.layout().places.get(node.id)! })),
  );
  protected readonly clusters = computed(() =>
    this.graph().clusters.map((cluster) => ({ ...cluster, area: this.layout().areas.get(cluster.id)! })),
  );
  protected readonly links = computed(() =>
    this.graph().links.map((link) => ({ ...link, path: this.toPath(link.source, link.target) })),
  );

  constructor() {
    const frameSize = new ResizeObserver(() => this.viewport?.onResize());
    afterNextRender(() => {
      frameSize.observe(this.frame().nativeElement);
    });
    inject(DestroyRef).onDestroy(() => frameSize.disconnect());

    afterRenderEffect(() => {
      const { nodes, links } = this.graph();
      const { places } = this.layout();
      this.viewport ??= new TopologyViewport(this.frame().nativeElement, this.drawing().nativeElement);
      this.viewport.setBounds([...places.values()], this.inset());
      // A device in the place of another leaves zoom and place as they are.
      const size = `${nodes.length} ${links.length}`;
      if (size !== this.fittedSize) {
        this.fittedSize = size;
        this.viewport.fit();
      }
    });
  }

  protected onNodeClick({ hasDetailRedirect, siteGraphTopologyNode }: TopologyNode): void {
    if (hasDetailRedirect) {
      this.nodeClick.emit(siteGraphTopologyNode);
    }
  }

  protected reveal(place: Place): void {
    this.viewport?.reveal(place);
  }

  toggleZoom(): void {
    this.viewport?.toggle();
  }

  /** What a screen reader says of a node. */
  protected describe({ label, severity, siteGraphTopologyNode }: TopologyNode): string {
    const entity = siteGraphTopologyNode.deviceStack ?? siteGraphTopologyNode.device;
    const texts = [entity?.operationalState?.getStr(), severity?.getStr()];
    return [label, ...texts.map((key) => key && this.translateService.instant(key))].filter(Boolean).join(', ');
  }

  private toPath(source: string, target: string): string {
    const { places } = this.layout();
    const [from, to] = [places.get(source)!, places.get(target)!];
    if (this.orientation() === TopologyOrientation.LEFT_RIGHT) {
      const middle = (from.x + to.x) / 2;
      return `M${from.x} ${from.y}C${middle} ${from.y} ${middle} ${to.y} ${to.x} ${to.y}`;
    }
    const middle = (from.y + to.y) / 2;
    return `M${from.x} ${from.y}C${from.x} ${middle} ${to.x} ${middle} ${to.x} ${to.y}`;
  }
}
