/** The sounds that every table has. Their files are called "campfire-bell" and so on. */
export const BUILTIN_SOUNDS = [
  { id: "bell", name: "Bell toll" },
  { id: "chime", name: "Magic chime" },
  { id: "thunder", name: "Thunder" },
  { id: "heartbeat", name: "Heartbeat" },
  { id: "coins", name: "Coins" },
  { id: "drum", name: "War drum" },
  { id: "gong", name: "Gong" },
  { id: "whoosh", name: "Whoosh" },
  { id: "door", name: "Door knock" },
] as const;
