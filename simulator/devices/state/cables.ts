export interface PortRef {
  deviceId: string;
  portNumber: number;
}

/** A cable between two ports. Without a far end it leaves the site: for a modem, or for a switch of somebody else. */
export interface Cable {
  near: PortRef;
  far?: PortRef;
}

const isSame = (a: PortRef, b?: PortRef) => a.deviceId === b?.deviceId && a.portNumber === b.portNumber;

/** What is plugged in where. Clients know their port themselves. */
export class Cables {
  all: Cable[] = [];

  /** The cable in a port, seen from there. */
  at(port: PortRef): Cable | undefined {
    const cable = this.all.find(({ near, far }) => isSame(port, near) || isSame(port, far));
    return cable && isSame(port, cable.far) ? { near: port, far: cable.near } : cable;
  }

  /** The cables of a device, seen from there. One with both ends in the device counts once. */
  of(deviceId: string): Cable[] {
    return this.all.flatMap(({ near, far }): Cable[] => {
      if (near.deviceId === deviceId) return [{ near, far }];
      return far?.deviceId === deviceId ? [{ near: far, far: near }] : [];
    });
  }

  /** Plugs in a cable. What was in these ports before is pulled out. */
  plug(near: PortRef, far?: PortRef): void {
    for (const port of far ? [near, far] : [near]) this.pull(port);
    this.all.push({ near, far });
  }

  pull(port: PortRef): void {
    this.all = this.all.filter(({ near, far }) => !isSame(port, near) && !isSame(port, far));
  }

  /** The device goes on working for somebody else: what hangs on it leads out of the site now. */
  leave(deviceId: string): void {
    const neighbours = this.of(deviceId).flatMap(({ far }) => (far && far.deviceId !== deviceId ? [far] : []));
    this.all = this.all.filter(({ near, far }) => near.deviceId !== deviceId && far?.deviceId !== deviceId);
    for (const neighbour of neighbours) this.plug(neighbour);
  }

  /** Moves the cables of a device to another one: into the same ports or, where it lacks one, into free ones. */
  move(fromId: string, toId: string, portNumbers: number[]): void {
    const cables = this.of(fromId);
    const free = portNumbers.filter((portNumber) => !cables.some(({ near }) => near.portNumber === portNumber));
    for (const { near, far } of cables) {
      this.pull(near);
      const portNumber = portNumbers.includes(near.portNumber) ? near.portNumber : free.pop();
      if (portNumber !== undefined) this.plug({ deviceId: toId, portNumber }, far);
      else if (far) this.plug(far);
    }
  }
}
