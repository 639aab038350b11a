/*
 * Builds Ethernet ports and trunk ports from their data and works out the texts that the data
 * lacks. For an Ethernet port, the label comes first, since the default name is made from it; a
 * trunk needs just its number.
 */
import { type DeviceModel } from '@common/devices/device-model';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { EthernetPort, type EthernetPortData } from './ethernet-port';
import { TrunkPort, type TrunkPortData } from './trunk-port';

const TEXTS = 'device-details.ethernet-ports';

/** Makes the ports of devices, with their labels and default names in the app's language. */
export class PortFactoryService {
  /** A translation key, or the port's number as text. */
  static getPortLabel(model: DeviceModel, portNumber: number, isWireless: boolean): string {
    // A model with printed labels uses them. If it has none for this port, the number stands in,
    // so port 3 gets "3".
    if (model.getMemberItem().labels) {
      return model.getPrintedPortLabel(portNumber)?.text ?? String(portNumber);
    }
    return isWireless ? `${TEXTS}.port-labels.enet` : String(portNumber);
  }

  static defaultPortName(label: string): string {
    const translation = TranslateSingleton.getInstance();
    // The label can itself be a translation key, as for wireless devices, so it is translated
    // before it goes into the name.
    return translation.translate(`${TEXTS}.default-name`, { portNb: translation.translate(label) });
  }

  static defaultTrunkPortName(trunkNumber: number): string {
    return TranslateSingleton.getInstance().translate(`${TEXTS}.default-name-trunk`, { portNb: trunkNumber });
  }

  static createPort(data: EthernetPortData, deviceModel: DeviceModel, isWireless: boolean): EthernetPort {
    const portLabel = this.getPortLabel(deviceModel, data.portNumber, isWireless);
    return new EthernetPort(data, { deviceModel, portLabel, defaultName: this.defaultPortName(portLabel) });
  }

  static createTrunkPort(data: TrunkPortData): TrunkPort {
    return new TrunkPort(data, this.defaultTrunkPortName(data.trunkNumber));
  }
}
