// @vitest-environment happy-dom
import { render, screen } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { expect, it, vi } from "vitest";
import { loadDocument } from "./api";
import { TncContentModel } from "./TncContentModel";

// Vitest hoists these mocks above the imports, so the component under test already gets the
// replaced modules.
vi.mock("./api", () => ({ loadDocument: vi.fn() }));
vi.mock("@/components/overlay/Overlay", () => ({ Overlay: ({ children }: PropsWithChildren) => children }));
vi.mock("@/components/frames/ScreenContainer", () => ({
  ScreenContainer: ({ children }: PropsWithChildren) => children,
}));
// Puts the html into the tree as plain text, so that a query can find a document by its words.
vi.mock("@/platform/WebView", () => ({ WebView: ({ source }: { source: { html: string } }) => source.html }));

it("does not leave the previous document in place of one that fails to load", async () => {
  // The second call resolves to undefined, which is how `loadDocument` reports a failure.
  vi.mocked(loadDocument).mockResolvedValueOnce({ html: "The licence" }).mockResolvedValueOnce(undefined);
  const modal = (id: number) => (
    <TncContentModel modalVisible tncItem={{ id }} closeTncContentModal={() => {}} />
  );
  const { rerender } = render(modal(25));
  await screen.findByText("The licence");

  rerender(modal(26));
  // Looked at twice: here while the second load is pending, and below once the spinner has gone.
  expect(screen.queryByText("The licence")).toBeNull();
  await vi.waitFor(() => expect(screen.queryByRole("progressbar")).toBeNull());
  expect(screen.queryByText("The licence")).toBeNull();
});
