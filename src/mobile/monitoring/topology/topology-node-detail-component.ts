/*
 * Shows the details of one node in a popup whose buttons are supplied by the opener. The node and
 * the view setting go on to the inner detail component, while the buttons become part of the popup
 * content.
 */
import { Component, computed, input } from '@angular/core';
import { type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import { type PopupButtonItem, type PopupContent } from '@mobile/components/popups/popup-content';
import { PopupsComponent } from '@mobile/components/popups/popups-component';
import { SiteTopologyNodeDetailComponent } from './site-topology-node-detail-component';

/** A popup about a node of the topology, with buttons for what can be done with it. */
@Component({
  selector: 'app-topology-node-detail',
  imports: [PopupsComponent, SiteTopologyNodeDetailComponent],
  template: `
    <app-popups [popoverContent]="popoverContent()">
      <lib-site-topology-node-detail [node]="node()" [explodeStack]="explodeStack()" />
    </app-popups>
  `,
})
export class TopologyNodeDetailComponent {
  /**
   * Each of these serves as the id of a button and also as its text key.
   */
  static readonly DETAILS_OPTION = 'devices-topology.actions.details';
  static readonly CONNECTIVITY_OPTION = 'connectivity-test.action-name';
  static readonly LOCATE_OPTION = 'devices-topology.actions.locate';

  readonly node = input.required<SiteGraphTopologyNode>();
  readonly explodeStack = input(false);
  readonly buttonItems = input.required<PopupButtonItem[]>();

  /**
   * The first button becomes the main one, so the order of the list matters. An empty list gives
   * no main button.
   */
  protected readonly popoverContent = computed((): PopupContent => ({
    descriptionMaxHeight: 360,
    buttonItems: this.buttonItems(),
    mainButtonId: this.buttonItems().at(0)?.id,
  }));
}
