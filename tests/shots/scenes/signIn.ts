import { button, holdTakeoff, sendDetails, signInForm, status } from "../../app/support/steps";
import type { Scenes } from "../scene";

const MID_FLIGHT_MS = 1100;

export const scenes: Scenes = {
  "sign-in": ({ page }) => signInForm(page).waitFor(),

  async "sign-in-error"({ page, me }) {
    await sendDetails(page, { ...me, password: "not the one" });
    await page.getByRole("alert").waitFor();
  },

  async "sign-in-restore"({ page, me }) {
    me.deleteAfter = "2099-09-24T12:00:00.000Z";
    await sendDetails(page, me);
    await button(page, "Restore my account").waitFor();
  },

  async "sign-in-two-step"({ page, me }) {
    me.twoStep = { methods: ["email", "sms"] };
    await sendDetails(page, me);
    await page.getByLabel("Code").fill("204");
  },

  async takeoff({ page, me }) {
    await holdTakeoff(page);
    await sendDetails(page, me);
    const takeoff = status(page, "Loading your chats");
    await takeoff.evaluate((element, time) => {
      for (const animation of element.getAnimations({ subtree: true })) {
        animation.pause();
        animation.currentTime = time;
      }
    }, MID_FLIGHT_MS);
  },
};
