// What this game master has made up for her own campaign.
import type { Server } from "../../server";
import type { Campaign } from "../../world/tabletop/campaign";

/**
 * Has to run before gatherParty, which reads the homebrew of the campaign once and builds the
 * sheets from it. Called later, the species made here would not be found, and their heroes would
 * be built with an empty species id.
 */
export function makeThingsUp(server: Server, campaign: Campaign): void {
  // Oatis Crumb is of this species and finds it by its name.
  server.addHomebrew(campaign, {
    kind: "species",
    name: "Bearfolk",
    data: {
      size: "medium",
      speed: 30,
      darkvision: 0,
      bonuses: { str: 2, con: 1 },
      traits: [
        { name: "Winter Sleep", text: "A long rest takes as long as the others let you." },
        { name: "Good Nose", text: "You know what was for lunch, and where." },
      ],
    },
  });
  // The species of Sable Quill, matched by name in the same way.
  server.addHomebrew(campaign, {
    kind: "species",
    name: "Foxfolk",
    data: {
      size: "medium",
      speed: 30,
      darkvision: 60,
      bonuses: { dex: 2, cha: 1 },
      traits: [
        { name: "Big Ears", text: "You hear what is said of you, two rooms away." },
        { name: "Not Me", text: "Whoever looks for somebody to blame starts with another." },
      ],
    },
  });
  server.addHomebrew(campaign, {
    kind: "background",
    name: "Last of the Lamplighters",
    data: {
      skills: ["perception", "survival"],
      tools: "A very long pole",
      text: "There were eleven of you, and eleven lamps.",
    },
  });
  server.addHomebrew(campaign, {
    kind: "item",
    name: "Gertrude's Crust",
    data: {
      itemKind: "shield",
      rarity: "Uncommon",
      weight: 4,
      acBonus: 1,
      attunement: true,
      text: "Baked twice. Nothing has ever got through it, and nobody has ever finished it.",
    },
  });
  // Held back from the players by shared: false. The four before it do not set this and follow the
  // default of the server.
  server.addHomebrew(campaign, {
    kind: "item",
    name: "The Last Lamp",
    shared: false,
    data: { itemKind: "magic", rarity: "Legendary", text: "It is looking for you, too." },
  });
}
