const editSource = require("./editSource");

/**
 * Android can rebuild the app's screens while the camera or the library is open. Its module would then take the picker
 * for open ever after, and every later pick for a cancelled one. It is built from source for this (`package.json`).
 */
module.exports = (config) =>
  editSource(config, {
    module: "expo-image-picker",
    source: "src/main/java/expo/modules/imagepicker/ImagePickerModule.kt",
    // Runs again for each rebuild. The open picker's own result reaches the module only after a new start.
    edits: [["RegisterActivityContracts {\n", "$&      isPickerOpen = false\n"]],
  });
