import { ALERTS } from "./alerts";
import { CALLS } from "./calls";
import { CAMPFIRE } from "./campfire";
import { INCOMING_RINGS } from "./incomingRings";
import { MESSAGES } from "./messages";
import { OUTGOING_RINGS } from "./outgoingRings";
import { PUSH_TO_TALK } from "./pushToTalk";
import { SENT } from "./sent";
import { SESSION } from "./session";

const FAMILIES = [
  ALERTS,
  MESSAGES,
  SENT,
  SESSION,
  CALLS,
  INCOMING_RINGS,
  OUTGOING_RINGS,
  PUSH_TO_TALK,
  CAMPFIRE,
];

export const SOUNDS = FAMILIES.flatMap((family) =>
  Object.entries(family.scores).map(([name, score]) => ({ name, score, family })),
);
