const { withMainActivity } = require("expo/config-plugins");

const CLASS = "class MainActivity : ReactActivity() {\n";
const START = "  override fun onCreate(savedInstanceState: Bundle?) {\n";

// A notification's tap lies in the extras. It would be taken for a new one, or hide one that really is.
const FORGET_TAP = "    if (savedInstanceState != null) intent.replaceExtras(Bundle())\n";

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
 * opened the app, and a notification that had opened it before does not any more.
 */
module.exports = function withLinkAfterRestart(config) {
  return withMainActivity(config, (android) => {
    const activity = android.modResults;
    for (const [place, added] of [
      [CLASS, OVERRIDES],
      [START, FORGET_TAP],
    ]) {
      if (!activity.contents.includes(place)) throw new Error(`MainActivity has changed: "${place}" is gone`);
      if (!activity.contents.includes(added))
        activity.contents = activity.contents.replace(place, place + added);
    }
    return android;
  });
};
