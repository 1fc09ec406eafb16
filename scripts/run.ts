import { spawn } from 'node:child_process';
import { constants, setPriority } from 'node:os';

// The bundler works without its maker's servers, and without .env: that is for releases.
export const bundlerEnv = {
  EXPO_NO_DOTENV: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
};

export type Command = {
  line: string;
  env?: Record<string, string>;
  /** Knows no time limit, and so lets those go first that do. */
  isPatient?: boolean;
};

/** Settings of live services are none of a test's business, wherever they stand. */
const withoutSettings = () => {
  const others = { ...process.env };
  for (const name in others) if (name.startsWith('EXPO_PUBLIC_')) delete others[name];
  return others;
};

/** Runs a command line; its output is given back, or shown as it comes. */
export const run = ({ line, env, isPatient }: Command, isShown = false) =>
  new Promise<{ succeeded: boolean; output: string; seconds: number }>(resolve => {
    const started = Date.now();
    const stdio = isShown ? 'inherit' : 'pipe';
    const child = spawn(line, {
      shell: true,
      stdio: ['inherit', stdio, stdio],
      env: { ...withoutSettings(), ...bundlerEnv, ...env },
    });
    if (isPatient && child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL);
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', text => (output += text));
    child.on('close', code => {
      resolve({ succeeded: code === 0, output, seconds: Math.round((Date.now() - started) / 1000) });
    });
  });

/** Runs a step without which nothing goes on: when it fails, the script ends. */
export const need = async (command: Command) => {
  const { succeeded, output } = await run(command);
  if (succeeded) return;
  console.error(`${output}\nThis failed: ${command.line}`);
  process.exit(1);
};

/**
 * The app for the browser as the local backend serves it: it calls back to wherever it came from.
 * The journeys also visit the catalogue of widgets.
 */
export const exportForBrowser = (folder: string): Command => ({
  line: `expo export -p web --output-dir ${folder}`,
  env: {
    EXPO_PUBLIC_ENVIRONMENT: 'DEV',
    EXPO_PUBLIC_LOCAL_BACKEND_PORT: 'same-origin',
    EXPO_PUBLIC_GALLERY: 'true',
  },
});
