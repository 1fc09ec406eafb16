// Fails when the browser's first screen would wait for more than it should. One careless import is enough for that.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { exportForBrowser, need } from './run';

const fail = (sentence: string) => {
  console.error(sentence);
  process.exitCode = 1;
};

const check = (name: string, files: string[], mostKilobytes: number, advice: string) => {
  const scripts = files.map(file => readFileSync(file));
  const kilobytes = Math.round(scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1000);
  console.log(`The ${name} have ${kilobytes} kB compressed.`);

  if (!files.length) fail(`The build has no file for the ${name}.`);
  if (kilobytes > mostKilobytes) {
    fail(`That is more than ${mostKilobytes}: look for ${advice}.`);
  }
  if (scripts.some(script => script.includes('svgImages:{'))) {
    fail(
      'They hold all the drawings: look for a slice, a task or a part of the first screen or the error page that ' +
        'imports theme/images, and take its picture from theme/startImages.',
    );
  }
};

const weigh = (webBuild: string) => {
  const page = readFileSync(join(webBuild, 'index.html'), 'utf8');
  const start = [...page.matchAll(/<script src="(.+?)"/g)].map(([, path]) => join(webBuild, path));
  check(
    'start scripts',
    start,
    270,
    'a slice, a task or a part of the start-up that imports a view or a device kit',
  );

  const folder = join(webBuild, '_expo/static/js/web');
  const views = readdirSync(folder).filter(name => /^views-.*\.js$/.test(name));
  check(
    'first views',
    views.map(name => join(folder, name)),
    230,
    'a part of the first screen that imports a screen, theme/flags, gestures, animations or a device kit, or for a ' +
      'new import() whose file shares modules with the screens',
  );
};

async function main() {
  const [given] = process.argv.slice(2);
  const webBuild = given ?? 'build/web';
  if (!given) await need(exportForBrowser(webBuild));
  weigh(webBuild);
}

main();
