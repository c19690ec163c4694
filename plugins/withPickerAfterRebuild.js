const editSource = require("./editSource");

const EDITS = [
  // Android can rebuild the app's screens while the camera or the library is open, whose own result then reaches the
  // module only after a new start. This runs again for each rebuild.
  ["RegisterActivityContracts {\n", "$&      isPickerOpen = false\n"],
  // Once the picker has closed, its pictures are made ready. Whoever calls that off may pick others meanwhile.
  ["var result = launchPicker(pickerLauncher)\n", "$&      isPickerOpen = false\n"],
  // A long video's copy would hold up whatever else is asked of Expo's modules, such as the next picker.
  ["mediaHandler.readExtras(result.data, options)", "withContext(Dispatchers.IO) { $& }"],
];

/**
 * The module of the camera and the library takes every pick for a cancelled one while it takes a picker for open. With
 * this it does so only for one that really is. It is built from source for this (`package.json`).
 */
module.exports = (config) =>
  editSource(config, {
    module: "expo-image-picker",
    source: "src/main/java/expo/modules/imagepicker/ImagePickerModule.kt",
    edits: EDITS,
  });
