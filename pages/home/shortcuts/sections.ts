import { MOD } from "../../foundation/controls/KeyCap";
import { FEATURES } from "../features/all";
import { inOrder, SHORTCUTS } from "../features/feature";

/** Those that work wherever one is. */
const OWN = {
  switcher: { what: "Jump to a chat, friend, constellation or setting", keys: [[MOD, "K"]] },
  shortcutSheet: { what: "Show keyboard shortcuts", keys: [[MOD, "/"]] },
  close: { what: "Close a menu, dialog or panel", keys: [["Esc"]] },
};
const GIVEN = [OWN, ...FEATURES.map(({ shortcuts }) => shortcuts)];

export const SECTIONS = Object.entries(SHORTCUTS)
  .map(([title, names]) => ({ title, lines: inOrder(names, GIVEN).map(([, line]) => line) }))
  .filter(({ lines }) => lines.length > 0);
