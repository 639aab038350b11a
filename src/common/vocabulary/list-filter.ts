/** A filter that the user can choose on a list page, with its name. */
export class ListFilter<Item> {
  constructor(
    readonly filterFn: (item: Item) => unknown,
    /** Translation key or plain text. */
    readonly label: string,
  ) {}

  static valueEqual<Item, Key extends keyof Item>(key: Key, value: Item[Key]): (item: Item) => boolean {
    return (item) => item[key] === value;
  }

  static valueTrue<Item>(key: keyof Item): (item: Item) => boolean {
    return (item) => !!item[key];
  }

  applyFilter(list: readonly Item[]): Item[] {
    return list.filter((item) => this.filterFn(item));
  }
}
