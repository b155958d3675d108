// A whole table, as somebody finds it who opens it.
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import type { Person } from "../people";
import type { World } from "../world";
import { type Campaign, homeOf, mayDelete, roleOf, runs } from "./campaign";
import { charactersFor } from "./characters";
import { fightFor } from "./fight/fight";
import { handoutsFor } from "./handouts";
import { tableMembers } from "./members";
import { musicOf } from "./music";
import { maySee } from "./rolling";
import { sceneFor, scenesIn, tokensFor } from "./sight";

/**
 * Nearly everything here is worked out for `me`, so one person's result must not be handed to
 * another. The rolls are filtered before they are cut to 100, so that hidden ones take up no
 * places: of 130 rolls with 40 hidden from `me`, the 90 others all come through. Without an active
 * scene, `scene` is null and `tokens` empty, while `scenes` is still filled. Whoever doesn't run
 * the campaign gets an empty `pending`. Somebody with no entry in `told` starts at `seq` 0.
 */
export function tableFor(world: World, campaign: Campaign, me: Person): TableState {
  const { id, name, chat, scene, rolls, told, openInCallId, live, settings } = campaign;
  return {
    seq: told.get(me) ?? 0,
    serverNow: Date.parse(world.clock.stamp()),
    campaign: {
      id,
      name,
      home: homeOf(chat),
      activeSceneId: scene?.id ?? null,
      openInCallId,
      live,
      settings,
      canDelete: mayDelete(world, me, campaign),
    },
    myRole: roleOf(campaign, me),
    members: tableMembers(campaign, me),
    present: [...campaign.present.keys()].map((person) => person.id),
    scenes: scenesIn(campaign),
    scene: scene && sceneFor(campaign, scene, me),
    tokens: scene ? tokensFor(campaign, scene, me) : [],
    characters: charactersFor(campaign, me),
    rolls: rolls.filter((roll) => maySee(campaign, me, roll)).slice(0, 100),
    pending: runs(campaign, me) ? campaign.pending : [],
    combat: fightFor(campaign, me),
    handouts: handoutsFor(campaign, me),
    ...musicOf(campaign),
  };
}
