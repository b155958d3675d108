import { MOD } from "./KeyCap";

export interface ShortcutLine {
  what: string;
  /** Any one of these combinations does it; each is a list of key caps. */
  keys: string[][];
}

/** A screen that brings a shortcut adds its line here. */
export const SECTIONS: { title: string; lines: ShortcutLine[] }[] = [
  {
    title: "Anywhere",
    lines: [
      { what: "Jump to a chat, friend, constellation or setting", keys: [[MOD, "K"]] },
      { what: "Show keyboard shortcuts", keys: [[MOD, "/"]] },
      { what: "Close a menu, dialog or panel", keys: [["Esc"]] },
    ],
  },
  {
    title: "In a chat",
    lines: [
      { what: "Send", keys: [["Enter"]] },
      { what: "New line", keys: [["Shift", "Enter"]] },
      { what: "Edit your last message (message box empty)", keys: [["↑"]] },
      { what: "Cancel a reply", keys: [["Esc"]] },
      { what: "Pick someone to @mention", keys: [["↑"], ["↓"], ["Enter"]] },
      { what: "Jump to the newest message (message list focused)", keys: [["End"]] },
    ],
  },
];
