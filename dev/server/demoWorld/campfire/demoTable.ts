import { snapToken } from "../../../../pages/tabletop/rules/map";
import { skillBonus } from "../../../../pages/tabletop/rules/numbers";
import { withBonus } from "../../../../pages/tabletop/rules/rollTexts";
import type { Skill } from "../../../../pages/tabletop/rules/vocabulary";
import { paintForest } from "../../media/forestMap";
import { drawPortrait } from "../../media/gifs";
import type { Server } from "../../server";
import type { Chat } from "../../world/chats/chat";
import { DAY_MS, MINUTE_MS } from "../../world/clock";
import type { Person } from "../../world/people";
import type { Campaign, KeptScene } from "../../world/tabletop/campaign";
import type { NewToken } from "../../world/tabletop/tokens";
import { keepTheStory } from "./betweenEvenings";
import { CELLAR } from "./cellar";
import { CELL } from "./draw";
import { handOut } from "./handouts";
import { makeThingsUp } from "./madeUp";
import { setMoods } from "./moods";
import { bringMusic } from "./music";
import { COUNTRY, FORD } from "./outdoors";
import { gatherParty, type Party, partyAt } from "./party";
import { recordSounds } from "./sounds";

type Monster = [
  slug: string,
  name: string,
  x: number,
  y: number,
  face: Parameters<typeof drawPortrait> | null,
  more?: Partial<NewToken>,
];

/** The party and he have met before. */
const GULP: Partial<NewToken> = {
  showName: true,
  bars: [{ value: 8, max: 18, color: "#57c27a", show: "gm" }, null, null],
};

const IN_THE_CELLAR: Monster[] = [
  ["giant-frog", "Gulp", 15, 10, ["frog", "Surprised", 0x1f5a72], GULP],
  ["mimic", "Not a barrel", 6, 10, null, { layer: "gm" }],
  ["goblin", "Nib", 3, 5, ["cat", "Waving", 0x6b5236]],
  ["goblin", "Snuff", 5, 4, ["cat", "Sleepy", 0x6b5236]],
  ["goblin", "Wick", 5, 6, ["cat", "Surprised", 0x6b5236]],
  ["will-o-wisp", "Old Glim", 14, 4, ["moth", "Dancing", 0xd98b2b]],
  ["mimic", "A very normal chest", 22, 2, null, { layer: "gm" }],
];
const AT_THE_FORD: Monster[] = [
  ["owlbear", "Mrs Featherstone", 17, 8, ["owl", "Surprised", 0x2b3350], { showName: true }],
  ["unicorn", "Moonshine, not a horse", 3, 3, null, { layer: "gm" }],
];

/** Last Thursday, the oldest first. */
function playLastTime(server: Server, gm: Person, campaign: Campaign, party: Party): void {
  const [oatis, pim, sable] = party;
  const rolls: [Party[number] | undefined, shows: number, skill: Skill, label: string][] = [
    [pim, 14, "perception", "Perception: what is humming?"],
    [sable, 1, "stealth", "Stealth, in the dark, past a frog"],
    [oatis, 20, "athletics", "Athletics: the door, with his head"],
  ];
  server.roll(gm, campaign, "2d6+1 # Does the flame mind?", { visibility: "gm" });
  for (const [hero, shows, skill, label] of rolls) {
    if (!hero) continue;
    server.loadDice(shows);
    const expression = withBonus("1d20", skillBonus(hero.sheet, skill));
    server.roll(hero.owner, campaign, expression, { label, characterId: hero.id });
  }
}

/** A game that has been going on for weeks: the last lamp of the town has gone, and it went down. */
export function layDemoTable(server: Server, gm: Person, chat: Chat, players: Person[]): Campaign {
  return server.ago(3 * DAY_MS + 40 * MINUTE_MS, () => {
    const campaign = server.makeCampaign(gm, chat, { name: "The Last Lamp", scene: CELLAR });
    makeThingsUp(server, campaign);
    const party = gatherParty(server, campaign, players);
    keepTheStory(server, gm, campaign, players);
    const cellar = campaign.scene;
    const backgroundFileId = server.keepFile(paintForest, campaign).id;
    const music = bringMusic(server, gm, campaign);
    if (cellar) cellar.musicTrackId = music.cellar;
    const ford = server.addScene(campaign, {
      ...FORD,
      backgroundFileId,
      musicTrackId: music.ford,
    });
    const country = server.addScene(campaign, COUNTRY);

    function populate(scene: KeptScene | null, monsters: Monster[], places: [number, number][]) {
      if (!scene) return;
      for (const [srdMonster, name, x, y, face, more] of monsters) {
        const imageFileId = face && server.keepFile(() => drawPortrait(...face), campaign).id;
        const at = { x: x * CELL, y: y * CELL };
        server.placeToken(gm, scene.id, { srdMonster, name, imageFileId, ...at, ...more });
      }
      for (const token of partyAt(party, places)) {
        const [x, y] = snapToken(token.x, token.y, 1, 1, scene.grid);
        server.addToken(scene, { ...token, x, y });
      }
    }
    populate(cellar, IN_THE_CELLAR, [
      [12, 10],
      [12, 13],
      [12, 8],
    ]);
    populate(ford, AT_THE_FORD, [
      [7, 7],
      [9, 6],
      [8, 9],
    ]);
    populate(
      country,
      [],
      [
        [10, 12],
        [7, 12],
        [7, 11],
      ],
    );

    setMoods(server, gm, cellar);
    recordSounds(server, gm, campaign);
    handOut(server, gm, campaign, players);
    playLastTime(server, gm, campaign, party);
    return campaign;
  });
}
