// Makes the characters of the demo campaign as players do, by the rules reference.
import { buildSheet } from "../../../../pages/tabletop/rules/buildSheet";
import { withHomebrew } from "../../../../pages/tabletop/rules/homebrew";
import type { SrdBuilderData } from "../../../../pages/tabletop/rules/reference";
import { spellFromSrd } from "../../../../pages/tabletop/rules/spells";
import { drawPortrait } from "../../media/gifs";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";
import { homebrewFor } from "../../world/tabletop/homebrew";
import { builderDataFor } from "../../world/tabletop/reference/builderData";
import { mundaneItems } from "../../world/tabletop/reference/items";
import { spellBy } from "../../world/tabletop/reference/spells";
import { CELL } from "./draw";
import { HEROES, type Hero } from "./heroes";

/**
 * Used for the builder data and for the armour alike, which keeps both to one edition of the
 * rules.
 */
const RULES = "2014";

/**
 * Lets buildSheet work out the sheet from the choices, then lays over it what the hero owns and
 * has used up. Later spreads win, so the order inside the result is part of how it works.
 */
function sheetOf(data: SrdBuilderData, hero: Hero): object {
  const { species, choices, armor, spells = [], expertise = [], own, spent = {} } = hero;
  // The hero's choices come last and override the defaults above them. A species name that is not
  // in the data gives an empty id, and an armour id that matches nothing gives no equipment;
  // neither stops here with an error.
  const built = buildSheet(data, {
    speciesId: data.species.find(({ name }) => name === species)?.id ?? "",
    subId: null,
    level: 3,
    bonus: {},
    asi: [],
    hp: "average",
    spells: [],
    equipment: mundaneItems(RULES).filter(({ id }) => id === armor),
    gold: 0,
    ...choices,
  });
  const { hp, hitDice, skills, features, inventory, spellcasting } = built;
  const { pact } = spellcasting;
  // What is built comes first, then what is their own, then the fields that need both. Features
  // and inventory must come after own, or its lists would replace the built ones instead of adding
  // to them. Oatis has spent 10 hp, so his current is his maximum less 10; nothing keeps it from
  // going below zero. Every pool of hit dice gets the same number used.
  return {
    ...built,
    ...own,
    xp: 1250,
    hp: { ...hp, current: hp.max - (spent.hp ?? 0) },
    hitDice: hitDice.map((pool) => ({ ...pool, used: spent.hitDice ?? 0 })),
    skills: { ...skills, ...Object.fromEntries(expertise.map((skill) => [skill, 2])) },
    features: [...features, ...(own.features ?? [])],
    inventory: [...inventory, ...(own.inventory ?? [])],
    spellcasting: {
      ...spellcasting,
      pact: pact && { ...pact, used: spent.pact ?? 0 },
      spells: spells.map((slug) => spellFromSrd(spellBy(slug), built)),
    },
    concentration: hero.concentration,
  };
}

/** One for each player, in their order. */
export function gatherParty(server: Server, campaign: Campaign, players: Person[]) {
  // Read once for the whole party, so homebrew has to be in the campaign by now.
  const data = withHomebrew(builderDataFor(RULES), homebrewFor(campaign, campaign.gm, null));
  return HEROES.flatMap((hero, at) => {
    const owner = players[at];
    // An empty list vanishes in flatMap, so with two players there are two characters and no gap.
    if (!owner) return [];
    const { name, face, marks } = hero;
    const portraitFileId = server.keepFile(() => drawPortrait(...face), campaign).id;
    const sheet = sheetOf(data, hero);
    return {
      owner,
      marks,
      ...server.addCharacter(campaign, { name, owner, portraitFileId, sheet }),
    };
  });
}

export type Party = ReturnType<typeof gatherParty>;

/** Their tokens, side by side or wherever they have got to. */
export const partyAt = (party: Party, places: [x: number, y: number][]) =>
  party.map(({ id, owner, marks, name, portraitFileId, sheet: { hp } }, at) => {
    // A member without a place stands at 0, 0. Places are in cells, and the marks are spread first
    // so that they cannot override the fields below.
    const [x = 0, y = 0] = places[at] ?? [];
    return {
      ...marks,
      x: x * CELL,
      y: y * CELL,
      name,
      characterId: id,
      imageFileId: portraitFileId,
      controlledBy: [owner.id],
      bars: [
        { value: hp.current, max: hp.max, color: "#57c27a", show: "all" as const },
        null,
        null,
      ],
    };
  });
