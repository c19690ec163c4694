const editSource = require("./editSource");

const EDITS = [
  [
    "val resultBitmap = image.ref\n",
    `val isSeeThrough = options.format.compressFormat == Bitmap.CompressFormat.JPEG && image.ref.hasAlpha()
        val resultBitmap = if (isSeeThrough) image.ref.copy(Bitmap.Config.ARGB_8888, true) else image.ref
        if (isSeeThrough) {
          android.graphics.Canvas(resultBitmap)
            .drawColor(android.graphics.Color.WHITE, android.graphics.PorterDuff.Mode.DST_OVER)
        }
`,
  ],
];

/**
 * Android turns what is transparent black in a JPEG, and with that hides a dark logo. With this it becomes white, as on
 * iOS. The module is built from source for this (`package.json`).
 */
module.exports = (config) =>
  editSource(config, {
    module: "expo-image-manipulator",
    source: "src/main/java/expo/modules/imagemanipulator/ImageManipulatorModule.kt",
    edits: EDITS,
  });
