/** Copies a picture or a video's current frame onto a new canvas of this size. */
export function drawOnCanvas(source: CanvasImageSource, width: number, height: number, background = "#fff") {
  const context = Object.assign(document.createElement("canvas"), { width, height }).getContext("2d");
  if (!context) throw new Error("This browser cannot draw");
  context.fillStyle = background;
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = "high";
  context.drawImage(source, 0, 0, width, height);
  return context;
}
