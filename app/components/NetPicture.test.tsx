// @vitest-environment happy-dom
import { render } from "@testing-library/react";
import type { ImageProps } from "expo-image";
import { expect, it, vi } from "vitest";
import { AvatarImage } from "./AvatarImage";
import { NetPicture } from "./NetPicture";

/**
 * Mock factories are lifted above the imports, so the array they push to has to be hoisted as
 * well.
 */
const policies = vi.hoisted((): ImageProps["cachePolicy"][] => []);
// Draws nothing and records one policy for each render of an image.
vi.mock("expo-image", () => ({ Image: ({ cachePolicy }: ImageProps) => void policies.push(cachePolicy) }));
vi.mock("./hooks/useThemeColor", () => ({ useThemeColor: () => "#fff" }));

it("leaves no copy of a file on the disk, which would outlast a member's change of picture", () => {
  const uri = "file:///documents/zarnel/Contact/ben@example_com.jpg";
  // Unmounting in between makes the second avatar mount afresh.
  for (const _showing of [1, 2]) render(<AvatarImage source={{ uri }} />).unmount();
  render(<NetPicture source={uri} />);
  expect(policies).toEqual(["memory", "memory", "none"]);
});
