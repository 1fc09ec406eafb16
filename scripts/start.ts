// Starts the local backend and the app's development server, and says where they are.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import type { Readable, Writable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { startBackend } from '../local-backend/backend';
import { whatToTry } from '../local-backend/hints';
import { bundlerEnv } from './run';

const APP_PORT = Number(process.env.APP_PORT || 8081);
const BACKEND_PORT = Number(process.env.EXPO_PUBLIC_LOCAL_BACKEND_PORT || 4180);

const isTaken = (port: number) =>
  new Promise<boolean>(resolve => {
    const server = createServer();
    server.once('error', () => resolve(true)).listen(port, () => server.close(() => resolve(false)));
  });

const checkPort = async (port: number, setting: string) => {
  if (!(await isTaken(port))) return;
  console.error(
    `Port ${port} is taken. Stop what runs there, or take another: ${setting}=${port + 10} npm start`,
  );
  process.exit(1);
};

const openInBrowser = (address: string) => {
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform as string] ?? 'xdg-open';
  // Where no browser can be opened, the address is on the screen.
  spawn(opener, [address], { stdio: 'ignore' }).on('error', () => {});
};

// The bundler listens to keys only where it can switch the terminal.
const takesKeysFromPipe = ['--import', 'data:text/javascript,process.stdin.setRawMode=()=>{}'];

const textAt = async (address: string) => (await fetch(address)).text();

/** Asks for the start and for the later screens, as the browser will: they are built when they are first asked for. */
const buildScripts = async (app: string) => {
  const [start] = (await textAt(app)).match(/\/index\.ts\.bundle[^"]*/) ?? [];
  const [later] = (await textAt(app + start)).match(/\/src\/app\/laterScreens\/all\.bundle[^"]*/) ?? [];
  await textAt(app + later);
};

/** The bundler's log moves on: Enter brings a text back into view. All other keys are the bundler's. */
const onEnter = (show: () => void, bundlerKeys: Writable) => {
  if (process.stdin.isTTY) process.stdin.setRawMode(true);
  process.stdin.on('data', key => (String(key) === '\r' ? show() : bundlerKeys.write(key)));
};

/** All but one: that icons and fonts may fail. It comes with every phone, and means the icon in Expo Go's own list. */
const showWarnings = (warnings: Readable) =>
  createInterface(warnings).on('line', line => {
    if (!line.includes('Unable to resolve manifest assets')) console.error(line);
  });

async function main() {
  await checkPort(APP_PORT, 'APP_PORT');
  await checkPort(BACKEND_PORT, 'EXPO_PUBLIC_LOCAL_BACKEND_PORT');
  const backend = await startBackend({
    port: BACKEND_PORT,
    onRefusal: ({ method, path, refusal }) =>
      console.warn(`The local backend refused ${method} ${path}: ${refusal}`),
  });
  const app = `http://localhost:${APP_PORT}`;

  const show = () =>
    console.log(`
${whatToTry(backend.state)}

A hundred more people, and every way to fail: ${backend.url}/control/hints

The app in this browser    ${app}
 ... as it is on iOS       ${app}/?os=ios
The app on your phone      scan the code above with Expo Go for SDK 58, in the same network
 ... for an iPhone         https://sign.expo.dev (the App Store has an older one)
 ... for Android           https://expo.dev/go
The local backend          ${backend.url}

Enter shows this again.
`);

  const server = spawn(
    process.execPath,
    [...takesKeysFromPipe, 'node_modules/expo/bin/cli', 'start', '--port', String(APP_PORT)],
    { stdio: ['pipe', 'inherit', 'pipe'], env: { ...process.env, ...bundlerEnv } },
  );
  showWarnings(server.stderr);
  const end = () => {
    server.kill();
    process.exit();
  };
  server.on('exit', end);
  process.on('SIGINT', end).on('SIGTERM', end);

  while (!(await fetch(app).catch(() => undefined))) await wait(300);
  console.log(
    '\nThe app is being built, which takes a minute the first time. Then it opens in the browser.\n',
  );
  // What cannot be built says so in the browser.
  await buildScripts(app).catch(() => {});
  show();
  onEnter(show, server.stdin);
  openInBrowser(app);
}

main();
