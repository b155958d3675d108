/*
 * Takes the sign-up form through its states: empty, filled, refused, invited, choosing a month and
 * cropping a photo. openCropper needs no picture file, as it photographs part of the page and
 * hands that in as the chosen photo.
 */
import type { Page } from "playwright-core";
import { enterRobin, openRegistration, pickPhoto } from "../../app/support/registering";
import { button } from "../../app/support/steps";
import type { Scenes } from "../scene";

/** The garden beside the form sits for the photo. */
async function openCropper(page: Page, type?: string) {
  // The strip is the left half of the window, from 0.63 to 0.93 of its height. At 1280 by 800 that
  // is 640 by 240, starting at y 504.
  const [width, height] = await page.evaluate(() => [innerWidth / 2, innerHeight * 0.3] as const);
  const garden = await page.screenshot({ clip: { x: 0, y: height * 2.1, width, height } });
  await pickPhoto(page, garden, type);
  // A trial click waits until the button could be pressed but doesn't press it, so the cropper
  // stays open.
  await button(page, "Apply").click({ trial: true });
}

export const scenes: Scenes = {
  register: ({ page }) => openRegistration(page),

  async "register-filled"({ page }) {
    await openRegistration(page);
    await openCropper(page);
    await button(page, "Apply").click();
    await enterRobin(page);
    // Without exact, "Not available" would match as well.
    await page.getByText("Available", { exact: true }).waitFor();
    await button(page, "Log in").scrollIntoViewIfNeeded();
  },

  async "register-errors"({ page, server }) {
    // Set before the form opens, so that it asks for an invite code.
    server.setSignupMode("invite");
    await openRegistration(page);
    await page.getByLabel("Invite code").waitFor();
    // The name is taken, and the other fields stay empty for the press on "Create account".
    await page.getByLabel("Username").fill("wren");
    await page.getByText("Not available").waitFor();
    await button(page, "Create account").click();
  },

  async "register-invited"({ page, me }) {
    await page.goto(`${page.url()}?friend=${me.friendLink}`);
    await page.getByText("invited you").waitFor();
    await page.getByLabel("Display name").fill("Robin Ash");
  },

  async "register-month"({ page }) {
    await openRegistration(page);
    await page.getByLabel("Month").click();
  },

  async "register-cropper"({ page }) {
    await openRegistration(page);
    await openCropper(page, "image/gif");
    await page.keyboard.type("+++");
  },
};
