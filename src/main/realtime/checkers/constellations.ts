import {
  CONSTELLATION_COLORS,
  type ConstellationInvite,
  nebulaVoiceState,
} from "../../../../bridge/records/Constellation";
import type {
  ConstellationEvent,
  NebulaAlert,
  PlannedEventAlert,
} from "../../../../bridge/records/events/constellations";
import type { User } from "../../../../bridge/records/User";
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
  type Reader,
  shape,
  textUpTo,
  UNFIT,
  wholeText,
} from "../../../../bridge/shape";
import { type Checkers, noFields } from "./checker";

const USUAL_RAID_SECONDS = 60;

const name = or(textUpTo(100), "");
const nameOr =
  (standIn: string): Reader<string> =>
  (value) =>
    name(value) || standIn;

const aboutConstellation = shape({ constellationId: id });

/** The constellation comes in a record of its own. */
const sentInvite = shape({
  id,
  constellation: shape({
    id,
    name: nameOr("A constellation"),
    color: or(oneOf(...CONSTELLATION_COLORS), "ember"),
    iconVersion: orNull(id),
    memberCount: count,
  }),
  by: shape<User>({
    id,
    username: or(textUpTo(40), ""),
    displayName: nameOr("Someone"),
    avatarVersion: orNull(id),
  }),
});

const invite: Reader<ConstellationInvite> = (value) => {
  const sent = sentInvite(value);
  if (sent === UNFIT) return UNFIT;
  const { constellation, ...rest } = sent;
  return { ...constellation, ...rest, constellationId: constellation.id };
};

const activity = {
  constellationId: id,
  nebulaId: id,
  conversationId: id,
  senderId: id,
  mentions: firstOf(300, id),
};

const nebulaAlert = shape<NebulaAlert>({
  alert: oneOf("message", "mention"),
  nebulaName: name,
  constellationName: name,
  senderName: nameOr("Someone"),
  senderAvatarVersion: (value) => orNull(textUpTo(40))(orNull(id)(value)),
  preview: or(textUpTo(200), ""),
});

const planned = { constellationId: id, eventId: id };

const plannedAlert = shape<PlannedEventAlert>({
  phase: oneOf("reminder", "started"),
  title: nameOr("An event"),
  constellationName: name,
  voiceNebulaId: orNull(id),
  voiceName: name,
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
  "constellation:invited": shape({ invite }),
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
