const { withMainActivity } = require("expo/config-plugins");

const CLASS = "class MainActivity : ReactActivity() {\n";

const OVERRIDES = `  private var wasInFront = false

  override fun onNewIntent(intent: android.content.Intent) {
    if (!wasInFront) setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onResume() {
    super.onResume()
    wasInFront = true
  }

`;

/**
 * Android ends the app behind others, and starts it again with what it was first opened with. The link or notification
 * that the member has tapped comes a moment later, when nothing of the app listens yet. With this it counts as what has
 * opened the app.
 */
module.exports = function withLinkAfterRestart(config) {
  return withMainActivity(config, (android) => {
    const activity = android.modResults;
    if (!activity.contents.includes(CLASS)) throw new Error(`MainActivity has changed: "${CLASS}" is gone`);
    if (!activity.contents.includes(OVERRIDES))
      activity.contents = activity.contents.replace(CLASS, CLASS + OVERRIDES);
    return android;
  });
};
