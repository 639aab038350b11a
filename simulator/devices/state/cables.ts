export interface PortRef {
  deviceId: string;
  portNumber: number;
}

/** A cable between two ports. Without `far`, it leads to a modem or switch outside the site. */
export interface Cable {
  near: PortRef;
  far?: PortRef;
}

const isSame = (a: PortRef, b?: PortRef) => a.deviceId === b?.deviceId && a.portNumber === b.portNumber;

/** The cables between devices. The ports of clients are stored with the clients. */
export class Cables {
  all: Cable[] = [];

  /** The cable at a port, with that port as `near`. */
  at(port: PortRef): Cable | undefined {
    const cable = this.all.find(({ near, far }) => isSame(port, near) || isSame(port, far));
    return cable && isSame(port, cable.far) ? { near: port, far: cable.near } : cable;
  }

  /** The cables of a device, with its own port as `near`. A cable between two ports of the device is returned once. */
  of(deviceId: string): Cable[] {
    return this.all.flatMap(({ near, far }): Cable[] => {
      if (near.deviceId === deviceId) return [{ near, far }];
      return far?.deviceId === deviceId ? [{ near: far, far: near }] : [];
    });
  }

  /** Plugs in a cable. Cables that were in these ports are removed. */
  plug(near: PortRef, far?: PortRef): void {
    for (const port of far ? [near, far] : [near]) this.pull(port);
    this.all.push({ near, far });
  }

  pull(port: PortRef): void {
    this.all = this.all.filter(({ near, far }) => !isSame(port, near) && !isSame(port, far));
  }

  /** Removes a device from the site. The devices connected to it keep their cables, which now lead out of the site. */
  leave(deviceId: string): void {
    const neighbours = this.of(deviceId).flatMap(({ far }) => (far && far.deviceId !== deviceId ? [far] : []));
    this.all = this.all.filter(({ near, far }) => near.deviceId !== deviceId && far?.deviceId !== deviceId);
    for (const neighbour of neighbours) this.plug(neighbour);
  }

  /**
   * Moves the cables of a device to another one. Cables keep their port number if the new device has that port, and
   * otherwise go into a free one.
   */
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
