/*
 * Walks through turning on two-step sign-in and stops at successive points: the password, the
 * typed code, the backup codes, and the finished setting. The helpers build on each other,
 * `typeCode` beginning with `turnOn`, so every scene walks the whole path from the Account page.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

/** The first dialog of two-step sign-in, from the Account page. */
async function turnOn(props: Props): Promise<Page> {
  const { page } = props;
  await openSettings(props, "Account");
  await button(page, "Turn on").click();
  // The password is filled in but not sent; `typeCode` does that with its first press.
  await page.getByLabel("Enter your password to continue").fill(props.me.password);
  return page;
}

async function typeCode(props: Props): Promise<Page> {
  const page = await turnOn(props);
  await button(page, "Send the code").click();
  const code = page.getByLabel("Code");
  // The server is asked for the code only once the field shows, since none was requested before
  // the press.
  await code.waitFor();
  await code.fill(props.server.codeSentTo(props.me));
  return page;
}

export const scenes: Scenes = {
  async "settings-two-step-on"(props) {
    await turnOn(props);
  },

  async "settings-two-step-code"(props) {
    await typeCode(props);
  },

  async "settings-two-step-codes"(props) {
    const page = await typeCode(props);
    await button(page, "Confirm").click();
    // Waiting without pressing keeps the backup codes on show.
    await button(page, "I've saved them").waitFor();
  },

  async "settings-two-step"(props) {
    const page = await typeCode(props);
    await button(page, "Confirm").click();
    await button(page, "I've saved them").click();
    await button(page, "New backup codes").scrollIntoViewIfNeeded();
  },
};
