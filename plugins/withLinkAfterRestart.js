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

const START = "  override fun onCreate(savedInstanceState: Bundle?) {\n";

const WITHOUT_OLD_INTENT = `    val isFromHistory = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) setIntent(android.content.Intent(this, MainActivity::class.java))
`;

/**
 * Android ends the app behind others, or only its screens, and starts them again with the link or notification that first
 * opened the app. The member has followed that long ago, so it is dropped. What they have tapped now comes a moment later,
 * when nothing of the app listens yet. With this it counts as what has opened the app.
 */
module.exports = function withLinkAfterRestart(config) {
  return withMainActivity(config, (android) => {
    const activity = android.modResults;
    for (const [line, added] of [
      [CLASS, OVERRIDES],
      [START, WITHOUT_OLD_INTENT],
    ]) {
      if (!activity.contents.includes(line)) throw new Error(`MainActivity has changed: "${line}" is gone`);
      if (!activity.contents.includes(added))
        activity.contents = activity.contents.replace(line, line + added);
    }
    return android;
  });
};
