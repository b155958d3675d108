import { shortcutLabel } from "../../../../foundation/platform";

export interface Stop {
  /** The mark of the part of the table that it is about. */
  at: string;
  title: string;
  text: string;
}

export const FOR_PLAYERS: readonly Stop[] = [
  {
    at: "sheet",
    title: "Your sheet and portrait",
    text: "Everything about your character lives here: hit points, attacks, spells and inventory. Click a number to roll it.",
  },
  {
    at: "map",
    title: "Move your token",
    text: "Drag your token on the map. The ruler counts the feet as you drag. In a fight your game master may lock tokens until it’s your turn.",
  },
  {
    at: "map",
    title: "Attack something",
    text: `Click a weapon on your sheet, then the creature to attack. It rolls if they’re in range (the box around you shows how far you reach), and the game master applies the damage. ${shortcutLabel("Z")} puts back a move you didn’t mean.`,
  },
  {
    at: "turn",
    title: "The turn order",
    text: "Who goes when. On your turn a button says “End my turn”; press it when you’re done.",
  },
  {
    at: "dice",
    title: "Dice and secret rolls",
    text: "Roll any dice here, or type /roll 1d20+5 in the call’s chat. Pick “Only the GM” for a secret roll.",
  },
  {
    at: "tabs",
    title: "Handouts and music",
    text: "Letters, maps and pictures the game master shares show up in Handouts. Music plays for everyone at the table.",
  },
  {
    at: "hub",
    title: "The campaign hub",
    text: "Between sessions: when the next one is, recaps, quests, the party’s loot and journal.",
  },
];

export const FOR_GM: readonly Stop[] = [
  {
    at: "fog",
    title: "Fog of war",
    text: "Hide the map and reveal it as the party explores: a box, freehand, or corners. “See as a player” shows exactly what they see.",
  },
  {
    at: "tabs",
    title: "Add monsters and NPCs",
    text: "The Add tab has the rules’ monsters and your own NPCs. Put them on the map hidden and reveal them when the party sees them.",
  },
  {
    at: "turn",
    title: "The turn order",
    text: "Start a fight, roll initiative for everyone and step through turns with Next turn.",
  },
  {
    at: "map",
    title: "Approving damage",
    text: "When a player hits, the damage waits for you here: apply it, change it or skip it. You can turn that off in the campaign settings.",
  },
  {
    at: "draw",
    title: "Map builder and scenes",
    text: "Build maps room by room with walls, doors and lights, or upload pictures. Switch scenes from the top bar.",
  },
  {
    at: "hub",
    title: "The campaign hub",
    text: "Plan sessions (players get reminders), write recaps, track quests and loot, and keep your homebrew. Settings are there too.",
  },
];
