/*
 * Shows the account section with devices signed in, and its forms for password, email and
 * deletion. openAccount adds two devices on the server, opens the section, waits until one of them
 * is listed and returns the dialog. Scenes that need a different account change it before that
 * call.
 */
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

/**
 * 24 × 60 × 60 × 1000. ago(3) therefore goes back 259,200,000 ms.
 */
const DAY_MS = 86_400_000;

async function openAccount(props: Props) {
  const { server, me } = props;
  // Counted back from now, so the ages shown stay the same on whatever day the scene runs.
  const ago = (days: number) => new Date(Date.now() - days * DAY_MS).toISOString();
  server.addDevice(me, {
    deviceName: "Wren’s iPhone",
    platform: "ios",
    appVersion: "4.2.0",
    createdAt: ago(80),
  });
  server.addDevice(me, {
    deviceName: "Chrome on Windows",
    platform: "web",
    createdAt: ago(12),
    lastUsedAt: ago(3),
  });
  const { dialog } = await openSettings(props, "Account");
  await dialog.getByText("Chrome on Windows").waitFor();
  return dialog;
}

export const scenes: Scenes = {
  async "settings-account"(props) {
    // Set on the account before the settings open, so that the section is drawn with an
    // unconfirmed address and another one pending.
    props.me.emailVerified = false;
    props.me.pendingEmail = "wren@lantern.test";
    await openAccount(props);
  },

  async "settings-account-password"(props) {
    const dialog = await openAccount(props);
    // The current password is left empty on purpose: that is what brings up the message awaited
    // below.
    await dialog.getByLabel("New password").fill("lantern7");
    await dialog.getByRole("button", { name: "Update password" }).click();
    await dialog.getByText("Enter your current password.").waitFor();
    await dialog.getByRole("heading", { name: "Danger zone" }).scrollIntoViewIfNeeded();
  },

  async "settings-account-email"(props) {
    const dialog = await openAccount(props);
    await dialog.getByRole("button", { name: "Change email" }).click();
    await props.page.getByLabel("New email").fill("wren@nowhere");
    await props.page.getByRole("button", { name: "Send confirm link" }).click();
  },

  async "settings-account-delete"(props) {
    const dialog = await openAccount(props);
    await dialog.getByRole("button", { name: "Delete account" }).click();
    await props.page.getByRole("alertdialog").waitFor();
  },
};
