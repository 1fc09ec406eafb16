// Services, people and hints are found by themselves: no list names them.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The modules of a folder and its subfolders, each with its name. */
export const modulesIn = (folder: string): [name: string, exported: Record<string, any>][] =>
  readdirSync(join(__dirname, folder), { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.ts'))
    .sort()
    .map(file => [file.slice(0, -'.ts'.length), require(join(__dirname, folder, file))]);

export const exportsIn = (...folders: string[]): unknown[] => [
  ...new Set(folders.flatMap(modulesIn).flatMap(([, exported]) => Object.values(exported))),
];
