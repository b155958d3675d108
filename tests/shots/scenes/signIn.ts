/*
 * Pictures what can be met before and during sign-in: the plain form, errors, restoring an
 * account, two-step codes, QR codes, a forgotten password and the takeoff animation. Scenes that
 * need a special account change `me` before `sendDetails`, and the QR scenes let the server play
 * the phone once a code is on show. The takeoff is frozen at a fixed moment, so that it looks the
 * same in each run.
 */
import type { Page } from "playwright-core";
import { button, nameField, sendDetails, signInForm, status } from "../../app/support/steps";
import { holdNext } from "../../app/support/waits";
import type { Scenes } from "../scene";

const MID_FLIGHT_MS = 1100;

async function showQrCode(page: Page) {
  await button(page, "Sign in with your phone").click();
  await page.getByRole("img", { name: "QR code" }).waitFor();
}

export const scenes: Scenes = {
  "sign-in": ({ page }) => signInForm(page).waitFor(),

  async "sign-in-error"({ page, me }) {
    // The wrong password goes into a copy, so the account itself keeps its real one.
    await sendDetails(page, { ...me, password: "not the one" });
    await page.getByRole("alert").waitFor();
  },

  async "sign-in-restore"({ page, me }) {
    // Unlike the wrong password above, this is set on `me` itself. The date is far ahead, so it
    // won't have passed when the scene runs.
    me.deleteAfter = "2099-09-24T12:00:00.000Z";
    await sendDetails(page, me);
    await button(page, "Restore my account").waitFor();
  },

  async "sign-in-two-step"({ page, me }) {
    me.twoStep = { methods: ["email", "sms"] };
    await sendDetails(page, me);
    await page.getByLabel("Code").fill("204");
  },

  "sign-in-qr": ({ page }) => showQrCode(page),

  async "sign-in-qr-scanned"({ page, server, me }) {
    await showQrCode(page);
    // A code has to be on the screen before the server can scan it, hence the wait in
    // `showQrCode`.
    server.scanQrCode(me);
    await page.getByText("Approve on your phone").waitFor();
  },

  async "sign-in-qr-declined"({ page, server, me }) {
    await showQrCode(page);
    // The scan returns a handle, and declining through it stands for refusing on the phone.
    server.scanQrCode(me).decline();
    await button(page, "Show a new code").waitFor();
  },

  "sign-in-forgot": ({ page }) => button(page, "Forgot password?").click(),

  async "sign-in-forgot-sent"({ page, me }) {
    await nameField(page).fill(me.email);
    await button(page, "Forgot password?").click();
    await button(page, "Email me a link").click();
    await button(page, "Send another link").waitFor();
  },

  async takeoff({ page, me }) {
    // Asked for before the details are sent, because the takeoff follows from them.
    await holdNext(page, "takeoff");
    await sendDetails(page, me);
    const takeoff = status(page, "Loading your chats");
    await takeoff.evaluate((element, time) => {
      // `subtree` takes in the animations of everything inside the element too. Each is paused and
      // then set to 1100 ms, so all of them stand at one moment however late this code runs.
      for (const animation of element.getAnimations({ subtree: true })) {
        animation.pause();
        animation.currentTime = time;
      }
    }, MID_FLIGHT_MS);
  },
};
