// What people do at a table, for those without a window.
import type { Message } from "../../../bridge/records/Message";
import type { Chat } from "../world/chats/chat";
import { say } from "../world/chats/sending";
import { loadDice } from "../world/dice";
import type { Person } from "../world/people";
import {
  type Campaign,
  changeCampaign,
  createCampaign,
  deleteCampaign,
  type KeptScene,
} from "../world/tabletop/campaign";
import { addCharacter, changeCharacter, findCharacter } from "../world/tabletop/characters";
import { pauseTable, pingTable, resumeTable, showPlace, spotlight } from "../world/tabletop/cues";
import { attack } from "../world/tabletop/fight/attacks";
import { damageToken, hurtCharacter } from "../world/tabletop/fight/health";
import { startFight, stepFight } from "../world/tabletop/fight/steps";
import { keepFile } from "../world/tabletop/files";
import {
  changeHandout,
  deleteHandout,
  handoutsFor,
  writeHandout,
} from "../world/tabletop/handouts";
import { addHomebrew } from "../world/tabletop/homebrew";
import { changeHub } from "../world/tabletop/hub/hub";
import { addLoot, splitCoins } from "../world/tabletop/hub/loot";
import {
  addSession,
  answerSession,
  changeSession,
  continueCampaign,
} from "../world/tabletop/hub/sessions";
import { addQuest, rewriteJournal, writeJournal } from "../world/tabletop/hub/writings";
import { lightTable, putOutTable } from "../world/tabletop/lighting";
import { joinTable, leaveTable, removePlayer, setRole } from "../world/tabletop/members";
import { addTrack, deleteTrack, stepMusic } from "../world/tabletop/music";
import { roll } from "../world/tabletop/rolling";
import {
  activateScene,
  addScene,
  changeScene,
  deleteScene,
  drawFog,
  type NewScene,
} from "../world/tabletop/scenes";
import { addSound, whisper } from "../world/tabletop/sounds";
import {
  addToken,
  changeToken,
  dragToken,
  moveToken,
  type NewToken,
  placeToken,
  removeToken,
} from "../world/tabletop/tokens";
import type { World } from "../world/world";

/**
 * What makeCampaign reads for the campaign it sets up; leaving all of it out still gives a
 * campaign with one empty scene.
 */
export interface NewCampaign {
  /**
   * Names the campaign, and its scene too unless the scene brings a name of its own.
   */
  name?: string;
  /** Null for a campaign that has no map yet. */
  scene?: NewScene | null;
  /**
   * Put on that one scene in the order given. With a null scene they are not looked at, because
   * makeCampaign returns before it reaches them.
   */
  tokens?: NewToken[];
}

/**
 * The acts share one shape, with the world as the first argument, so that a caller can fill it in
 * once and then use them all alike: the tests write server.addCharacter(campaign, given) and never
 * name a world. Most entries are the world's own functions, passed on as they are. Where a
 * function takes no world, a small wrapper accepts it and drops it.
 */
export const TABLETOP_ACTS = {
  /** With one scene, on which the tokens stand. */
  makeCampaign(
    world: World,
    gm: Person,
    chat: Chat,
    { name = "The Sunken Crypt", scene, tokens = [] }: NewCampaign = {},
  ): Campaign {
    const campaign = createCampaign(world, gm, chat, name);
    // Only null means no map. A scene left undefined goes on, and gets a scene from the defaults.
    if (scene === null) return campaign;
    // The order matters: fields of the given scene come after the name and win over it. Spreading
    // an undefined scene adds nothing, so the scene is then called like the campaign.
    const map = addScene(world, campaign, { name, ...scene });
    // Inside these functions, a bare name such as addToken is the imported function and not the
    // entry of this object.
    for (const token of tokens) addToken(world, map, token);
    return campaign;
  },
  // Without the wrapper, the world would land in the place of the first real argument. Parameters
  // keeps the wrapper's types in step with the function it calls.
  addCharacter: (_: World, ...given: Parameters<typeof addCharacter>) => addCharacter(...given),
  addScene,
  /** Puts it there without a word, as if it had always stood there. */
  addToken,
  activateScene,
  changeScene,
  /** The party has found what lies on it. */
  showLayer(world: World, me: Person, { id, built }: KeptScene, layerId: string): void {
    // The layer is rebuilt from its id and name alone, so whatever else it carried is gone,
    // including what kept it from the party. Other layers stay the same objects, an unknown
    // layerId changes none, and a scene without layers gives undefined.
    const layers = built.layers?.map((layer) =>
      layer.id === layerId ? { id: layer.id, name: layer.name } : layer,
    );
    // The rest of built goes along, so the change carries a whole built and not the layers alone.
    changeScene(world, me, id, { built: { ...built, layers } });
  },
  deleteScene,
  changeCampaign,
  keepFile,
  deleteCampaign,
  removePlayer,
  setRole,

  lightTable,
  putOutTable,
  joinTable,
  leaveTable,
  pingTable,
  showPlace,
  pauseTable,
  resumeTable,
  spotlight,
  whisper,
  addSound,

  placeToken,
  moveToken,
  changeToken,
  dragToken,
  removeToken,
  /** Whoever plays a character, or the game master, writes into its sheet. */
  changeSheet: (world: World, me: Person, id: string, changes: object): void =>
    void changeCharacter(world, me, id, {
      sheet: { ...findCharacter(world, me, id)[1].sheet, ...changes },
    }),
  /** By the game master's hand, on the map or not. */
  hurt: (world: World, campaign: Campaign, { id }: { id: string }, amount: number): void =>
    void hurtCharacter(world, ...findCharacter(world, campaign.gm, id), amount),
  addHomebrew: (_: World, ...given: Parameters<typeof addHomebrew>) => addHomebrew(...given),

  changeHub,
  // Also sets sessionsBefore to 0, whatever it was, as the two are sent together as one progress.
  setPartyLevel: (world: World, campaign: Campaign, level: number): void =>
    changeHub(world, campaign.gm, campaign, { progress: { level, sessionsBefore: 0 } }),
  continueCampaign,
  addSession,
  changeSession,
  answerSession,
  addQuest: (_: World, ...given: Parameters<typeof addQuest>) => addQuest(...given),
  addLoot,
  splitCoins,
  writeJournal,
  rewriteJournal,

  startFight,
  stepFight,
  attack,
  damageToken,
  drawFog,

  handoutsFor: (_: World, ...given: Parameters<typeof handoutsFor>) => handoutsFor(...given),
  writeHandout,
  changeHandout,
  deleteHandout,
  addTrack,
  deleteTrack,
  stepMusic,

  roll,
  loadDice,

  /** In a chat: one die with twenty sides that shows what it is told to. */
  rollDice(
    world: World,
    me: Person,
    chat: Chat,
    { shows, bonus, label }: { shows: number; bonus: number; label?: string },
  ): Message {
    // The die has to be loaded before the line is said, because saying it is what rolls.
    loadDice(world, shows);
    // A bonus of 3 with the label Stealth gives "/roll 1d20 + 3 # Stealth". An empty label is left
    // out like a missing one, and a bonus below zero is written as "+ -1".
    return say(world, me, chat, `/roll 1d20 + ${bonus}${label ? ` # ${label}` : ""}`);
  },
};
