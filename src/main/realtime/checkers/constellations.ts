import { isOneOf } from "../../../../bridge/checks";
import {
  CONSTELLATION_COLORS,
  type ConstellationInvite,
  type NebulaVoiceState,
} from "../../../../bridge/records/Constellation";
import type {
  NebulaAlert,
  PlannedEventAlert,
} from "../../../../bridge/records/events/constellations";
import type { Checker, Checkers } from "./checker";
import {
  count,
  type Fields,
  fieldsOf,
  idList,
  idOrNull,
  isId,
  isString,
  LONGEST_TIME,
  text,
  textOrNull,
} from "./fields";

const LONGEST_NAME = 100;
const USUAL_RAID_SECONDS = 60;

const nameOr = (value: unknown, standIn = "") => text(value, LONGEST_NAME) || standIn;
const numberOr = (value: unknown, standIn: number) => (typeof value === "number" ? value : standIn);

function cleanVoice(value: unknown): NebulaVoiceState | null {
  const { nebulaId, callId, userIds, live, sharing, muted } = fieldsOf(value);
  if (!isId(nebulaId)) return null;
  return {
    nebulaId,
    callId: idOrNull(callId),
    userIds: idList(userIds),
    live: live === true,
    sharing: idList(sharing),
    muted: idList(muted),
  };
}

function cleanInvite(value: unknown): ConstellationInvite | null {
  const invite = fieldsOf(value);
  const {
    id: constellationId,
    name,
    color,
    iconVersion,
    memberCount,
  } = fieldsOf(invite.constellation);
  const by = fieldsOf(invite.by);
  if (!isId(invite.id) || !isId(constellationId) || !isId(by.id)) return null;
  return {
    id: invite.id,
    constellationId,
    name: nameOr(name, "A constellation"),
    color: isOneOf(color, CONSTELLATION_COLORS) ? color : "ember",
    iconVersion: idOrNull(iconVersion),
    memberCount: count(memberCount),
    by: {
      id: by.id,
      username: text(by.username, 40),
      displayName: nameOr(by.displayName, "Someone"),
      avatarVersion: idOrNull(by.avatarVersion),
    },
  };
}

function cleanNebulaAlert(payload: Fields): NebulaAlert | null {
  if (!isOneOf(payload.alert, ["message", "mention"])) return null;
  return {
    alert: payload.alert,
    nebulaName: nameOr(payload.nebulaName),
    constellationName: nameOr(payload.constellationName),
    senderName: nameOr(payload.senderName, "Someone"),
    senderAvatarVersion: textOrNull(idOrNull(payload.senderAvatarVersion), 40),
    preview: text(payload.preview, 200),
  };
}

function cleanEventAlert(payload: Fields): PlannedEventAlert | null {
  if (!isOneOf(payload.phase, ["reminder", "started"])) return null;
  return {
    phase: payload.phase,
    title: nameOr(payload.title, "An event"),
    constellationName: nameOr(payload.constellationName),
    voiceNebulaId: idOrNull(payload.voiceNebulaId),
    voiceName: nameOr(payload.voiceName),
    nebulaId: idOrNull(payload.nebulaId),
    conversationId: idOrNull(payload.conversationId),
    inVoice: count(payload.inVoice),
  };
}

const aboutConstellation =
  (type: "constellation:updated" | "emoji:changed" | "nightwatch:changed"): Checker =>
  ({ constellationId }) =>
    isId(constellationId) ? { type, constellationId } : null;

export const constellationCheckers: Checkers = {
  "constellations:changed": () => ({ type: "constellations:changed" }),
  "inbox:changed": () => ({ type: "inbox:changed" }),

  "constellation:updated": aboutConstellation("constellation:updated"),
  "emoji:changed": aboutConstellation("emoji:changed"),
  "nightwatch:changed": aboutConstellation("nightwatch:changed"),

  "discord:newChannel": ({ constellationId }) =>
    isString(constellationId) ? { type: "discord:newChannel", constellationId } : null,

  "constellation:removed"({ constellationId, reason, banReason }) {
    if (!isId(constellationId)) return null;
    return {
      type: "constellation:removed",
      constellationId,
      reason: isOneOf(reason, ["kicked", "banned", "taken_down"]) ? reason : "deleted",
      ...(reason === "banned" && isString(banReason) && { banReason: text(banReason, 200) }),
    };
  },

  "constellation:activity"(payload) {
    const { constellationId, nebulaId, conversationId, senderId } = payload;
    if (!isId(constellationId) || !isId(nebulaId) || !isId(conversationId) || !isId(senderId))
      return null;
    return {
      type: "constellation:activity",
      constellationId,
      nebulaId,
      conversationId,
      senderId,
      mentions: idList(payload.mentions),
      ...(cleanNebulaAlert(payload) ?? { alert: null }),
    };
  },

  "constellation:voice"({ constellationId, voice: sent }) {
    const voice = cleanVoice(sent);
    return voice && isId(constellationId)
      ? { type: "constellation:voice", constellationId, voice }
      : null;
  },

  "constellation:invited"(payload) {
    const invite = cleanInvite(payload.invite);
    return invite && { type: "constellation:invited", invite };
  },

  "constellation:event"(payload) {
    const { constellationId, eventId } = payload;
    if (!isId(constellationId) || !isId(eventId)) return null;
    return {
      type: "constellation:event",
      constellationId,
      eventId,
      ...(cleanEventAlert(payload) ?? { phase: "changed" }),
    };
  },

  "constellation:raid"({ constellationId, pausedUntil, joins, newAccounts, seconds }) {
    if (!isId(constellationId) || !isString(pausedUntil)) return null;
    return {
      type: "constellation:raid",
      constellationId,
      pausedUntil: text(pausedUntil, LONGEST_TIME),
      joins: numberOr(joins, 0),
      newAccounts: numberOr(newAccounts, 0),
      seconds: numberOr(seconds, USUAL_RAID_SECONDS),
    };
  },

  "constellation:appeal": ({ constellationId, decision }) =>
    isId(constellationId) && isOneOf(decision, ["accept", "deny"])
      ? { type: "constellation:appeal", constellationId, decision }
      : null,
};
