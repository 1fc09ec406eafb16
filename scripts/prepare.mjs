// Runs before every command of package.json that must work in a fresh clone: it may use nothing but Node.js and npm.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const read = file => JSON.parse(readFileSync(file, 'utf8'));

const npm = command => {
  const line = `npm ${command} --loglevel=error`;
  const { status, stdout, stderr } = spawnSync(line, { shell: true, encoding: 'utf8' });
  if (status === 0) return;
  console.error(`${stdout}${stderr}\nThis failed: ${line}`);
  process.exit(1);
};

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
  npm(existsSync('node_modules') ? 'install' : 'ci');
}

// Every npm script runs with the Node.js of node_modules, where there is one. It stands in for a machine's that is too old.
const wanted = read('package.json').engines.node.replace('>=', '');
const found = spawnSync('node -p process.versions.node', { shell: true, encoding: 'utf8' }).stdout.trim();
if (found.localeCompare(wanted, 'en', { numeric: true }) < 0) {
  console.log(`Node.js ${found} is too old for the bundler: this folder gets one of its own ...`);
  // The newest that npm has for Linux, macOS and Windows alike.
  npm('install --no-save node@22.23.3');
}
