/*
 * Presents the sign-in settings of a port on a form that the parent owns and passes in. It saves
 * nothing: edits go straight into that form, and the parent reacts to them. Because forms aren't
 * signals, the form's events are turned into one, which the derived values read in order to be
 * computed again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { switchMap } from 'rxjs';
import { type Device } from '@common/devices/device';
import { RadiusServer } from '@common/networks/radius-server';
import { PortAuthenticationType } from '@common/ports/port-authentication-type';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NetworkValidators } from '@common/validation/network-validators';
import { radioItemsOf } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { type PortForm } from './port-form';

/**
 * The settings for 802.1X: whether clients must sign in to use a port, and the RADIUS server. Shows only what the
 * device supports.
 */
@Component({
  selector: 'app-port-access-control',
  imports: [SharedModule],
  host: { class: 'rows' },
  templateUrl: './port-access-control-component.html',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class PortAccessControlComponent {
  readonly device = input.required<Device>();
  readonly portForm = input.required<PortForm>();
  readonly isAdministrator = input.required<boolean>();

  private readonly capabilities = inject(CapabilitiesService);
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  /**
   * The event itself is never looked at; reading this signal only registers the dependency. If the
   * parent passes another form, switchMap drops the events of the old one.
   */
  private readonly formEvents = toSignal(toObservable(this.portForm).pipe(switchMap(({ events }) => events)));

  protected readonly PortAuthenticationType = PortAuthenticationType;
  protected readonly RADIUS_SERVER_HOST_MAX_LENGTH = RadiusServer.RADIUS_SERVER_HOST_MAX_LENGTH;
  protected readonly RADIUS_SHARED_SECRET_MAX_LENGTH = RadiusServer.RADIUS_SHARED_SECRET_MAX_LENGTH;

  protected readonly portAuthenticationTypeItems = radioItemsOf(
    PortAuthenticationType.members,
    'port-authentication-type-',
  );
  /**
   * The call to formEvents must stay, or the values would be cached until a different form is
   * passed. getRawValue also includes disabled controls, so hidden settings can still be read.
   */
  private readonly settings = computed(() => {
    this.formEvents();
    return this.portForm().getRawValue();
  });
  protected readonly accessControl = computed(() => this.settings().accessControl);
  protected readonly portAuthenticationType = computed(() =>
    PortAuthenticationType.fromId(this.settings().portAuthenticationType),
  );

  /**
   * Returns a translation key, not the text.
   */
  protected getServerHostLabelText(): string {
    return this.capabilities.isRadiusServerByHostnameSupported
      ? 'port-details.access-control.radius-server'
      : 'port-details.access-control.radius-server-ip';
  }

  /**
   * Reading formEvents makes the message follow the validity of the control. The host check also
   * needs to know whether host names are allowed; the shared secret is judged by its errors alone.
   */
  protected getRadiusFormErrorStr(name: 'primaryRadiusServerHost' | 'primaryRadiusSharedSecret'): string {
    this.formEvents();
    const control = this.portForm().controls.radius.controls[name];
    return name === 'primaryRadiusServerHost'
      ? NetworkValidators.getRadiusHostErrorStr(control, this.capabilities.isRadiusServerByHostnameSupported)
      : NetworkValidators.getRadiusSharedSecretErrorStr(control.errors);
  }

  /**
   * The path is relative to the route of the page that contains this component.
   */
  protected goToSwitchRadiusPage(): void {
    void this.navController.navigateForward(['authentication-servers'], {
      relativeTo: this.route,
      state: { showNetworkAccessAttributes: false },
    });
  }
}
