export interface ServiceTagData {
  tag: string;
  port: number;
}

/** A name and a port with which a shared service announces itself. */
export class ServiceTag {
  constructor(
    private readonly tag: string,
    private readonly port: number,
  ) {}

  getTag(): string {
    return this.tag;
  }

  getPort(): number {
    return this.port;
  }

  prepareData(): ServiceTagData {
    return { tag: this.tag, port: this.port };
  }
}
