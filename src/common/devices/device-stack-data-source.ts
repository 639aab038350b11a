import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { DeviceStack } from './device-stack';
import { DeviceStackContainer } from './device-stack-container';
import { type DeviceStackMemberEntry } from './device-stack-member-entry';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type ApiDeviceStackAction } from '@common/vocabulary/api-enums';

/** The stacks of the selected site. */
@Injectable({ providedIn: 'root' })
export class DeviceStackDataSource extends RestDataSource<DeviceStackContainer> {
  protected readonly resourcePath = 'deviceStacks';
  protected readonly objectType = DeviceStackContainer;

  /** Writes the whole stack. */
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
    return this.delete({ id: deviceId }, { subPath: encodeURIComponent(stackId) }).pipe(answeredAs(DeviceStack));
  }

  rebootStack(stackId: string): Observable<DeviceStack> {
    return this.executeAction({ id: stackId }, { action: 'rebootAll' }).pipe(answeredAs(DeviceStack));
  }

  resetTrunkPort(stackId: string, trunkNumber: number): Observable<DeviceStack> {
    return this.executeStackAction(stackId, 'resetTrunkPort', { trunkNumber });
  }

  /** Nobody waits for the answer; a failure is told as always. */
  switchToLocallyManaged(stackId: string): void {
    this.delete({ id: stackId }, { action: 'switch-to-locally-managed' }).subscribe({ error: () => {} });
  }

  private executeStackAction(stackId: string, action: ApiDeviceStackAction, body: object): Observable<DeviceStack> {
    return this.executeAction(body, { subPath: encodeURIComponent(stackId), action }).pipe(answeredAs(DeviceStack));
  }
}
