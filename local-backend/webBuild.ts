import { existsSync, readFileSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import { answer } from './answers';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.map': 'application/json',
};

/** A file of an exported web build. */
export const webFile = (folder: string, path: string) => {
  const name = path === '/' ? 'index.html' : normalize(decodeURIComponent(path));
  const type = types[extname(name)];
  const file = join(folder, name);
  if (!type || !existsSync(file)) return;
  return answer(200, readFileSync(file), { 'content-type': type });
};
