import {
  type Stage,
  type StageMe,
  type StagePass,
  stageMe,
  stagePass,
} from "../../../../bridge/records/constellations/Stage";
import { flag, nothing, or, shape } from "../../../../bridge/shape";
import { ask, nebulaPath } from "../request";

const mine = shape<{ me: StageMe }>({ me: stageMe });
const live = shape<{ live: boolean }>({ live: or(flag, false) });

const pathOf = (id: string, nebulaId: string) => `${nebulaPath(id, nebulaId)}/stage`;

/** What the page asks of the server about the stage of one nebula. */
export const stageApi = {
  get: (id: string, nebulaId: string) => ask(mine, "GET", pathOf(id, nebulaId)),
  start: (id: string, nebulaId: string, values: Pick<Stage, "topic">) =>
    ask(stagePass, "POST", pathOf(id, nebulaId), values),
  change: (
    id: string,
    nebulaId: string,
    changes: Partial<Pick<Stage, "handsOn" | "listenerChat" | "speakerLimit">>,
  ) => ask(nothing, "PATCH", pathOf(id, nebulaId), changes),
  end: (id: string, nebulaId: string) => ask(nothing, "DELETE", pathOf(id, nebulaId)),
  hand: (id: string, nebulaId: string, up: boolean) =>
    ask(mine, "POST", `${pathOf(id, nebulaId)}/hand`, { up }),
  invite: (id: string, nebulaId: string, userId: string) =>
    ask(nothing, "POST", `${pathOf(id, nebulaId)}/invite`, { userId, invited: true }),
  audience: (id: string, nebulaId: string, userId: string) =>
    ask(nothing, "POST", `${pathOf(id, nebulaId)}/audience`, { userId }),

  join: (id: string, nebulaId: string, as: StagePass["role"]) =>
    ask(stagePass, "POST", `${pathOf(id, nebulaId)}/join`, { as }),
  ping: (id: string, nebulaId: string, as: StagePass["role"]) =>
    ask(live, "POST", `${pathOf(id, nebulaId)}/ping`, { as }),
  leave: (id: string, nebulaId: string) => ask(nothing, "POST", `${pathOf(id, nebulaId)}/leave`),
};
