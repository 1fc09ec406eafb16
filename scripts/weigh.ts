// Fails when the browser's first screen would wait for more than it should. One careless import is enough for that.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { exportForBrowser, need } from './run';

const MOST_KILOBYTES = 500;

const fail = (sentence: string) => {
  console.error(sentence);
  process.exitCode = 1;
};

const weigh = (webBuild: string) => {
  const page = readFileSync(join(webBuild, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script src="(.+?)"/g)].map(([, path]) => join(webBuild, path));
  const kilobytes = Math.round(
    scripts.reduce((sum, file) => sum + gzipSync(readFileSync(file)).length, 0) / 1000,
  );

  if (readdirSync(join(webBuild, '_expo/static/js/web')).some(name => name.startsWith('__common'))) {
    fail(
      'The build has a __common file, which loads before the start: look for a new import() whose file shares a module ' +
        'with the screens or with another import(), and import it plainly or let it share nothing.',
    );
  }
  if (kilobytes > MOST_KILOBYTES) {
    fail(
      `The start script has ${kilobytes} kB compressed, more than ${MOST_KILOBYTES}: look for a slice, a task or a ` +
        'part of the first screen that imports a screen, theme/images, theme/flags, gestures, animations or a device kit.',
    );
  }
  if (scripts.some(file => readFileSync(file, 'utf8').includes('svgImages:{'))) {
    fail(
      'The start script holds all the drawings: look for a slice, a task or a part of the first screen or the error ' +
        'page that imports theme/images, and take its picture from theme/startImages.',
    );
  }
  console.log(`The start script has ${kilobytes} kB compressed.`);
};

async function main() {
  const [given] = process.argv.slice(2);
  const webBuild = given ?? 'build/web';
  if (!given) await need(exportForBrowser(webBuild));
  weigh(webBuild);
}

main();
