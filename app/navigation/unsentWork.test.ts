import { expect, it, vi } from "vitest";
import { unsentWork } from "./unsentWork";

it("keeps all that is held until its screens have gone, whatever the member has agreed to", () => {
  const routes = [
    { key: "comment", name: "PostDetails" },
    { key: "form", name: "EditProfile" },
  ];
  const questions = routes.map(({ key }) => {
    const ask = vi.fn();
    unsentWork.hold({ routeKeys: [key], ask });
    return ask;
  });
  const [askAboutComment, askAboutForm] = questions;
  const goOn = vi.fn();
  const leave = (ask = vi.fn()) => ask.mock.lastCall?.[0]();

  // The second question is answered with "Cancel".
  unsentWork.askToClose(routes, goOn);
  leave(askAboutForm);
  expect(askAboutComment).toHaveBeenCalledOnce();
  expect(routes.map((route) => unsentWork.isIn([route]))).toEqual([true, true]);

  // The next closing asks about both again, and can still fail once it has begun.
  unsentWork.askToClose(routes, goOn);
  expect(goOn).not.toHaveBeenCalled();
  leave(askAboutForm);
  leave(askAboutComment);
  expect(goOn).toHaveBeenCalledOnce();
  expect(routes.map((route) => unsentWork.isIn([route]))).toEqual([true, true]);
});
