/*
 * Fills each form once, then sends it under one outage after another and checks that nothing keeps
 * waiting and that the typed text is still there. The same filled form serves the whole loop, so a
 * loss in one round shows in it or a later one.
 */
import { expectTyped, FORMS, fillForm, memberOf, press, titleOf } from "./support/forms";
import { expect, test } from "./support/journey";
import { OUTAGES, waitingSigns } from "./support/outages";

for (const form of FORMS)
  test(`${titleOf(form)} keeps what was typed through every outage`, async ({ launch, server }) => {
    const app = await launch({ as: memberOf(form) });
    await fillForm(form, app, server);
    await form.beforeOutage?.(app);

    for (const [outage, begin] of Object.entries(OUTAGES)) {
      if (form.isSentFromPreview && outage !== "is down") await press(app, "Back");
      // Lifts the previous outage first, or two would overlap and a failure could not be put down
      // to either.
      await app.page.unrouteAll();
      await server.control.setReachable(true);
      await begin(app, server);
      // The talk form goes by the chat socket, and all the others by the web service.
      await Promise.all([
        form.route === "CreateGroupTalk" || app.page.waitForRequest(/chat\/api|file_upload/),
        press(app, ...form.send),
      ]);
      if (form.alertsLostPhoto && outage !== "has ended the session")
        await app.answerAlert("Encounter error");
      await app.settled();
      await expect.poll(() => waitingSigns(app), outage).toBe(0);
      if (form.endsWithSession && outage === "has ended the session") return;
      await expectTyped(form, app, outage);
    }
  });
