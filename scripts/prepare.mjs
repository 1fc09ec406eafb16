// Runs before every command of package.json that must work in a fresh clone: it may use nothing but Node.js and npm.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const stop = reason => {
  console.error(reason);
  process.exit(1);
};

const read = file => JSON.parse(readFileSync(file, 'utf8'));

const wanted = read('package.json').engines.node.replace('>=', '');
const [major, minor] = wanted.split('.').map(Number);
const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number);
if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
  stop(`Node.js ${wanted} or newer is needed; this is ${process.version}.`);
}

/** Whether npm has put every package into node_modules as the lock file wants it. */
const isInstalled = () => {
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const installed = read('node_modules/.package-lock.json').packages;
  return Object.entries(read('package-lock.json').packages).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
};

if (!isInstalled()) {
  console.log('Installing the packages, which takes about a minute the first time ...');
  const line = `npm ${existsSync('node_modules') ? 'install' : 'ci'} --loglevel=error`;
  const { status, stdout, stderr } = spawnSync(line, { shell: true, encoding: 'utf8' });
  if (status !== 0) stop(`${stdout}${stderr}\nThis failed: ${line}`);
}
