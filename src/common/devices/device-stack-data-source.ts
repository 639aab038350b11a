import { Injectable } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';
import { DeviceStack } from './device-stack';
import { DeviceStackContainer } from './device-stack-container';
import { type DeviceStackMemberEntry } from './device-stack-member-entry';
import { answeredAs, RestDataSource, SILENTLY, type WriteOptions } from '@common/session/rest-data-source';
import { type ApiDeviceStackAction } from '@common/vocabulary/api-enums';

/** The stacks of the selected site. */
@Injectable({ providedIn: 'root' })
export class DeviceStackDataSource extends RestDataSource<DeviceStackContainer> {
  protected readonly resourcePath = 'deviceStacks';
  protected readonly objectType = DeviceStackContainer;
  protected override readonly together = [
    // Each role is held by one of them.
    ['deviceStackMembers'],
    ['customMappingUntaggedWiredNetworkId', 'customMappingTaggedWiredNetworkIds'],
  ];

  override update(stack: DeviceStack, options?: WriteOptions): Observable<DeviceStack> {
    return super.update(stack, options).pipe(answeredAs(DeviceStack));
  }

  createStack(members: DeviceStackMemberEntry[]): Observable<DeviceStack> {
    return this.create(members.map((member) => member.prepareData())).pipe(answeredAs(DeviceStack));
  }

  addMembers(stackId: string, members: DeviceStackMemberEntry[]): Observable<DeviceStack> {
    return this.executeStackAction(stackId, 'addMember', { members: members.map((member) => member.prepareData()) });
  }

  deleteMember(stackId: string, deviceId: string): Observable<DeviceStack> {
    const findOutcome = () =>
      this.getOnce(SILENTLY).pipe(
        map((stacks) => stacks.findStack(stackId)),
        filter((stack) => !!stack && !stack.memberList.some((member) => member.deviceId === deviceId)),
      );
    const options = { subPath: encodeURIComponent(stackId), findOutcome };
    return this.delete({ id: deviceId }, options).pipe(answeredAs(DeviceStack));
  }

  rebootStack(stackId: string): Observable<DeviceStack> {
    const findOutcome = () =>
      this.getOnce(SILENTLY).pipe(
        map((stacks) => stacks.findStack(stackId)),
        filter((stack) => !!stack?.isRestarting()),
      );
    return this.executeAction({ id: stackId }, { action: 'rebootAll', findOutcome }).pipe(answeredAs(DeviceStack));
  }

  resetTrunkPort(stackId: string, trunkNumber: number): Observable<DeviceStack> {
    const findOutcome = () =>
      this.getOnce(SILENTLY).pipe(
        map((stacks) => stacks.findStack(stackId)),
        filter((stack) => !!stack && !stack.isTrunkPortUsed(trunkNumber)),
      );
    return this.executeStackAction(stackId, 'resetTrunkPort', { trunkNumber }, findOutcome);
  }

  /** Nobody waits for the answer; a failure is told as always. */
  switchToLocallyManaged(stackId: string): void {
    this.delete({ id: stackId }, { action: 'switch-to-locally-managed' }).subscribe({ error: () => {} });
  }

  private executeStackAction(
    stackId: string,
    action: ApiDeviceStackAction,
    body: object,
    findOutcome?: WriteOptions['findOutcome'],
  ): Observable<DeviceStack> {
    const options = { subPath: encodeURIComponent(stackId), action, findOutcome };
    return this.executeAction(body, options).pipe(answeredAs(DeviceStack));
  }

  protected override findRecord(stacks: DeviceStackContainer, id: string): DeviceStack | undefined {
    return stacks.findStack(id);
  }
}
