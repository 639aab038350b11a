/*
 * Draws the devices of a site as an SVG map. The topology becomes a graph, the graph is reduced to
 * a shape, and a new shape starts a layout in the background. That layout is spread over the
 * available room and joined with the latest graph for the template, so new data with the same
 * shape updates the nodes without another layout. The viewport, which is created once there is
 * something to show, handles zoom and position and shares the signal `isFitted` with the
 * component.
 */
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type SiteGraphTopology, type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { LoadingSpinnerComponent } from '@mobile/components/loading-spinner-component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map, type Observable, switchMap } from 'rxjs';
import { layOutInBackground } from './lay-out-in-background';
import { TopologyGraph, type TopologyNode } from './topology-graph';
import { type Place, type Size, spreadOut, type TopologyLayout, type TopologyShape } from './topology-places';
import { TopologyViewport } from './topology-viewport';

/** A layout with the size of the graph for which it was made. */
interface Plan extends TopologyLayout {
  /**
   * Both counts belong to the shape that was laid out. The graph may already have changed when the
   * layout arrives.
   */
  nodesCount: number;
  linksCount: number;
}

/** The parts of the graph that the layout depends on. They rarely change between polls. */
function toShape({ nodes, links, clusters }: TopologyGraph): TopologyShape {
  // Only these fields are copied, so a new name or status of a device leaves the shape the same.
  // The result is posted to a worker and must stay cloneable: a function in it would make
  // `postMessage` throw.
  return {
    nodes: nodes.map(({ id }) => ({ id })),
    links: links.map(({ source, target }) => ({ source, target })),
    clusters: clusters.map(({ id, childNodeIds }) => ({ id, childNodeIds })),
  };
}

const isSameShape = (one: TopologyShape, other: TopologyShape): boolean => toKey(one) === toKey(other);

/**
 * Sorting makes the order of the parts irrelevant: nodes a, b and nodes b, a give the same key.
 * The direction of a link and the order of the ids within a cluster still count.
 */
const toKey = (shape: TopologyShape): string =>
  Object.values(shape)
    .flat()
    .map((part) => JSON.stringify(part))
    .sort()
    .join();

/** A map of the site's devices and their links, which can be zoomed and moved. */
@Component({
  selector: 'lib-site-topology',
  imports: [LoadingSpinnerComponent, TranslatePipe],
  templateUrl: './site-topology-component.html',
  styleUrl: './site-topology-component.scss',
})
export class SiteTopologyComponent {
  readonly siteGraphTopology = input.required<SiteGraphTopology>();
  readonly orientation = input(TopologyOrientation.TOP_BOTTOM);
  readonly explodeStack = input(false);
  readonly nodeClick = output<SiteGraphTopologyNode>();

  private readonly capabilities = inject(CapabilitiesService);
  private readonly translateService = inject(TranslateService);
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly layer = viewChild.required<ElementRef<SVGSVGElement>>('layer');
  private readonly drawing = viewChild.required<ElementRef<SVGGElement>>('drawing');
  /**
   * Undefined until the effect in the constructor has a layout and a frame with a height.
   */
  private viewport?: TopologyViewport;
  /**
   * The plan of the effect's last complete run, kept to notice a change in the size of the graph.
   */
  private shownPlan?: Plan;

  protected readonly graph = computed(
    () =>
      new TopologyGraph(this.siteGraphTopology(), {
        explodeStack: this.explodeStack(),
        isGatewayConfiguration: this.capabilities.isGatewayConfigurationSupported,
      }),
  );

  /**
   * If the new shape equals the earlier one, the signal keeps its value and nothing that depends
   * on it runs.
   */
  private readonly shape = computed(() => toShape(this.graph()), { equal: isSameShape });
  /**
   * When the shape changes during a calculation, `switchMap` unsubscribes from it, which also ends
   * its worker. The earlier plan stays in use until the next one arrives.
   */
  private readonly plan = toSignal(toObservable(this.shape).pipe(switchMap((shape) => this.layOut(shape))));

  private readonly frameSize = signal({ width: 0, height: 0 });
  /**
   * Starts as true, so that the room follows the first sizes of the frame.
   */
  private readonly isFitted = signal(true);
  /**
   * The size for which the map is drawn. It follows the frame only while the whole site is shown. Otherwise, a message
   * that makes the frame smaller would move the map.
   */
  private readonly room = linkedSignal<{ isFitted: boolean; size: Size }, Size>({
    source: () => ({ isFitted: this.isFitted(), size: this.frameSize() }),
    // There is no earlier value in the first run, so the size is taken as it is. Later, if a frame
    // of 400 × 700 shrinks to 400 × 650 while the map is zoomed in, the room stays at 400 × 700
    // until the map is fitted again.
    computation: ({ isFitted, size }, earlier) => (isFitted || !earlier ? size : earlier.value),
  });
  protected readonly layout = computed(() => {
    // A new room only spreads the existing plan again. It doesn't start a new layout.
    const plan = this.plan();
    return plan && spreadOut(plan, this.room());
  });

