const { withMainActivity } = require('expo/config-plugins');
const replace = require('./replace');

const START =
  'class MainActivity : ReactActivity() {\n  override fun onCreate(savedInstanceState: Bundle?) {\n';

/**
 * The link with which Android opened the app is that of the window's first start, also when the window comes back long
 * after: restored once the system has ended the app, or opened from the list of recent apps. That one was followed then.
 * One that was tapped just now is only announced, before any script could hear it.
 */
module.exports = config =>
  withMainActivity(config, project => {
    replace(
      project,
      START,
      `class MainActivity : ReactActivity() {
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onCreate(savedInstanceState: Bundle?) {
    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }
`,
    );
    return project;
  });
