/*
 * Defines the page sequence for setting up a new site and holds the data collected on the way. The
 * steps are registered with the inherited navigator, which moves between them and skips permission
 * pages that aren't needed. Meanwhile an entry in the global cache marks the setup as under way:
 * it is set at the SITE step and removed at the READY step, on cancelling and when the service is
 * destroyed.
 */
import { inject, Injectable, type OnDestroy } from '@angular/core';
import { INIT_SETUP, InitialSetup } from '@common/onboarding/initial-setup';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { PermissionStep } from '@common/onboarding/permission-step';
import { type WizardStep } from '@common/onboarding/wizard-navigator-base';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { GlobalCache } from '@common/session/global-cache';
import { sitePath } from '@common/session/site-path';
import { StepBaseService } from './step-base-service';

/** The steps that set up a new site. Each page replaces the previous one. */
@Injectable()
export class InitialSetupStepService extends StepBaseService<InitialSetup> implements OnDestroy {
  readonly currentWorkFlowType = WorkFlowType.InitialSetup;
  /**
   * clearCache puts a new object here, so read this property afresh instead of keeping a reference
   * to the object.
   */
  cacheData = new InitialSetup();

  private readonly globalCache = inject(GlobalCache);

  /**
   * Removes the mark also when the flow is left neither through cancel nor through the READY step.
   */
  ngOnDestroy(): void {
    this.setInProgress(false);
  }

  override setCurrentStep(id: string): void {
    // On the steps between these two, such as TOPOLOGY, the mark keeps the value it had.
    if (id === InitialSetupStep.SITE || id === InitialSetupStep.READY) {
      this.setInProgress(id === InitialSetupStep.SITE);
    }
    super.setCurrentStep(id);
  }

  override cancel(): void {
    this.setInProgress(false);
    // The wish for a search is kept in BleService, not in cacheData, so it has to be withdrawn
    // separately.
    this.bluetoothService.isAutomaticSearchRequested = false;
    void this.routeTo('/site-list', 'root');
  }

  protected clearCache(): void {
    this.cacheData = new InitialSetup();
  }

  protected initSteps(): void {
    const steps: WizardStep[] = [
      { step: InitialSetupStep.SITE, routePath: '', icon: 'kob-site-groups', text: 'initial-setup-steps.site' },
      {
        step: InitialSetupStep.TOPOLOGY,
        routePath: '/topology',
        icon: 'kob-device-ap-switch',
        text: 'initial-setup-steps.topology',
        helpRoutePath: '/help/help-topology',
      },
      {
        step: InitialSetupStep.INTERNET_CONNECTION,
        routePath: '/connectivity',
        icon: 'kob-wan',
        text: 'initial-setup-steps.internet-connection',
        helpRoutePath: '/help/help-getting-ready',
      },
      { step: InitialSetupStep.PLUG_IN, routePath: '/device/plug-in', text: 'initial-setup-steps.device' },
      { step: InitialSetupStep.STAND_BY, routePath: '/device/stand-by', text: 'initial-setup-steps.device' },
      {
        step: InitialSetupStep.ADD_DEVICE,
        routePath: '/device/add',
        text: 'initial-setup-steps.device',
        helpRoutePath: '/help/help-add-devices-camera',
      },
      {
        step: PermissionStep.ENABLE_LOCATION,
        routePath: '/device/enable-location',
        helpRoutePath: '/help/help-bluetooth',
      },
      {
        step: PermissionStep.ENABLE_BLUETOOTH,
        routePath: '/device/enable-bluetooth',
        text: 'initial-setup-steps.device',
        helpRoutePath: '/help/help-bluetooth',
      },
      {
        step: InitialSetupStep.NETWORK,
        routePath: '/create-network',
        icon: 'kob-network',
        text: 'initial-setup-steps.network',
        helpRoutePath: '/help/help-create-network',
      },
      {
        step: InitialSetupStep.LOCATION,
        routePath: '/network-location',
        icon: 'kob-location',
        text: 'initial-setup-steps.location',
        helpRoutePath: '/help/help-location',
      },
      {
        step: InitialSetupStep.READY,
        routePath: '/network-created',
        icon: 'kob-checkmark',
        text: 'initial-setup-steps.ready',
      },
    ];
    // The paths above are relative: an empty one becomes /new-site, and /topology becomes
    // /new-site/topology.
    for (const step of steps) {
      this.addStep({
        ...step,
        routePath: `/new-site${step.routePath}`,
        routeNavigationExtras: { replaceUrl: true },
      });
    }
    // Taken out of the service because `this` inside the getter below is the step object.
    const { selectedSiteService } = this;
    this.addStep({
      step: InitialSetupStep.HOME,
      // A getter, so the selected site is looked up when the path is read and not when the steps
      // are registered. Copying this object with a spread, as the loop above does, would fix the
      // path too early.
      get routePath() {
        return `${sitePath(selectedSiteService.getSelectedId() ?? '')}/home`;
      },
    });
  }

  private setInProgress(inProgress: boolean): void {
    // Ending the setup stores null rather than an object with inProgress set to false.
    this.globalCache.set(INIT_SETUP, inProgress ? { inProgress } : null);
  }
}
