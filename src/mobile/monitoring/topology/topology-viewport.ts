import { type WritableSignal } from '@angular/core';
import { select, type Selection } from 'd3-selection';
import { type D3ZoomEvent, zoom, type ZoomBehavior, zoomIdentity, ZoomTransform } from 'd3-zoom';
import { type Area, boundsOf, type Place, smallestDistance, type TopologyLayout } from './topology-places';

const MIN_ZOOM_LEVEL = 0.1;
const MAX_ZOOM_LEVEL = 4;
/** The radius of the ring around a node's icon, in units of the node. */
const NODE_RADIUS = 34;
/** The radius of a node including its badges. */
const NODE_REACH = 50;
/** The scale of the nodes if they have enough space. */
const NODE_SCALE = 0.65;
/** In pixels, around the whole site. */
const MARGIN = 8;
/** In pixels: how far the site can be moved away from the centre. */
const SLACK = 120;
/** After this time without a movement, the site is drawn again at its new size. */
const REDRAW_DELAY_MS = 150;

/** Moves and zooms the drawing inside its frame: by touch, mouse or code. */
export class TopologyViewport {
  private readonly selection: Selection<HTMLElement, unknown, null, undefined>;
  private readonly behavior: ZoomBehavior<HTMLElement, unknown>;
  private readonly stations: HTMLCollectionOf<SVGGElement>;
  private bounds: Area = { x: 0, y: 0, width: 0, height: 0 };
  private nodeDistance = 0;
  private current = zoomIdentity;
  /** The position and zoom of the last drawing. Since then, its picture has only been moved and scaled. */
  private drawn = zoomIdentity;
  private rest?: ReturnType<typeof setTimeout>;
  private doubleTapTime = -Infinity;

  constructor(
    private readonly frame: HTMLElement,
    private readonly layer: SVGSVGElement,
    private readonly drawing: SVGGElement,
    /** Whether the whole site is shown. It then stays so when the frame changes its size. */
    private readonly isFitted: WritableSignal<boolean>,
  ) {
    this.selection = select(frame);
    this.stations = drawing.getElementsByClassName('station') as HTMLCollectionOf<SVGGElement>;
    this.behavior = zoom<HTMLElement, unknown>()
      .scaleExtent([MIN_ZOOM_LEVEL, MAX_ZOOM_LEVEL])
      .extent(() => [
        [0, 0],
        [frame.clientWidth, frame.clientHeight],
      ])
      .constrain((transform) => this.keepInSight(transform))
      .on('zoom', (event: D3ZoomEvent<HTMLElement, unknown>) => this.show(event));
    this.selection.call(this.behavior).on('dblclick.zoom', (event: MouseEvent | TouchEvent) => this.onDoubleTap(event));
  }

  destroy(): void {
    clearTimeout(this.rest);
  }

  setLayout(layout: TopologyLayout): void {
    this.bounds = boundsOf(layout);
    this.nodeDistance = smallestDistance(layout);
    this.scaleNodes(this.drawn.k);
  }

  /** Shows the whole site, even if it must be smaller for that than the user can make it by zooming. */
  fit(): void {
    const { clientWidth, clientHeight } = this.frame;
    if (clientWidth && clientHeight) {
      const { x, y, width, height } = this.bounds;
      const room = { width: clientWidth - 2 * MARGIN, height: clientHeight - 2 * MARGIN };
      const reach = (this.nodeScaleAt(MIN_ZOOM_LEVEL) / MIN_ZOOM_LEVEL) * NODE_REACH;
      const level = Math.min(1, room.width / (width + 2 * reach), room.height / (height + 2 * reach));
      const transform = zoomIdentity
        .translate(clientWidth / 2, clientHeight / 2)
        .scale(level)
        .translate(-x - width / 2, -y - height / 2);
      this.selection.call(this.behavior.transform, transform);
    }
    this.isFitted.set(true);
  }

  /** Zooms in by a factor of two around a point of the frame. If the map is zoomed in already, shows the whole site. */
  toggle(point: Place = { x: this.frame.clientWidth / 2, y: this.frame.clientHeight / 2 }): void {
    this.glide();
    if (this.isFitted()) {
      this.selection.call(this.behavior.scaleBy, 2, [point.x, point.y]);
      this.isFitted.set(false);
    } else {
      this.fit();
    }
  }

  /** Moves a node into sight. For users who go from node to node with the keyboard. */
  reveal({ x, y }: Place): void {
    const [left, top] = this.current.apply([x, y]);
    const isInSight = left > 0 && top > 0 && left < this.frame.clientWidth && top < this.frame.clientHeight;
    if (!isInSight) {
      this.glide();
      this.selection.call(this.behavior.translateTo, x, y);
      this.isFitted.set(false);
    }
  }

  private onDoubleTap(event: MouseEvent | TouchEvent): void {
    // Some browsers also send a double click after the second tap.
    if (event.timeStamp - this.doubleTapTime > 500) {
      const { clientX, clientY } = 'changedTouches' in event ? event.changedTouches[0] : event;
      const { left, top } = this.frame.getBoundingClientRect();
      this.toggle({ x: clientX - left, y: clientY - top });
    }
    this.doubleTapTime = event.timeStamp;
  }

  private show({ transform, sourceEvent }: D3ZoomEvent<HTMLElement, unknown>): void {
    this.current = transform;
    clearTimeout(this.rest);
    if (!sourceEvent) {
      this.draw();
      return;
    }
    this.isFitted.set(false);
    this.drawing.classList.remove('gliding');
    const scale = transform.k / this.drawn.k;
    const [x, y] = [transform.x - this.drawn.x * scale, transform.y - this.drawn.y * scale];
    this.layer.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
    this.rest = setTimeout(() => this.draw(), REDRAW_DELAY_MS);
  }

  private draw(): void {
    const { k, x, y } = this.current;
    if (k !== this.drawn.k) {
      this.scaleNodes(k);
    }
    this.drawing.style.transform = `translate(${x}px, ${y}px) scale(${k})`;
    this.layer.style.transform = '';
    this.drawn = this.current;
  }

  /**
   * Sets the scale of each node separately. A custom property on the drawing would be slower: the browser would
   * calculate the styles of all parts of all nodes again.
   */
  private scaleNodes(zoomLevel: number): void {
    const transform = `scale(${this.nodeScaleAt(zoomLevel) / zoomLevel})`;
    for (const station of this.stations) {
      station.style.transform = transform;
    }
  }

  /** Nodes shrink less than the distances between them, so that a large site stays readable. */
  private nodeScaleAt(zoomLevel: number): number {
    const touching = (this.nodeDistance * zoomLevel) / (2 * NODE_RADIUS);
    return Math.min(0.8 * touching, NODE_SCALE * Math.max(1, Math.sqrt(zoomLevel)));
  }

  private glide(): void {
    this.drawing.classList.add('gliding');
  }

  private keepInSight({ k, x, y }: ZoomTransform): ZoomTransform {
    const { clientWidth, clientHeight } = this.frame;
    const clamp = (shift: number, middle: number, start: number, length: number): number =>
      Math.min(middle - start * k + SLACK, Math.max(middle - (start + length) * k - SLACK, shift));
    return new ZoomTransform(
      k,
      clamp(x, clientWidth / 2, this.bounds.x, this.bounds.width),
      clamp(y, clientHeight / 2, this.bounds.y, this.bounds.height),
    );
  }
}
