/** Of setting a campaign up, in their order. */
export const SETUP_STEPS = [
  { title: "Name and picture", line: "Name it" },
  { title: "Rules and table", line: "How your game runs" },
  { title: "Invite players", line: "Who’s at the table" },
  { title: "First scene", line: "Upload a map or build one" },
  { title: "First session", line: "Day, time and reminders" },
] as const;

export const LAST_STEP = SETUP_STEPS.length;

export const titleOf = (step: number): string => SETUP_STEPS[step - 1]?.title ?? "";
