const { withPodfile } = require("expo/config-plugins");

const SETTING = "$RNFirebaseDisableSPM = true\n";

/**
 * Takes Google's libraries as pods. Firebase's own option for it works only in a build with Firebase's file, and
 * its pods are linked in every build.
 */
module.exports = function withFirebasePods(config) {
  return withPodfile(config, (ios) => {
    const podfile = ios.modResults;
    if (!podfile.contents.includes(SETTING))
      podfile.contents = podfile.contents.replace(/^target /m, `${SETTING}\ntarget `);
    return ios;
  });
};