  // Nodes that aren't in the layout yet show after the next layout.
  protected readonly nodes = computed(() =>
    this.graph().nodes.flatMap((node) => {
      const place = this.layout()?.places.get(node.id);
      return place ? [{ ...node, place }] : [];
    }),
  );
  protected readonly clusters = computed(() =>
    this.graph().clusters.flatMap((cluster) => {
      const area = this.layout()?.areas.get(cluster.id);
      return area ? [{ ...cluster, area }] : [];
    }),
  );
  protected readonly links = computed(() =>
    this.graph().links.flatMap((link) => {
      const from = this.layout()?.places.get(link.source);
      const to = this.layout()?.places.get(link.target);
      // A link needs the places of both ends, so it stays hidden while one of them is missing.
      return from && to ? [{ ...link, path: this.toPath(from, to) }] : [];
    }),
  );

  constructor() {
    const resizing = new ResizeObserver(([{ contentRect }]) => {
      // A page that is covered by another one has no size.
      if (contentRect.height) {
        this.frameSize.set({ width: contentRect.width, height: contentRect.height });
      }
    });
    // The frame exists only after the first render. The observer also reports when it starts to
    // observe, which provides the first size without any resizing.
    afterNextRender(() => resizing.observe(this.frame().nativeElement));
    inject(DestroyRef).onDestroy(() => {
      resizing.disconnect();
      this.viewport?.destroy();
    });

    // Runs after the rendering, since the viewport works on the elements of the page.
    afterRenderEffect(() => {
      const plan = this.plan();
      const layout = this.layout();
      // Without a place or a height there is nothing to fit. The effect runs again when a signal
      // that it has read changes.
      if (!plan || !layout?.places.size || !this.frameSize().height) {
        return;
      }
      this.viewport ??= new TopologyViewport(
        this.frame().nativeElement,
        this.layer().nativeElement,
        this.drawing().nativeElement,
        this.isFitted,
      );
      // The layout is handed over before `fit`, so that the map is fitted to the new one.
      this.viewport.setLayout(layout);
      // If a device was only replaced by another, the map keeps its zoom and position.
      const isOtherSize =
        plan.nodesCount !== this.shownPlan?.nodesCount || plan.linksCount !== this.shownPlan.linksCount;
      // In the first run there is no shown plan, so the counts differ and the map is fitted.
      // Later, going from 12 to 13 nodes fits it again. `untracked` keeps a change of `isFitted`
      // by itself from running the effect.
      if (isOtherSize || untracked(this.isFitted)) {
        this.viewport.fit();
      }
      this.shownPlan = plan;
    });
  }

  /** Zooms in, or out to the whole site. */
  toggleZoom(): void {
    this.viewport?.toggle();
  }

  protected onNodeClick({ hasDetailRedirect, siteGraphTopologyNode }: TopologyNode): void {
    if (hasDetailRedirect) {
      this.nodeClick.emit(siteGraphTopologyNode);
    }
  }

  protected reveal(place: Place): void {
    this.viewport?.reveal(place);
  }

  /** The text that screen readers get for a node. */
  protected describe({ label, severity, siteGraphTopologyNode }: TopologyNode): string {
    // A stack takes precedence over a device. Missing texts are dropped before the joining, so a
    // node without a severity gives "Lobby, Active" with no comma at the end.
    const entity = siteGraphTopologyNode.deviceStack ?? siteGraphTopologyNode.device;
    const texts = [entity?.operationalState?.getStr(), severity?.getStr()];
    return [label, ...texts.map((key) => key && this.translateService.instant(key))].filter(Boolean).join(', ');
  }

  private layOut(shape: TopologyShape): Observable<Plan> {
    const counts = { nodesCount: shape.nodes.length, linksCount: shape.links.length };
    return layOutInBackground(shape, this.orientation()).pipe(map((layout) => ({ ...layout, ...counts })));
  }

  private toPath(from: Place, to: Place): string {
    // Both control points lie halfway across, so the curve leaves and enters the nodes
    // horizontally. From (0, 0) to (100, 40) the path is `M0 0C50 0 50 40 100 40`.
    if (this.orientation() === TopologyOrientation.LEFT_RIGHT) {
      const middle = (from.x + to.x) / 2;
      return `M${from.x} ${from.y}C${middle} ${from.y} ${middle} ${to.y} ${to.x} ${to.y}`;
    }
    // The same with the axes swapped, for a curve that starts and ends vertically: (0, 0) to (40,
    // 100) gives `M0 0C0 50 40 50 40 100`.
    const middle = (from.y + to.y) / 2;
    return `M${from.x} ${from.y}C${from.x} ${middle} ${to.x} ${middle} ${to.x} ${to.y}`;
  }
}
