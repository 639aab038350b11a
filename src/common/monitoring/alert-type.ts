/*
 * Catalogue of the alert types: each member ties a wire value to the translation keys, icon and
 * page layout that belong to it. An alert's wire value is looked up here, and
 * `AlertFormatterService` then asks the member for keys and turns them into text. The optional
 * entries of a member are resolved in the getters, which fall back to another key, to '' or to
 * undefined, so a new type needs to state only what differs. Members are created once, from top to
 * bottom, and some refer to members above them, so their order matters.
 */
import { type ApiAlertType, type ApiGlobalAlertType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { type SvgIconName } from '@common/vocabulary/svg-icon-name';

/** The layout of the page that explains an alert. */
export enum AlertDetailsView {
  /**
   * Has the numeric value 0 and is therefore falsy. Compare a view with `===`, as `getDescription`
   * of the formatter does, and not by truthiness, which would mix it up with a type that has no
   * view.
   */
  firmwareUpdate,
  causesAndActions,
  appUpdate,
}

/**
 * The values are translation keys. The texts have placeholders such as "{{device}}"; those of `causes`, `solutions` and
 * `descriptionExtended` are lists.
 */
interface AlertTypeItem extends MemberItem<ApiAlertType | ApiGlobalAlertType> {
  /**
   * Absent for MSP_TAKEOVER_REQUEST, so readers have to handle undefined.
   */
  readonly view?: AlertDetailsView;
  /** For a type about a stack: the type that means the same for a single device. */
  readonly category?: AlertType;
  /**
   * Makes the formatter add the stack name and the role of the first device to the placeholders,
   * and give one row of raised time per device if there are several.
   */
  readonly isDeviceStacking?: boolean;
  /** The alert is about the stack as a whole, not about single members. */
  readonly isDeviceStackSpecific?: boolean;
  /** Whether an active alert asks the user to do something. */
  readonly hasAction?: boolean;
  /**
   * A shorter title. Types without one use `str`.
   */
  readonly strShort?: string;
  /**
   * A title that can stand without the name of a device or other entity. Types without one use
   * `str`.
   */
  readonly strNoEntity?: string;
  /**
   * Has no fallback to `str`: a type without it has an empty title for the cleared state.
   */
  readonly strCleared?: string;
  readonly descriptionCleared?: string;
  /** Used if the device has restarted by itself. */
  readonly descriptionClearedUnexpected?: string;
  /**
   * Read by `getDescriptionExtended` of the formatter, which expects the translation to be a list
   * of paragraphs and not a single text.
   */
  readonly descriptionExtended?: string;
  readonly causes?: string;
  readonly solutions?: string;
  readonly additionalSolution?: string;
  /**
   * Also works as a switch: setting it is what puts a type into `getProblemAlertTypes`.
   */
  readonly strTopologyProblem?: string;
  /**
   * Goes together with `strTopologyProblem`: the members that set one set the other as well.
   */
  readonly svgIconProblem?: SvgIconName;
}

/**
 * An alert type with its keys. The getters return keys, not finished texts, and the placeholders
 * are filled in only by the formatter.
 */
export class AlertType extends BaseEnum<AlertTypeItem> {
  /**
   * Must be the first static field, because the members below are registered in it while the class
   * is being initialised.
   */
  static readonly members: AlertType[] = [];
  /**
   * The view matters beyond the layout: it is what makes the formatter supply the version, the
   * planned date and the link for the description.
   */
  static readonly NEW_SOFTWARE_AVAILABLE = this.addMember({
    apiId: 'newSoftwareAvailable',
    view: AlertDetailsView.firmwareUpdate,
    str: 'alert-type-enum.NEW_SOFTWARE_AVAILABLE.str',
    strCleared: 'alert-type-enum.NEW_SOFTWARE_AVAILABLE.strCleared',
    description: 'alert-type-enum.NEW_SOFTWARE_AVAILABLE.description',
    descriptionCleared: 'alert-type-enum.NEW_SOFTWARE_AVAILABLE.descriptionCleared',
  });
  /**
   * Has no `apiId`, so it needs an explicit `id`. It also lacks texts for the cleared state, so
   * `getStrCleared` and `getDescriptionCleared` give ''.
   */
  static readonly NEW_APP_AVAILABLE = this.addMember({
    id: 'newAppAvailable',
    view: AlertDetailsView.appUpdate,
    str: 'alert-type-enum.NEW_APP_AVAILABLE.str',
    description: 'alert-type-enum.NEW_APP_AVAILABLE.description',
    solutions: 'alert-type-enum.NEW_APP_AVAILABLE.solutions',
  });
  /** All alerts of the cloud have a type. Only the app's own alert has none. */
  static readonly ofAbsent = this.NEW_APP_AVAILABLE;
  /**
   * STACK_MEMBER_DOWN refers to this member through `this.DEVICE_DOWN`, so it has to be declared
   * before that one.
   */
  static readonly DEVICE_DOWN = this.addMember({
    apiId: 'deviceDown',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.DEVICE_DOWN.str',
    strNoEntity: 'alert-type-enum.DEVICE_DOWN.strNoEntity',
    strCleared: 'alert-type-enum.DEVICE_DOWN.strCleared',
    description: 'alert-type-enum.DEVICE_DOWN.description',
    descriptionCleared: 'alert-type-enum.DEVICE_DOWN.descriptionCleared',
    descriptionClearedUnexpected: 'alert-type-enum.DEVICE_DOWN.descriptionClearedUnexpected',
    causes: 'alert-type-enum.DEVICE_DOWN.causes',
    solutions: 'alert-type-enum.DEVICE_DOWN.solutions',
    additionalSolution: 'alert-type-enum.DEVICE_DOWN.additional-solution',
    strTopologyProblem: 'alert-type-enum.DEVICE_DOWN.strTopologyProblem',
    svgIconProblem: 'status_warning',
  });
  /**
   * Like DEVICE_DOWN, it has a second cleared description for a device that restarted
   * unexpectedly.
   */
  static readonly DEVICE_UNDERPOWERED = this.addMember({
    apiId: 'deviceUnderpowered',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.DEVICE_UNDERPOWERED.str',
    strNoEntity: 'alert-type-enum.DEVICE_UNDERPOWERED.strNoEntity',
    strCleared: 'alert-type-enum.DEVICE_UNDERPOWERED.strCleared',
    description: 'alert-type-enum.DEVICE_UNDERPOWERED.description',
    descriptionCleared: 'alert-type-enum.DEVICE_UNDERPOWERED.descriptionCleared',
    descriptionClearedUnexpected: 'alert-type-enum.DEVICE_UNDERPOWERED.descriptionClearedUnexpected',
    causes: 'alert-type-enum.DEVICE_UNDERPOWERED.causes',
    solutions: 'alert-type-enum.DEVICE_UNDERPOWERED.solutions',
    strTopologyProblem: 'alert-type-enum.DEVICE_UNDERPOWERED.strTopologyProblem',
    svgIconProblem: 'status_warning',
  });
  /**
   * Has no text for an unexpected restart, so both cases use `descriptionCleared`. It is also the
   * category of the two STACK_..._NOT_UPDATED types and has to stay above them.
   */
  static readonly DEVICE_NOT_UPDATED = this.addMember({
    apiId: 'deviceNotUpdated',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.DEVICE_NOT_UPDATED.str',
    strNoEntity: 'alert-type-enum.DEVICE_NOT_UPDATED.strNoEntity',
    strCleared: 'alert-type-enum.DEVICE_NOT_UPDATED.strCleared',
    description: 'alert-type-enum.DEVICE_NOT_UPDATED.description',
    descriptionCleared: 'alert-type-enum.DEVICE_NOT_UPDATED.descriptionCleared',
    causes: 'alert-type-enum.DEVICE_NOT_UPDATED.causes',
    solutions: 'alert-type-enum.DEVICE_NOT_UPDATED.solutions',
    strTopologyProblem: 'alert-type-enum.DEVICE_NOT_UPDATED.strTopologyProblem',
    svgIconProblem: 'status_warning',
  });
  /**
   * Concerns the site and not one device, so there is no `strNoEntity` and no mark in the
   * topology. `getStrActiveNoEntity` gives `str` here.
   */
  static readonly SITE_DOWN = this.addMember({
    apiId: 'siteDown',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.SITE_DOWN.str',
    strCleared: 'alert-type-enum.SITE_DOWN.strCleared',
    description: 'alert-type-enum.SITE_DOWN.description',
    descriptionCleared: 'alert-type-enum.SITE_DOWN.descriptionCleared',
    causes: 'alert-type-enum.SITE_DOWN.causes',
    solutions: 'alert-type-enum.SITE_DOWN.solutions',
  });
  /**
   * Serves as the category of the matching stack types further down, and so has to be declared
   * before them.
   */
  static readonly POE_PSE_FAULT = this.addMember({
    apiId: 'poePseFault',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.POE_PSE_FAULT.str',
    strNoEntity: 'alert-type-enum.POE_PSE_FAULT.strNoEntity',
    strCleared: 'alert-type-enum.POE_PSE_FAULT.strCleared',
    description: 'alert-type-enum.POE_PSE_FAULT.description',
    descriptionCleared: 'alert-type-enum.POE_PSE_FAULT.descriptionCleared',
    causes: 'alert-type-enum.POE_PSE_FAULT.causes',
    solutions: 'alert-type-enum.POE_PSE_FAULT.solutions',
    strTopologyProblem: 'alert-type-enum.POE_PSE_FAULT.strTopologyProblem',
    svgIconProblem: 'status_warning',
  });
  /**
   * The one topology problem with the icon 'controls_clear'. The other four use 'status_warning'.
   */
  static readonly POE_PSE_PORT_DENIED = this.addMember({
    apiId: 'poePsePortDenied',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.POE_PSE_PORT_DENIED.str',
    strNoEntity: 'alert-type-enum.POE_PSE_PORT_DENIED.strNoEntity',
    strCleared: 'alert-type-enum.POE_PSE_PORT_DENIED.strCleared',
    description: 'alert-type-enum.POE_PSE_PORT_DENIED.description',
    descriptionCleared: 'alert-type-enum.POE_PSE_PORT_DENIED.descriptionCleared',
    causes: 'alert-type-enum.POE_PSE_PORT_DENIED.causes',
    solutions: 'alert-type-enum.POE_PSE_PORT_DENIED.solutions',
    strTopologyProblem: 'alert-type-enum.POE_PSE_PORT_DENIED.strTopologyProblem',
    svgIconProblem: 'controls_clear',
  });
  /**
   * `this.DEVICE_DOWN` is read while the class is still being initialised. A category that is
   * declared further down would be undefined at this moment, and `getCategory` would keep
   * returning undefined. Like the other stack types, this one sets no `strTopologyProblem`, so
   * `getProblemAlertTypes` leaves it out and lists DEVICE_DOWN instead.
   */
  static readonly STACK_MEMBER_DOWN = this.addMember({
    apiId: 'stackMemberDown',
    view: AlertDetailsView.causesAndActions,
    category: this.DEVICE_DOWN,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBER_DOWN.str',
    strShort: 'alert-type-enum.STACK_MEMBER_DOWN.strShort',
    strNoEntity: 'alert-type-enum.STACK_MEMBER_DOWN.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBER_DOWN.strCleared',
    description: 'alert-type-enum.STACK_MEMBER_DOWN.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBER_DOWN.descriptionCleared',
    descriptionClearedUnexpected: 'alert-type-enum.STACK_MEMBER_DOWN.descriptionClearedUnexpected',
    causes: 'alert-type-enum.STACK_MEMBER_DOWN.causes',
    solutions: 'alert-type-enum.STACK_MEMBER_DOWN.solutions',
    additionalSolution: 'alert-type-enum.STACK_MEMBER_DOWN.additional-solution',
  });
  static readonly STACK_MEMBERS_DOWN = this.addMember({
    apiId: 'stackMembersDown',
    view: AlertDetailsView.causesAndActions,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBERS_DOWN.str',
    strNoEntity: 'alert-type-enum.STACK_MEMBERS_DOWN.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBERS_DOWN.strCleared',
    description: 'alert-type-enum.STACK_MEMBERS_DOWN.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBERS_DOWN.descriptionCleared',
    descriptionClearedUnexpected: 'alert-type-enum.STACK_MEMBERS_DOWN.descriptionClearedUnexpected',
    causes: 'alert-type-enum.STACK_MEMBERS_DOWN.causes',
    solutions: 'alert-type-enum.STACK_MEMBERS_DOWN.solutions',
    additionalSolution: 'alert-type-enum.STACK_MEMBERS_DOWN.additional-solution',
  });
  /**
   * Has no `descriptionClearedUnexpected`, so a cleared alert is described the same way whether or
   * not the restart was expected.
   */
  static readonly STACK_DOWN = this.addMember({
    apiId: 'stackDown',
    view: AlertDetailsView.causesAndActions,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_DOWN.str',
    strNoEntity: 'alert-type-enum.STACK_DOWN.strNoEntity',
    strCleared: 'alert-type-enum.STACK_DOWN.strCleared',
    description: 'alert-type-enum.STACK_DOWN.description',
    descriptionCleared: 'alert-type-enum.STACK_DOWN.descriptionCleared',
    causes: 'alert-type-enum.STACK_DOWN.causes',
    solutions: 'alert-type-enum.STACK_DOWN.solutions',
    additionalSolution: 'alert-type-enum.STACK_DOWN.additional-solution',
  });
  /**
   * Sets both stack flags. They are independent entries, and neither getter derives one from the
   * other, so a type about the stack as a whole has to state `isDeviceStacking` too, or the
   * formatter would leave out the stack name.
   */
  static readonly STACK_MISWIRED = this.addMember({
    apiId: 'stackMiswired',
    view: AlertDetailsView.causesAndActions,
    isDeviceStacking: true,
    isDeviceStackSpecific: true,
    str: 'alert-type-enum.STACK_MISWIRED.str',
    strNoEntity: 'alert-type-enum.STACK_MISWIRED.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MISWIRED.strCleared',
    description: 'alert-type-enum.STACK_MISWIRED.description',
    descriptionCleared: 'alert-type-enum.STACK_MISWIRED.descriptionCleared',
    causes: 'alert-type-enum.STACK_MISWIRED.causes',
    solutions: 'alert-type-enum.STACK_MISWIRED.solutions',
  });
  /**
   * The wire value differs from the name of the member, so search for
   * 'stackRedundancyTopologyMismatch' when following a reply. The type has no causes or solutions
   * although its view is `causesAndActions`, so `getCauses` and `getSolutions` give ''.
   */
  static readonly STACK_TOPOLOGY_MISMATCH = this.addMember({
    apiId: 'stackRedundancyTopologyMismatch',
    view: AlertDetailsView.causesAndActions,
    isDeviceStacking: true,
    isDeviceStackSpecific: true,
    hasAction: true,
    str: 'alert-type-enum.STACK_TOPOLOGY_MISMATCH.str',
    strNoEntity: 'alert-type-enum.STACK_TOPOLOGY_MISMATCH.strNoEntity',
    strCleared: 'alert-type-enum.STACK_TOPOLOGY_MISMATCH.strCleared',
    description: 'alert-type-enum.STACK_TOPOLOGY_MISMATCH.description',
    descriptionCleared: 'alert-type-enum.STACK_TOPOLOGY_MISMATCH.descriptionCleared',
  });
  /**
   * The singular and the plural type share the category POE_PSE_FAULT, so code that groups by
   * category treats one or several affected members alike.
   */
  static readonly STACK_MEMBER_POE_PSE_FAULT = this.addMember({
    apiId: 'stackMemberPoePseFault',
    view: AlertDetailsView.causesAndActions,
    category: this.POE_PSE_FAULT,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.str',
    strShort: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.strShort',
    strNoEntity: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.strCleared',
    description: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.causes',
    solutions: 'alert-type-enum.STACK_MEMBER_POE_PSE_FAULT.solutions',
  });
  /**
   * Without a `strShort`, so `getStrActiveShort` gives the full title, unlike for the singular
   * type above.
   */
  static readonly STACK_MEMBERS_POE_PSE_FAULT = this.addMember({
    apiId: 'stackMembersPoePseFault',
    view: AlertDetailsView.causesAndActions,
    category: this.POE_PSE_FAULT,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.str',
    strNoEntity: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.strCleared',
    description: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.causes',
    solutions: 'alert-type-enum.STACK_MEMBERS_POE_PSE_FAULT.solutions',
  });
  static readonly STACK_MEMBER_POE_PSE_PORT_DENIED = this.addMember({
    apiId: 'stackMemberPoePsePortDenied',
    view: AlertDetailsView.causesAndActions,
    category: this.POE_PSE_PORT_DENIED,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.str',
    strShort: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.strShort',
    strNoEntity: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.strCleared',
    description: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.causes',
    solutions: 'alert-type-enum.STACK_MEMBER_POE_PSE_PORT_DENIED.solutions',
  });
  /**
   * As with the PoE fault, only the singular type has a `strShort`. This one shows its full title
   * in short places too.
   */
  static readonly STACK_MEMBERS_POE_PSE_PORT_DENIED = this.addMember({
    apiId: 'stackMembersPoePsePortDenied',
    view: AlertDetailsView.causesAndActions,
    category: this.POE_PSE_PORT_DENIED,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.str',
    strNoEntity: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.strCleared',
    description: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.causes',
    solutions: 'alert-type-enum.STACK_MEMBERS_POE_PSE_PORT_DENIED.solutions',
  });
  static readonly STACK_MEMBER_NOT_UPDATED = this.addMember({
    apiId: 'stackMemberNotUpdated',
    view: AlertDetailsView.causesAndActions,
    category: this.DEVICE_NOT_UPDATED,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.str',
    strShort: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.strShort',
    strNoEntity: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.strCleared',
    description: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.causes',
    solutions: 'alert-type-enum.STACK_MEMBER_NOT_UPDATED.solutions',
  });
  /**
   * Has a `strShort` of its own, unlike the plural PoE types, so the fallback to `str` is not
   * used.
   */
  static readonly STACK_MEMBERS_NOT_UPDATED = this.addMember({
    apiId: 'stackMembersNotUpdated',
    view: AlertDetailsView.causesAndActions,
    category: this.DEVICE_NOT_UPDATED,
    isDeviceStacking: true,
    str: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.str',
    strShort: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.strShort',
    strNoEntity: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.strNoEntity',
    strCleared: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.strCleared',
    description: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.description',
    descriptionCleared: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.descriptionCleared',
    causes: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.causes',
    solutions: 'alert-type-enum.STACK_MEMBERS_NOT_UPDATED.solutions',
  });
  /**
   * Lists causes but no solutions, so `getSolutions` gives ''.
   */
  static readonly WATCHLIST_ENTITY_DOWN = this.addMember({
    apiId: 'watchlistEntityDown',
    view: AlertDetailsView.causesAndActions,
    str: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.str',
    strNoEntity: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.strNoEntity',
    strCleared: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.strCleared',
    description: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.description',
    descriptionCleared: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.descriptionCleared',
    causes: 'alert-type-enum.WATCHLIST_ENTITY_DOWN.causes',
  });
  /**
   * The only type without a view and the only one with `descriptionExtended`. It has no texts for
   * the cleared state, so its cleared title and description are empty.
   */
  static readonly MSP_TAKEOVER_REQUEST = this.addMember({
    apiId: 'mspTakeoverRequest',
    hasAction: true,
    str: 'alert-type-enum.MSP_TAKEOVER_REQUEST.str',
    description: 'alert-type-enum.MSP_TAKEOVER_REQUEST.description',
    descriptionExtended: 'alert-type-enum.MSP_TAKEOVER_REQUEST.descriptionExtended',
  });

  /** The types that the topology marks on a device. */
  static getProblemAlertTypes(): AlertType[] {
    // The key doubles as the filter: a member without `strTopologyProblem` gives undefined and
    // drops out. The result keeps the order of declaration and is a new array, so changing it does
    // not touch `members`.
    return this.members.filter((type) => type.getStrTopologyProblem());
  }

  /**
   * An unset flag counts as false, so the members state it only when it is true.
   */
  isDeviceStacking(): boolean {
    return this.memberItem.isDeviceStacking ?? false;
  }

  isDeviceStackSpecific(): boolean {
    return this.memberItem.isDeviceStackSpecific ?? false;
  }

  getView(): AlertDetailsView | undefined {
    return this.memberItem.view;
  }

  /**
   * Undefined for a type that names no category, which includes the plain device types. A caller
   * that wants the type for a single device has to fall back to the type itself.
   */
  getCategory(): AlertType | undefined {
    return this.memberItem.category;
  }

  getStrActive(): string {
    return this.getStr();
  }

  /**
   * Since `??` is used, only a missing `strShort` leads to the full title. An empty string would
   * be kept and shown as an empty title.
   */
  getStrActiveShort(): string {
    return this.memberItem.strShort ?? this.getStr();
  }

  getStrActiveNoEntity(): string {
    return this.memberItem.strNoEntity ?? this.getStr();
  }

  /**
   * The '' for a missing key is safe to pass on to a translation that checks for an empty key
   * first, as `translate` of the formatter does.
   */
  getStrCleared(): string {
    return this.memberItem.strCleared ?? '';
  }

  /**
   * Returns undefined and not '', unlike the getters for cleared titles, causes and solutions.
   */
  getStrTopologyProblem(): string | undefined {
    return this.memberItem.strTopologyProblem;
  }

  getSvgIconProblem(): SvgIconName | undefined {
    return this.memberItem.svgIconProblem;
  }

  getDescriptionActive(): string {
    return this.getDescription();
  }

  /**
   * Picks the cleared description by the way the device came back. For DEVICE_DOWN, true gives
   * `descriptionClearedUnexpected` and false gives `descriptionCleared`.
   */
  getDescriptionCleared(afterUnexpectedRestart: boolean): string {
    const { descriptionCleared = '', descriptionClearedUnexpected } = this.memberItem;
    // The `||` covers two cases at once: the restart was expected, or it was unexpected but the
    // type has no text for it. DEVICE_NOT_UPDATED with true reaches `descriptionCleared` this way,
    // and NEW_APP_AVAILABLE ends at the default ''.
    return (afterUnexpectedRestart && descriptionClearedUnexpected) || descriptionCleared;
  }

  /**
   * The formatter takes '' as the sign that there are no paragraphs and returns an empty list
   * without a lookup.
   */
  getDescriptionExtended(): string {
    return this.memberItem.descriptionExtended ?? '';
  }

  /**
   * The key leads to a list of texts, so it needs a lookup that can handle a list. An empty key
   * means that the type has no causes to show.
   */
  getCauses(): string {
    return this.memberItem.causes ?? '';
  }

  getSolutions(): string {
    return this.memberItem.solutions ?? '';
  }

  /**
   * Set for few types, such as DEVICE_DOWN and STACK_DOWN. The keys end in 'additional-solution'
   * and not in the name of the field, which matters when searching the translations.
   */
  getAdditionalSolution(): string {
    return this.memberItem.additionalSolution ?? '';
  }
}
