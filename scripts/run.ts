import { spawn } from 'node:child_process';
import { constants, setPriority } from 'node:os';

// The bundler works without its maker's servers.
export const offline = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DEPENDENCY_VALIDATION: '1' };

export type Command = {
  line: string;
  env?: Record<string, string>;
  /** Knows no time limit, and so lets those go first that do. */
  isPatient?: boolean;
};

/** Runs a command line; its output is given back, or shown as it comes. */
export const run = ({ line, env, isPatient }: Command, isShown = false) =>
  new Promise<{ succeeded: boolean; output: string; seconds: number }>(resolve => {
    const started = Date.now();
    const stdio = isShown ? 'inherit' : 'pipe';
    const child = spawn(line, {
      shell: true,
      stdio: ['inherit', stdio, stdio],
      env: { ...process.env, ...offline, ...env },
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
 * The journeys also visit the catalogue of widgets. What .env says of live services is none of their business.
 */
export const exportForBrowser = (folder: string): Command => ({
  line: `expo export -p web --output-dir ${folder}`,
  env: {
    EXPO_NO_DOTENV: '1',
    EXPO_PUBLIC_ENVIRONMENT: 'DEV',
    EXPO_PUBLIC_LOCAL_BACKEND_PORT: 'same-origin',
    EXPO_PUBLIC_GALLERY: 'true',
  },
});
