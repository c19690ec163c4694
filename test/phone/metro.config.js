// The app's own bundle, in which the doubles of the native side stand before React Native looks for it.
const config = require("../../metro.config");

const { getModulesRunBeforeMainModule } = config.serializer;
config.serializer.getModulesRunBeforeMainModule = (entry) => [
  require.resolve("./inside/installDoubles.ts"),
  ...getModulesRunBeforeMainModule(entry),
];

module.exports = config;
