const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * When letters get another size or weight, Android closes the window and opens a new one, in which the user begins anew.
 * With this the app keeps its window. It has nothing to draw anew, since it does not scale its letters.
 */
module.exports = config =>
  withAndroidManifest(config, project => {
    const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    window['android:configChanges'] += '|fontScale|fontWeightAdjustment';
    return project;
  });
