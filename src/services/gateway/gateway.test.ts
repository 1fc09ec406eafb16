import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { setToken } from '../identity/tokens';
import type { Reply } from './failure';
import { at, gateway, list, record, withNumbers, withTexts } from './gateway';

const address = at('user', '/things');

beforeEach(() => {
  startStore(signedIn);
  setToken('the-token');
  servers.calls = [];
});

test('a value cannot change the address that it is put into', () => {
  expect(at('user', '/a/{0}?b={1}', 'x/y?', 'a+b&c@d')).toBe('user/1.0/a/x%2Fy%3F?b=a%2Bb%26c@d');
  expect(() => at('user', '/a/{0}/b', '..')).toThrow();
});

test('a change goes as JSON, once, and its failure does not hold the token', async () => {
  servers.gateway = () => undefined;
  const failure = await gateway.post(address, { amount: 5 }).catch(error => error);

  expect(servers.calls.map(({ body }) => body)).toEqual(['{"amount":5}']);
  expect(failure.code).toBe('ECONNABORTED');
  expect(JSON.stringify(failure)).not.toContain('the-token');
});

type Thing = { id?: number; name?: string };

test('an odd row is left out of a list', async () => {
  const sound = { id: 0, name: '' };
  servers.gateway = () => [200, [null, 'text', [], { id: 1 }, { id: 1, name: null }, sound]];
  expect(await list<Thing>(gateway.get(address), 'id', 'name')).toEqual([sound]);
});

test('ids are texts and counts are numbers, and what is missing stays so', () => {
  const read = { id: 7 as string | number, name: '07', left: '2' as string | number, none: null, odd: '' };
  expect(withNumbers(withTexts(read, 'id', 'name', 'none'), 'left', 'none', 'odd')).toEqual({
    ...read,
    id: '7',
    left: 2,
  });
});

test.each<[string, (call: Promise<Reply>) => unknown, number, unknown]>([
  ['nothing for a record', record, 200, ''],
  ['null for a record', record, 200, null],
  ['a list for a record', record, 200, []],
  ['another record', (call: Promise<Reply>) => record<Thing>(call, 'id', 'name'), 200, { id: null, up: 1 }],
  ['a record for a list', list, 200, {}],
  ['a web page for any call', (call: unknown) => call, 200, '<!DOCTYPE html><p>Sign in to the hotel'],
  ['another status than the one named', record, 201, {}],
])('this is a failure: %s', async (_, read, status, body) => {
  servers.gateway = () => [status, body];
  await expect(read(gateway.get(address, { status: 200 }))).rejects.toMatchObject({ response: { status } });
});
