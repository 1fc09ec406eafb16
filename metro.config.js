const { normalize } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Drawings are imported as components.
config.transformer.babelTransformerPath = require.resolve('react-native-svg-transformer/expo');
config.resolver.assetExts = config.resolver.assetExts.filter(extension => extension !== 'svg');
config.resolver.sourceExts.push('svg');

// The browser's bar-code reader is served with the app.
config.resolver.assetExts.push('wasm');

// The browser's fonts.
config.resolver.assetExts.push('woff2');

// The browser's start-up uses these kits. They ask `expo` for what it only hands on, and it would bring the views along.
const START_KITS = /[\\/]expo-(application|localization|web-browser)[\\/]/;
config.resolver.resolveRequest = (context, name, platform) => {
  const isForStart = platform === 'web' && name === 'expo' && START_KITS.test(context.originModulePath);
  return context.resolveRequest(context, isForStart ? 'expo-modules-core' : name, platform);
};

// The development server reads .env by itself, also when the bundler is told to leave it alone.
if (process.env.EXPO_NO_DOTENV) config.resolver.blockList.push(/(^|[\\/])\.env[^\\/]*$/);

// A module runs when it is first used, so that start-up pays only for what it shows.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The page is UTF-8: Arabic and Kurdish texts written as escapes would be three times as long.
config.transformer.minifierConfig.output.ascii_only = false;

// Transformed files are kept between builds, in one place for the whole machine. The settings and the app's version are
// written into them, and so is the full path of a page that a phone shows in a web view.
config.cacheVersion = JSON.stringify([
  __dirname,
  require('./package.json').version,
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
]);

/**
 * In a browser release the views are a file of their own, which comes while the start-up already asks the servers.
 * What they share with the later screens the bundler puts into a third one, `__common`, that loads before everything
 * else. Here it joins the views. Browsers keep a file for as long as its name stays, so the version of what joined
 * becomes part of two names: that of the views, and that of the start script, which names them.
 */
const joinSharedToViews = files => {
  const scripts = files.filter(({ type }) => type === 'js');
  const shared = scripts.find(({ filename }) => filename.includes('/__common-'));
  if (!shared) return files;
  const start = scripts.find(({ metadata }) => metadata.requires.includes(shared.filename));
  const views = scripts.find(({ originFilename }) => originFilename === normalize('src/app/entry/views.ts'));
  const version = shared.filename.slice(shared.filename.lastIndexOf('-'));
  const [startName, viewsName] = [start, views].map(({ filename }) => filename.replace('.js', version));

  start.source = start.source.replaceAll(views.filename, viewsName);
  start.metadata.requires = start.metadata.requires.filter(name => name !== shared.filename);
  views.source = `${shared.source}\n${views.source}`;
  start.filename = startName;
  views.filename = viewsName;
  return files.filter(file => file !== shared);
};

const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (...build) => {
  const result = await serialize(...build);
  // Only an export has files. The development server gets one text.
  return result.artifacts ? { ...result, artifacts: joinSharedToViews(result.artifacts) } : result;
};

module.exports = config;
