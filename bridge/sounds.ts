import { isOneOf } from "./checks";

/** What the events without sounds of their own offer, in that order. */
export const ALERT_SOUNDS = [
  "lowComet",
  "chime",
  "sparkTrail",
  "dewdrop",
  "starfall",
  "pebble",
  "hello",
  "goodnight",
  "glowOn",
  "glowOff",
  "blinkIn",
  "blinkOut",
  "pluck",
  "fade",
  "comet",
  "twinStars",
  "constellation",
  "nebula",
  "starlightPing",
  "moonrise",
  "hollowWood",
  "nightBreeze",
  "ember",
  "orbit",
  "stardust",
  "aurora",
  "skyLantern",
  "deepSpace",
  "none",
] as const;

/** The sounds that a person may choose for each event, in the order in which they are offered. */
export const ROW_CHOICES = {
  message: [
    "mmHm",
    "hollowWood",
    "nightBreeze",
    "nudge",
    "tapShoulder",
    "heyHum",
    "brightGlow",
    "doubleNudge",
    "callOut",
    "lanternUp",
    "mmHmQ",
    "starNudge",
    "ripple",
    "none",
  ],
  messageSent: [
    "softWhoosh",
    "flick",
    "lift",
    "puff",
    "sendOff",
    "float",
    "paperPlane",
    "skip",
    "breeze",
    "hop",
    "none",
  ],
  login: ["duskwing", "lowGlow", "nimbroChord", "none"],
  logout: ["goodbyeSoft", "hushHum", "none"],
  callConnected: ["whistleUp", "none"],
  callEnded: ["whistleDown", "none"],
  memberJoined: ["bubbleIn", "none"],
  memberLeft: ["bubbleOut", "none"],
  ringtone: ["doowop", "none"],
  outgoing: ["humHum", "none"],
} as const;

export const SOUND_CHOICES = {
  ...ROW_CHOICES,
  constellationMessage: ALERT_SOUNDS,
  friendRequest: ALERT_SOUNDS,
  friendOnline: ALERT_SOUNDS,
};

export type SoundEvent = keyof typeof SOUND_CHOICES;

export type SoundSettings = {
  enabled: boolean;
  /** Whether do-not-disturb silences sounds and notifications. */
  dndSilence: boolean;
  /** Whole percent. */
  volume: number;
  /** For rings: whole percent of `volume`. */
  callVolume: number;
} & { [Event in SoundEvent]: (typeof SOUND_CHOICES)[Event][number] };

export const DEFAULT_SOUNDS: Readonly<SoundSettings> = {
  enabled: true,
  dndSilence: true,
  volume: 100,
  callVolume: 100,
  message: "mmHm",
  messageSent: "none",
  constellationMessage: "skyLantern",
  friendRequest: "nightBreeze",
  friendOnline: "hollowWood",
  login: "duskwing",
  logout: "goodbyeSoft",
  callConnected: "whistleUp",
  callEnded: "whistleDown",
  memberJoined: "bubbleIn",
  memberLeft: "bubbleOut",
  ringtone: "doowop",
  outgoing: "humHum",
};

const choicesByEvent = new Map<string, readonly string[]>(Object.entries(SOUND_CHOICES));

/** Whether one key of the sound settings may hold this value. */
export function soundSettingOk(key: string, value: unknown): boolean {
  if (key === "enabled" || key === "dndSilence") return typeof value === "boolean";
  if (key === "volume" || key === "callVolume") {
    return typeof value === "number" && Number.isInteger(value) && value >= 0 && value <= 100;
  }
  return isOneOf(value, choicesByEvent.get(key) ?? []);
}
