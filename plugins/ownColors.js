const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

/** Xiaomi's dark mode inverts the colours of an app that has no dark look of its own, and does so by halves. */
module.exports = config =>
  withAndroidStyles(config, project => {
    project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:forceDarkAllowed',
      value: 'false',
      targetApi: '29',
    });
    return project;
  });
