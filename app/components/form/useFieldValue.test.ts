// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { useFieldValue } from "./useFieldValue";

// `initialProps` becomes the hook's input, and each `rerender` passes the next one.
test("a field keeps what was typed until its input changes", () => {
  const { result, rerender } = renderHook((input) => useFieldValue("text", input), { initialProps: "Ann" });
  act(() => result.current.setText("Anna"));
  // Equal input is no change, so "Anna" survives the parent's rerender. Only "Ben" below replaces
  // it.
  rerender("Ann");
  expect(result.current.text).toBe("Anna");
  rerender("Ben");
  expect(result.current.text).toBe("Ben");
});

test("a phone field starts at +60 and hands out code and number together", () => {
  const onChange = vi.fn();
  const { result } = renderHook(() => useFieldValue("phone", { callingCode: "", mobile: "" }, onChange));
  act(() => result.current.setText("1"));
  act(() => result.current.setCallingCode("+62"));
  // `flat` takes the single argument out of each call's list. The second value still holds the "1"
  // typed before, since a new code sends both halves.
  expect(onChange.mock.calls.flat()).toEqual([
    { callingCode: "+60", mobile: "1" },
    { callingCode: "+62", mobile: "1" },
  ]);
});

// In the first row the digits 1234507 are read as cents, which makes 12345.07. One digit fewer
// gives 12345 cents, so 123.45.
test.each([
  ["1,234.507", 12345.07, "12,345.07"],
  ["1,234.5", 123.45, "123.45"],
  ["", 0, "0.00"],
])("editing 1,234.50 to %j hands out %d", (typed, amount, shown) => {
  const onChange = vi.fn();
  const { result } = renderHook(() => useFieldValue("currency", 1234.5, onChange));
  expect(result.current.text).toBe("1,234.50");
  act(() => result.current.setText(typed));
  expect(onChange).toHaveBeenCalledWith(amount);
  expect(result.current.text).toBe(shown);
});
