import { shortcutLabel } from "../../../../foundation/platform";
import type { CfIcon } from "../../../basics/icons";

interface Section {
  icon: Parameters<typeof CfIcon>[0]["name"];
  title: string;
  /** One paragraph each. */
  texts: readonly string[];
}

export const OPENING =
  "The tabletop is a 5e table inside your call: a shared map, character sheets, dice and a turn order. The game master runs it, and everyone else plays a character.";

export const SECTIONS: readonly Section[] = [
  {
    icon: "pen",
    title: "Characters",
    texts: [
      "The character builder takes you through species, class, background, ability scores and spells. Have a character already? Import a filled-in 5e character-sheet PDF, or copy the numbers in from another sheet.",
      "When your game master says so, you level up from the top of your sheet.",
    ],
  },
  {
    icon: "select",
    title: "The map",
    texts: [
      `Drag your token to move it; the ruler counts the feet. ${shortcutLabel("Z")} takes a move back.`,
      "To attack, click a weapon on your sheet, or on the card that opens when you double-click your token. Then click the creature: it rolls only if they’re in range.",
      "Ping a spot to show it to the others. The fog of war hides what your character hasn’t seen, and that part never leaves the server.",
    ],
  },
  {
    icon: "dice",
    title: "Rolling",
    texts: [
      "Click any number on your sheet, use the dice tray, or type /roll 1d20+5 in the call’s chat. Below the dice you choose who sees your rolls: everyone, only the game master, or those you whisper to.",
      "Hits go to the game master, who applies the damage. With approval turned off, it lands at once.",
    ],
  },
  {
    icon: "next",
    title: "Fights",
    texts: [
      "The game master starts the fight, and everyone rolls initiative. When it’s your turn, the bar over the map says so; press “End my turn” when you’re done. Your game master may lock tokens until their turn.",
    ],
  },
  {
    icon: "note",
    title: "Between sessions",
    texts: [
      "The campaign hub knows the next game night: say whether you’re coming, and you get a reminder a day before and another half an hour before. It also keeps recaps, quests, the party’s loot and journal, and the homebrew that your game master has shared.",
    ],
  },
];

export const FOR_GM: Section = {
  icon: "fog",
  title: "Running the table",
  texts: [
    "Add monsters from the rules and your own NPCs, and place them hidden until the party sees them. Build maps with the map builder, or upload pictures.",
    "The hub’s settings have the rules set, damage approval, what players see of a monster’s health, rolls, levelling and how diagonals count.",
  ],
};
