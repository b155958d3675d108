export const TABS = [
  { id: "overview", label: "Overview" },
  { id: "sessions", label: "Sessions" },
  { id: "quests", label: "Quests" },
  { id: "loot", label: "Party loot" },
  { id: "journal", label: "Journal" },
  { id: "homebrew", label: "Homebrew" },
] as const;

export type HubTab = (typeof TABS)[number]["id"];
