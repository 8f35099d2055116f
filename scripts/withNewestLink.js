const { withMainActivity } = require('expo/config-plugins');

const IMPORTS = 'import android.os.Bundle\n';
const START = '    super.onCreate(null)\n  }\n';

/** A project that was generated over an earlier one has this change already. */
function takeNewestLink(mainActivity) {
  if (mainActivity.includes('onNewIntent')) return mainActivity;
  if (!mainActivity.includes(IMPORTS) || !mainActivity.includes(START))
    throw new Error("Expo's MainActivity has changed.");
  return mainActivity.replace(IMPORTS, `import android.content.Intent\n${IMPORTS}`).replace(
    START,
    `    // Made anew, or opened from among the recent apps: what this intent links to was opened before.
    val isOld = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isOld) intent = Intent(Intent.ACTION_MAIN)
${START}
  override fun onNewIntent(intent: Intent) {
    // A script that runs is told. One that is yet to start asks the window by which link it was opened.
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
  );
}

/**
 * Android often ends a client that is still listed among the recent apps. When a link opens it again, Android would
 * hand it the link by which it was first opened, if any, and not the new one.
 */
const withNewestLink = (config) =>
  withMainActivity(config, (mod) => {
    mod.modResults.contents = takeNewestLink(mod.modResults.contents);
    return mod;
  });

module.exports = Object.assign(withNewestLink, { takeNewestLink });
