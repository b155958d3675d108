import { openSettings } from "../openSettings";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "settings-general"(props) {
    await openSettings(props, "General");
  },
  async "settings-about"(props) {
    await openSettings(props, "About");
  },
};
