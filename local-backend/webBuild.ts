import { existsSync, readFileSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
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
  '.woff2': 'font/woff2',
  '.map': 'application/json',
};

/** A file whose name holds the hash of its content never changes. */
const isHashed = (name: string) => /[0-9a-f]{32}/.test(name);

const compressedFiles = new Map<string, Buffer>();

const compressed = (file: string) => {
  const content = compressedFiles.get(file) ?? gzipSync(readFileSync(file));
  if (isHashed(file)) compressedFiles.set(file, content);
  return content;
};

/** A file of an exported web build, as a good web server would give it. */
export const webFile = (folder: string, path: string, acceptedEncodings = '') => {
  const name = path === '/' ? 'index.html' : normalize(decodeURIComponent(path));
  const type = types[extname(name)];
  const file = join(folder, name);
  if (!type || !existsSync(file)) return;

  const headers = {
    'content-type': type,
    'cache-control': isHashed(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
    vary: 'accept-encoding',
  };
  const isCompressedAlready = ['.png', '.woff2'].includes(extname(name));
  if (isCompressedAlready || !acceptedEncodings.includes('gzip'))
    return answer(200, readFileSync(file), headers);
  return answer(200, compressed(file), { ...headers, 'content-encoding': 'gzip' });
};
