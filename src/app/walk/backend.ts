import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { runInThisContext } from 'node:vm';

/** The test's own `fetch` is the phone's, which reaches nothing from here. */
export const nodeFetch: typeof fetch = runInThisContext('fetch');

type Received = { method: string; path: string; status?: number; refusal?: string };

const START = "require('./local-backend/backend').startBackend().then(({ url }) => console.log(url))";

/** The local backend in a process of its own, out of reach of the stand-ins. */
export const startBackend = async () => {
  const child = spawn(process.execPath, ['-r', 'tsx/cjs', '-e', START], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const [line] = await Promise.race([once(child.stdout, 'data'), once(child, 'exit')]);
  const url = String(line).trim();
  return {
    port: new URL(url).port,
    reset: () => nodeFetch(`${url}/control/reset`, { method: 'POST' }),
    received: async (): Promise<Received[]> => (await nodeFetch(`${url}/control/received`)).json(),
    stop: () => void child.kill(),
  };
};

export type Backend = Awaited<ReturnType<typeof startBackend>>;
