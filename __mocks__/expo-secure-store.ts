// A keychain in memory, as strict as the strictest phone.
const entries = new Map<string, string>();

const check = (key: string) => {
  if (!/^[\w.-]+$/.test(key)) throw new Error(`The keychain refuses the key "${key}"`);
};

/** A write takes longer than a read, which would overtake it if nobody kept the order. */
const write = async (change: () => void) => {
  for (let turn = 0; turn < 5; turn += 1) await undefined;
  change();
};

export const getItemAsync = jest.fn(async (key: string) => {
  check(key);
  return entries.get(key) ?? null;
});

export const setItemAsync = jest.fn(async (key: string, value: string) => {
  check(key);
  if (typeof value !== 'string' || value.length > 2048) throw new Error('The keychain refuses the value');
  await write(() => entries.set(key, value));
});

export const deleteItemAsync = jest.fn(async (key: string) => {
  check(key);
  await write(() => entries.delete(key));
});

/** For tests: everything in the keychain. */
export const keychain = entries;
