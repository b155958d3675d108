/*
 * Opens the settings at one section, and shows the question that comes up when they are left with
 * unsaved changes.
 */
import { openSettings } from "../openSettings";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "settings-about"(props) {
    await openSettings(props, "About");
  },

  async "settings-unsaved"(props) {
    const { dialog } = await openSettings(props, "Profile");
    await dialog.getByLabel("Pronouns").fill("ze/zir");
    // Save becomes enabled once the edit has been noticed. Pressing Escape before that could close
    // the settings without a question.
    await dialog.getByRole("button", { name: "Save", disabled: false }).waitFor();
    await props.page.keyboard.press("Escape");
    await props.page.getByRole("alertdialog").waitFor();
  },
};
