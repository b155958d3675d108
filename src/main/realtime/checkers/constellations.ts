import {
  constellationInvite,
  nameOr,
} from "../../../../bridge/records/constellations/Constellation";
import { nebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type {
  ConstellationEvent,
  NebulaAlert,
  PlannedEventAlert,
} from "../../../../bridge/records/events/constellations";
import {
  anyOf,
  count,
  firstOf,
  id,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  textUpTo,
  wholeText,
} from "../../../../bridge/shape";
import { type Checkers, noFields } from "./checker";

const USUAL_RAID_SECONDS = 60;

const aboutConstellation = shape({ constellationId: id });

const activity = {
  constellationId: id,
  nebulaId: id,
  conversationId: id,
  senderId: id,
  mentions: firstOf(300, id),
};

const nebulaAlert = shape<NebulaAlert>({
  alert: oneOf("message", "mention"),
  nebulaName: nameOr(""),
  constellationName: nameOr(""),
  senderName: nameOr("Someone"),
  senderAvatarVersion: (value) => orNull(textUpTo(40))(orNull(id)(value)),
  preview: or(textUpTo(200), ""),
});

const planned = { constellationId: id, eventId: id };

const plannedAlert = shape<PlannedEventAlert>({
  phase: oneOf("reminder", "started"),
  title: nameOr("An event"),
  constellationName: nameOr(""),
  voiceNebulaId: orNull(id),
  voiceName: nameOr(""),
  nebulaId: orNull(id),
  conversationId: orNull(id),
  inVoice: count,
});

export const constellationCheckers: Checkers<ConstellationEvent> = {
  "constellations:changed": noFields,
  "inbox:changed": noFields,

  "constellation:updated": aboutConstellation,
  "emoji:changed": aboutConstellation,
  "nightwatch:changed": aboutConstellation,
  "discord:newChannel": shape({ constellationId: wholeText }),

  "constellation:removed": anyOf(
    shape({
      ...aboutConstellation.fields,
      reason: oneOf("banned"),
      banReason: optional(textUpTo(200)),
    }),
    shape({
      ...aboutConstellation.fields,
      reason: or(oneOf("kicked", "taken_down"), "deleted"),
    }),
  ),
  "constellation:activity": anyOf(
    shape({ ...activity, ...nebulaAlert.fields }),
    shape({ ...activity, alert: () => null }),
  ),
  "constellation:voice": shape({ ...aboutConstellation.fields, voice: nebulaVoiceState }),
  "constellation:invited": shape({ invite: constellationInvite }),
  "constellation:event": anyOf(
    shape({ ...planned, ...plannedAlert.fields }),
    shape({ ...planned, phase: () => "changed" as const }),
  ),
  "constellation:raid": shape({
    ...aboutConstellation.fields,
    pausedUntil: textUpTo(40),
    joins: or(number, 0),
    newAccounts: or(number, 0),
    seconds: or(number, USUAL_RAID_SECONDS),
  }),
  "constellation:appeal": shape({
    ...aboutConstellation.fields,
    decision: oneOf("accept", "deny"),
  }),
};
