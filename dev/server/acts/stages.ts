// Stages, for people without a window.
import type { StagePass } from "../../../bridge/records/constellations/Stage";
import type { KeptNebula } from "../world/constellations/constellation";
import {
  endStage,
  inviteToSpeak,
  joinStage,
  type KeptStage,
  raiseHand,
  seatSpeakers,
  stageIn,
  startStage,
} from "../world/constellations/stages";
import type { Person } from "../world/people";
import type { World } from "../world/world";

export const STAGE_ACTS = {
  startStage,
  stageIn: (_: World, nebula: KeptNebula) => stageIn(nebula),
  joinStage(world: World, me: Person, stage: KeptStage, as: StagePass["role"]): void {
    joinStage(world, me, stage, as);
    // Where no page listens yet, the first that does finds them there.
    void world.media?.then((media) => seatSpeakers(media, stage));
  },
  raiseHand,
  inviteToSpeak,
  endStage,
};
