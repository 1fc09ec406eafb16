const { withMainActivity } = require('expo/config-plugins');
const replace = require('./replace');

const START = '    super.onCreate(null)\n';

/**
 * Since Android 12 the fade of Expo's splash screen gives time and battery the colour of the theme, after the app has
 * chosen another. Without it the system takes the splash screen away by itself, and leaves them alone.
 */
module.exports = config =>
  withMainActivity(config, project => {
    replace(
      project,
      START,
      `${START}    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) splashScreen.clearOnExitAnimationListener()\n`,
    );
    return project;
  });
