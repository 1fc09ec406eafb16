const { withAppDelegate, withMainActivity } = require('expo/config-plugins');
const replace = require('./replace');

/** The names under which the native projects ask for the app's root view, as src/app/entry registers it. */
module.exports = (config, { android, ios }) => {
  const withAndroidName = withMainActivity(config, project => {
    replace(
      project,
      'getMainComponentName(): String = "main"',
      `getMainComponentName(): String = "${android}"`,
    );
    return project;
  });
  return withAppDelegate(withAndroidName, project => {
    replace(
      project,
      ', ExpoReactNativeFactoryProvider {\n',
      `, ExpoReactNativeFactoryProvider {\n  var reactNativeFactoryModuleName: String { "${ios}" }\n`,
    );
    return project;
  });
};
