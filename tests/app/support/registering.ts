// What a new person does.
import type { Page } from "playwright-core";
import { button, chooseFile, heading, passwordField } from "./steps";

export const registerForm = (page: Page) => heading(page, "Join Nimbro");
export const cropper = (page: Page) => page.getByRole("dialog", { name: "Position your photo" });

/** Fills in all that is asked of everybody. */
export async function enterRobin(page: Page): Promise<void> {
  await page.getByLabel("Email address").fill("robin@nimbro.example");
  // Unless `exact` is set, a label matches by any part of it, whatever the case: "Day" would also
  // find a label like "Birthday".
  await page.getByLabel("Username", { exact: true }).fill("robin");
  await page.getByLabel("Display name").fill("Robin Ash");
  await passwordField(page).fill("lanterns7");
  await page.getByLabel("Month").selectOption("February");
  await page.getByLabel("Day", { exact: true }).fill("9");
  await page.getByLabel("Year").fill("1994");
  await page.getByRole("checkbox").check();
}

/**
 * Needs a screen that shows the button. It ends once the form's heading is there, so `enterRobin`
 * can follow at once; that one fills the fields but does not send them.
 */
export async function openRegistration(page: Page): Promise<void> {
  await button(page, "Create an account").click();
  await registerForm(page).waitFor();
}

/** Somebody who has just registered is welcomed over the main screen. */
export const skipWelcome = (page: Page) => button(page, "Skip for now").click();

export async function pickPhoto(
  page: Page,
  buffer: Buffer,
  mimeType = "image/png",
  name: string | RegExp = "profile photo",
): Promise<void> {
  // The file name has no extension, so `mimeType` alone declares its kind. A string `name` matches
  // part of the button's name.
  await chooseFile(page.getByRole("button", { name }), { name: "photo", mimeType, buffer });
}
