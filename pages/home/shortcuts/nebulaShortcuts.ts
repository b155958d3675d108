import { ALT } from "../../foundation/controls/KeyCap";
import type { Feature } from "../features/feature";

export const nebulaShortcuts: Feature["shortcuts"] = {
  otherNebula: {
    what: "Previous or next nebula",
    keys: [
      [ALT, "↑"],
      [ALT, "↓"],
    ],
  },
};
