export const add = (quantities: number[]) => quantities.reduce((sum, quantity) => sum + quantity, 0);

/** The groups by their keys, in the order in which they first occur. */
export const groupBy = <Item>(items: Item[], keyOf: (item: Item) => string) => {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return [...groups];
};
