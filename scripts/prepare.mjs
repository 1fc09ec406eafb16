// What every command needs before it can begin. Only Node.js and npm may be taken for granted here.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
process.chdir(root);
process.env.PATH = join(root, 'node_modules', '.bin') + delimiter + process.env.PATH;
// The bundler works without its maker's servers.
process.env.EXPO_OFFLINE = '1';
process.env.EXPO_NO_TELEMETRY = '1';

export const stop = reason => {
  console.error(reason);
  process.exit(1);
};

const checkNode = () => {
  const wanted = JSON.parse(readFileSync('package.json', 'utf8')).engines.node.replace('>=', '');
  const [major, minor] = wanted.split('.').map(Number);
  const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number);
  if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
    stop(`Node.js ${wanted} or newer is needed; this is ${process.version}.`);
  }
};

/** Runs a command line, and shows what it said only when it failed. */
const runQuietly = line => {
  const { status, stdout, stderr } = spawnSync(line, { shell: true, encoding: 'utf8' });
  if (status !== 0) stop(`${stdout}${stderr}\nThis failed: ${line}`);
};

const installPackages = () => {
  const stamp = 'node_modules/.installed';
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing the packages, which takes about a minute the first time ...');
  runQuietly(`npm ${existsSync('node_modules') ? 'install' : 'ci'} --loglevel=error`);
  writeFileSync(stamp, lock);
};

const onPath = name => {
  const finder = process.platform === 'win32' ? 'where' : 'which';
  return spawnSync(finder, [name], { encoding: 'utf8' }).stdout?.split('\n')[0].trim();
};

/** The path of a Chromium, installed where there is none. */
export const findChromium = () => {
  const { chromium } = createRequire(import.meta.url)('playwright-core');
  const find = () =>
    [process.env.CHROMIUM_PATH, onPath('chromium'), chromium.executablePath()].find(
      path => path && existsSync(path),
    );
  const found = find();
  if (found) return found;

  console.log('Installing Chromium, in which the journeys run ...');
  const canUseDebian = process.getuid?.() === 0 && onPath('apt-get');
  runQuietly(
    canUseDebian
      ? 'apt-get update && apt-get install --yes --no-install-recommends chromium'
      : 'playwright-core install chromium',
  );
  return find() ?? stop('There is no Chromium. Install one, and name its path in CHROMIUM_PATH.');
};

/** Runs a command line and gives its output and whether it succeeded. `env` adds to the environment. */
export const run = (line, { env = {}, stdio = 'pipe' } = {}) =>
  new Promise(resolve => {
    const started = Date.now();
    const child = spawn(line, {
      shell: true,
      stdio: ['ignore', stdio, stdio],
      env: { ...process.env, ...env },
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', text => (output += text));
    child.on('close', code => {
      resolve({ succeeded: code === 0, output, seconds: Math.round((Date.now() - started) / 1000) });
    });
  });

/** The app for the browser as the local backend serves it: it calls back to wherever it came from. */
export const exportForBrowser = folder => ({
  line: `expo export -p web --output-dir ${folder}`,
  env: { EXPO_PUBLIC_LOCAL_BACKEND_PORT: 'same-origin' },
});

checkNode();
installPackages();
