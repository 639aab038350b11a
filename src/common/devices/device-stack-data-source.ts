/*
 * Reads and changes device stacks through the general REST data source. The commands send their
 * request and hand the answer on as a DeviceStack, apart from the deletions. Commands whose effect
 * can be recognised also pass a findOutcome function, which reads the stacks again and looks for
 * one that shows the effect.
 */
import { Injectable } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';
import { DeviceStack } from './device-stack';
import { DeviceStackContainer } from './device-stack-container';
import { type DeviceStackMemberEntry } from './device-stack-member-entry';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type ApiDeviceStackAction } from '@common/vocabulary/api-enums';
import { isTruthy } from '@common/vocabulary/is-truthy';

/** The stacks of the selected site. */
@Injectable({ providedIn: 'root' })
export class DeviceStackDataSource extends RestDataSource<DeviceStackContainer> {
  protected readonly resourcePath = 'deviceStacks';
  protected readonly objectType = DeviceStackContainer;
  protected override readonly together = [
    // Written as a whole, since each role must have exactly one member.
    ['deviceStackMembers'],
    ['customMappingUntaggedWiredNetworkId', 'customMappingTaggedWiredNetworkIds'],
  ];

  /**
   * The general update is narrowed here, so callers get a DeviceStack as the answer.
   */
  override update(stack: DeviceStack, options?: WriteOptions): Observable<DeviceStack> {
    return super.update(stack, options).pipe(answeredAs(DeviceStack));
  }

  /**
   * The id of the new stack isn't known before the answer, so the outcome is recognised by its
   * members: a stack that contains all the requested MAC addresses counts as the new one.
   */
  createStack(members: DeviceStackMemberEntry[]): Observable<DeviceStack> {
    const findOutcome = this.findStack((stack) => hasAll(stack, members));
    const body = members.map((member) => member.prepareData());
    return this.create(body, { findOutcome }).pipe(answeredAs(DeviceStack));
  }

  /**
   * Here the stack is known, so both its id and the added members have to match. Members it had
   * before don't matter.
   */
  addMembers(stackId: string, members: DeviceStackMemberEntry[]): Observable<DeviceStack> {
    const findOutcome = this.findStack((stack) => stack.id === stackId && hasAll(stack, members));
    const body = { members: members.map((member) => member.prepareData()) };
    return this.executeStackAction(stackId, 'addMember', body, findOutcome);
  }

  /**
   * The record to delete is the member's device; the stack goes into the path and is encoded for
   * that.
   */
  deleteMember(stackId: string, deviceId: string): Observable<unknown> {
    return this.delete({ id: deviceId }, { subPath: encodeURIComponent(stackId) });
  }

  /**
   * Counts as done once the stack is seen restarting.
   */
  rebootStack(stackId: string): Observable<DeviceStack> {
    const findOutcome = this.findStack((stack) => stack.id === stackId && stack.isRestarting());
    return this.executeAction({ id: stackId }, { action: 'rebootAll', findOutcome }).pipe(answeredAs(DeviceStack));
  }

  /**
   * Counts as done once no member of the stack uses this trunk any more.
   */
  resetTrunkPort(stackId: string, trunkNumber: number): Observable<DeviceStack> {
    const findOutcome = this.findStack((stack) => stack.id === stackId && !stack.isTrunkPortUsed(trunkNumber));
    return this.executeStackAction(stackId, 'resetTrunkPort', { trunkNumber }, findOutcome);
  }

  /** Removes the stack and its members from the cloud: from then on they are managed on their own page. */
  switchToLocallyManaged(stackId: string): Observable<unknown> {
    return this.delete({ id: stackId }, { action: 'switch-to-locally-managed' });
  }

  private executeStackAction(
    stackId: string,
    action: ApiDeviceStackAction,
    body: object,
    findOutcome: WriteOptions['findOutcome'],
  ): Observable<DeviceStack> {
    const options = { subPath: encodeURIComponent(stackId), action, findOutcome };
    return this.executeAction(body, options).pipe(answeredAs(DeviceStack));
  }

  /** For a lost answer: reads the stacks to see whether the command has taken place. */
  private findStack(hasTakenPlace: (stack: DeviceStack) => boolean): () => Observable<DeviceStack> {
    // Taken when the command is issued, not when the check runs, so the check still reads the
    // right site if the user selects another one meanwhile.
    const siteId = this.selectedSiteId;
    // If no stack matches, the filter drops the undefined result and nothing is emitted, so a
    // missing effect isn't mistaken for success.
    return () =>
      this.readNow({ siteId }).pipe(
        map(({ deviceStackList }) => deviceStackList.find(hasTakenPlace)),
        filter(isTruthy),
      );
  }

  protected override findRecord(stacks: DeviceStackContainer, id: string): DeviceStack | undefined {
    return stacks.findStack(id);
  }
}

/**
 * Order and additional members play no part; each requested address just has to occur in the
 * stack.
 */
const hasAll = ({ memberList }: DeviceStack, members: DeviceStackMemberEntry[]): boolean =>
  members.every(({ macAddress }) => memberList.some(({ device }) => device.macAddress.compareTo(macAddress) === 0));
