import type { Stage } from "../../../../bridge/records/Stage";
import type { Checkers } from "./checker";
import { count, type Fields, fieldsOf, idList, isId, LONGEST_TIME, listOf, text } from "./fields";

const USUAL_SPEAKER_LIMIT = 25;
const HIGHEST_SPEAKER_LIMIT = 50;
const LARGEST_AUDIENCE = 1_000_000;
const MOST_LISTED = { speakers: 60, listeners: 24, hands: 100 };

/** The first entries of a list that name a person. */
const peopleIn = (list: unknown, most: number) =>
  listOf(list)
    .filter((entry): entry is Fields & { userId: string } => isId(fieldsOf(entry).userId))
    .slice(0, most);

function cleanStage(value: unknown): Stage | null {
  const stage = fieldsOf(value);
  const { id, nebulaId, startedBy, hands } = stage;
  if (!isId(id) || !isId(nebulaId) || !isId(startedBy)) return null;
  return {
    id,
    nebulaId,
    topic: text(stage.topic, 80),
    startedBy,
    startedAt: text(stage.startedAt, LONGEST_TIME),
    handsOn: stage.handsOn !== false,
    listenerChat: stage.listenerChat === true,
    speakerLimit: count(stage.speakerLimit, HIGHEST_SPEAKER_LIMIT) || USUAL_SPEAKER_LIMIT,
    speakers: peopleIn(stage.speakers, MOST_LISTED.speakers).map(({ userId, host, invited }) => ({
      userId,
      host: host === true,
      invited: invited === true,
    })),
    listenerCount: count(stage.listenerCount, LARGEST_AUDIENCE),
    listeners: idList(stage.listeners, MOST_LISTED.listeners),
    ...(Array.isArray(hands) && {
      hands: peopleIn(hands, MOST_LISTED.hands).map(({ userId, at }) => ({
        userId,
        at: text(at, LONGEST_TIME),
      })),
    }),
    handCount: count(stage.handCount, LARGEST_AUDIENCE),
  };
}

export const stageCheckers: Checkers = {
  "stage:updated"({ constellationId, nebulaId, stage: sent }) {
    if (!isId(constellationId) || !isId(nebulaId)) return null;
    // Only a plain null ends the stage: a broken one must not look like that.
    const stage = cleanStage(sent);
    if (sent !== null && !stage) return null;
    return { type: "stage:updated", constellationId, nebulaId, stage };
  },

  "stage:invited"({ constellationId, nebulaId, byName, invited }) {
    if (!isId(constellationId) || !isId(nebulaId)) return null;
    return {
      type: "stage:invited",
      constellationId,
      nebulaId,
      byName: text(byName, 64),
      invited: invited !== false,
    };
  },

  "stage:moved": ({ constellationId, nebulaId }) =>
    isId(constellationId) && isId(nebulaId)
      ? { type: "stage:moved", constellationId, nebulaId }
      : null,
};
