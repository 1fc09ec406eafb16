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

// A module runs when it is first used, so that start-up pays only for what it shows.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The page is UTF-8: Arabic and Kurdish texts written as escapes would be three times as long.
config.transformer.minifierConfig.output.ascii_only = false;

// Transformed files are kept between builds, in one place for the whole machine. The settings are
// written into them, and so is the full path of a page that a phone shows in a web view.
config.cacheVersion = JSON.stringify([
  __dirname,
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
]);

module.exports = config;
