const { withMainActivity } = require('expo/config-plugins');
const replace = require('./replace');

const START = '    super.onCreate(null)\n';

/**
 * From Android 12 to 14 the kit asks for the colour of the phone's three buttons by an old flag. The system ignores it
 * once React Native has set the colour of time and battery in the newer way. So it is handed on in that way, which knows
 * it by the same bit.
 */
module.exports = config =>
  withMainActivity(config, project => {
    replace(
      project,
      START,
      `${START}    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.UPSIDE_DOWN_CAKE) {
      val darkButtons = android.view.WindowInsetsController.APPEARANCE_LIGHT_NAVIGATION_BARS
      var known = -1
      window.decorView.viewTreeObserver.addOnPreDrawListener {
        val asked = window.decorView.systemUiVisibility and darkButtons
        if (asked != known) window.insetsController?.setSystemBarsAppearance(asked, darkButtons)
        known = asked
        true
      }
    }
`,
    );
    return project;
  });
