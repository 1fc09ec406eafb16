const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

const replace = (file, from, to) => {
  if (!file.contents.includes(from)) throw new Error(`The template of the native project has no ${from}.`);
  file.contents = file.contents.replace(from, to);
};

/** The names under which the native projects ask for the app's root view, as src/app/entry registers it. */
module.exports = (config, { android, ios }) => {
  const withAndroidName = withMainActivity(config, project => {
    replace(
      project.modResults,
      'getMainComponentName(): String = "main"',
      `getMainComponentName(): String = "${android}"`,
    );
    return project;
  });
  return withAppDelegate(withAndroidName, project => {
    replace(
      project.modResults,
      ', ExpoReactNativeFactoryProvider {\n',
      `, ExpoReactNativeFactoryProvider {\n  var reactNativeFactoryModuleName: String { "${ios}" }\n`,
    );
    return project;
  });
};
