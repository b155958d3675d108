import { ofMediaService } from "../../mediaJoin";
import {
  countUpTo,
  firstOf,
  flag,
  id,
  ifList,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  textUpTo,
} from "../../shape";
import { type MediaJoin, mediaJoin } from "../Call";

export interface StageSpeaker {
  userId: string;
  host: boolean;
  invited: boolean;
}

export interface RaisedHand {
  userId: string;
  at: string;
}

/** What is live in a stage nebula. */
export interface Stage {
  id: string;
  nebulaId: string;
  topic: string;
  startedBy: string;
  startedAt: string;
  /** Listeners may raise a hand. */
  handsOn: boolean;
  listenerChat: boolean;
  speakerLimit: number;
  speakers: StageSpeaker[];
  listenerCount: number;
  /** The ids of the first few. */
  listeners: string[];
  /** The server may give the count alone. */
  hands?: RaisedHand[];
  handCount: number;
}

/** How the viewer stands on a stage. */
export interface StageMe {
  /** "invited" while they may come up to speak. */
  role: string | null;
  handUp: boolean;
}

/** The way into the room of a stage. */
export interface StagePass extends MediaJoin {
  /** Whoever does not speak listens. */
  role: "speaker" | "listener";
}

const USUAL_SPEAKER_LIMIT = 25;
const HIGHEST_SPEAKER_LIMIT = 50;
const AUDIENCE_MAX = 1_000_000;

const timeText = or(textUpTo(40), "");
const audience = countUpTo(AUDIENCE_MAX);

export const stage = shape<Stage>({
  id,
  nebulaId: id,
  topic: or(textUpTo(80), ""),
  startedBy: id,
  startedAt: timeText,
  handsOn: or(flag, true),
  listenerChat: or(flag, false),
  speakerLimit: (value) => countUpTo(HIGHEST_SPEAKER_LIMIT)(value) || USUAL_SPEAKER_LIMIT,
  speakers: firstOf(
    60,
    shape<StageSpeaker>({ userId: id, host: or(flag, false), invited: or(flag, false) }),
  ),
  listenerCount: audience,
  listeners: firstOf(24, id),
  hands: optional(ifList(firstOf(100, shape<RaisedHand>({ userId: id, at: timeText })))),
  handCount: audience,
});

export const stageMe = shape<StageMe>({ role: orNull(id), handUp: or(flag, false) });

export const stagePass = ofMediaService(
  shape<StagePass>({ ...mediaJoin.fields, role: or(oneOf("speaker"), "listener") }),
);
