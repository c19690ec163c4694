/*
 * Checks the crop arithmetic first with one worked case and then with random pictures, shapes and
 * chains of gestures.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import { adjustArea, initialArea, toPixels } from "./cropArea";

test("the area starts as large as it can be, and zooms about its middle", () => {
  const image = { width: 800, height: 400 };
  const area = initialArea(image, { width: 1, height: 1 });
  expect(area).toEqual({ x: 200, y: 0, width: 400, height: 400 });
  // Halving the width to 200 moves the left edge by 100 to keep the middle, and the shift adds 10:
  // 200 + 10 + 100 = 310.
  expect(adjustArea(area, image, { x: 10, y: 0 }, 2)).toEqual({ x: 310, y: 100, width: 200, height: 200 });
});

test("no gesture takes the area out of the picture or changes its shape", () => {
  const side = fc.integer({ min: 1, max: 5000 });
  const size = fc.record({ width: side, height: side });
  // Reaches beyond the largest side of 5000, so that the limits at the edges are met too.
  const shift = fc.integer({ min: -9000, max: 9000 });
  const gesture = fc.record({ x: shift, y: shift, zoom: fc.double({ min: 0.1, max: 10, noNaN: true }) });

  fc.assert(
    fc.property(size, size, fc.array(gesture), (image, shape, gestures) => {
      const area = gestures.reduce(
        (from, step) => adjustArea(from, image, step, step.zoom),
        initialArea(image, shape),
      );
      const { x, y, width, height } = toPixels(area, image);
      // The shape is compared before rounding, since whole pixels can change the ratio of a small
      // area.
      expect(area.width / area.height).toBeCloseTo(shape.width / shape.height);
      expect(Math.min(x, y, image.width - x - width, image.height - y - height)).toBeGreaterThanOrEqual(0);
    }),
  );
});
