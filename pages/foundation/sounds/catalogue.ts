/*
 * Builds the table of built-in sounds, from which playback, rings and previews take a file address
 * and, for some rings, a cycle length. Two small builders turn a label and a file name into an
 * entry, and the address is looked up while the module loads, so a name without a file makes the
 * import itself fail. Settings hold the key of an entry as a plain string, which goes through a
 * checked lookup that answers undefined for a foreign word. Code that already holds a typed key
 * may index the table directly.
 */
import { soundFile } from "./files";

/**
 * One entry of the table. Whoever plays it chooses the path by `loop`: a preview with a cycle
 * length goes through the decoded graph for three cycles, and one without it is played once by a
 * media element.
 */
export interface AppSound {
  /**
   * Text for display, and no key: "Lantern" and "Bubble" each stand on two entries. Settings store
   * the property name in the table, so a label can change freely, while a renamed property turns a
   * stored choice into silence.
   */
  label: string;
  /** The address of its file. */
  file: string;
  /**
   * Set by the `ring` builder alone; entries made by `sound` lack it. It is independent of `loop`,
   * since `ring` and `jingle` have a direction but no cycle length.
   */
  ring?: "in" | "out";
  /** For a ring that is made as one seamless cycle: its length in seconds. */
  loop?: number;
}

/**
 * `soundFile` throws for a name that has no .ogg file, and this runs for each entry at load. One
 * misspelt name therefore takes away the whole catalogue: `playback.ts` catches the failed import
 * and then stays silent for every event.
 */
const sound = (label: string, name: string): AppSound => ({ label, file: soundFile(name) });

/**
 * Inside the body `ring` is the parameter, which hides the function of the same name. Without
 * `loop`, `startLoop` passes Infinity, and `playDecoded` cuts that down to the length of the file,
 * so the whole file repeats.
 */
const ring = (ring: "in" | "out", label: string, name: string, loop?: number): AppSound => ({
  ...sound(label, name),
  ring,
  loop,
});

/** The sounds that ship with the app, by the word that the settings store. */
export const APP_SOUND_FILES = {
  // Alerts, and the two rings that the app began with
  chime: sound("Rizedez chime", "message"),
  hello: sound("Nimbro hello", "login"),
  ring: ring("in", "Glow ring", "ringtone"),
  jingle: ring("out", "Nimbro jingle", "outgoing"),
  glowOn: sound("Glow on", "glow-on"),
  glowOff: sound("Glow off", "glow-off"),
  blinkIn: sound("Blink in", "blink-in"),
  blinkOut: sound("Blink out", "blink-out"),
  goodnight: sound("Nimbro goodnight", "goodnight"),
  sparkTrail: sound("Spark trail", "spark-trail"),
  dewdrop: sound("Dewdrop", "dewdrop"),
  starfall: sound("Starfall", "starfall"),
  pebble: sound("Pebble", "pebble"),
  pluck: sound("Pluck", "pluck"),
  fade: sound("Fade", "fade"),
  comet: sound("Comet", "comet"),
  lowComet: sound("Low comet", "low-comet"),
  twinStars: sound("Twin stars", "twin-stars"),
  constellation: sound("Constellation", "constellation"),
  nebula: sound("Nebula", "nebula"),
  starlightPing: sound("Starlight ping", "starlight-ping"),
  moonrise: sound("Moonrise", "moonrise"),
  hollowWood: sound("Hollow wood", "hollow-wood"),
  nightBreeze: sound("Night breeze", "night-breeze"),
  ember: sound("Ember", "ember"),
  orbit: sound("Orbit", "orbit"),
  stardust: sound("Stardust", "stardust"),
  aurora: sound("Aurora", "aurora"),
  skyLantern: sound("Lantern", "sky-lantern"),
  deepSpace: sound("Deep space", "deep-space"),

  // Older rings, which no row of the settings offers
  synthArp: ring("out", "Synth arp", "ring-out-synth-arp", 4),
  lantern: ring("out", "Lantern", "ring-out-lantern", 3),
  fireflyOut: ring("out", "Rizedez", "ring-out-firefly", 2.8),
  marimbaOut: ring("out", "Marimba", "ring-out-marimba", 3),
  glassOut: ring("out", "Glass", "ring-out-glass", 3.2),
  breathe: ring("out", "Breathe", "ring-out-breathe", 3.4),
  kalimbaOut: ring("out", "Kalimba", "ring-out-kalimba", 3),
  evening: ring("out", "Evening", "ring-out-evening", 6),
  pixel: ring("out", "Pixel", "ring-out-pixel", 2.24),
  vibesOut: ring("out", "Vibes", "ring-out-vibes", 5),
  musicBox: ring("out", "Music box", "ring-out-musicbox", 3.2),
  nightDrive: ring("out", "Night drive", "ring-out-nightdrive", 4),
  steelOut: ring("out", "Steel drum", "ring-out-steel", 3.04),
  digital: ring("out", "Digital", "ring-out-digital", 3),
  fireflyDance: ring("in", "Rizedez dance", "ring-in-firefly", 2.8),
  glowBells: ring("in", "Glow bells", "ring-in-glowbells", 3.2),
  marimbaRing: ring("in", "Marimba", "ring-in-marimba", 2.8),
  kalimbaRing: ring("in", "Kalimba", "ring-in-kalimba", 3),
  glassChimes: ring("in", "Glass chimes", "ring-in-glass", 3),
  classic: ring("in", "Classic", "ring-in-classic", 3),
  electro: ring("in", "Electro", "ring-in-electro", 2.6),
  chiptune: ring("in", "Chiptune", "ring-in-chiptune", 2.6),
  groove: ring("in", "Groove", "ring-in-groove", 2.6),
  steelDrums: ring("in", "Steel drums", "ring-in-steel", 2.8),
  vibesRing: ring("in", "Vibes", "ring-in-vibes", 2.8),
  digitalBells: ring("in", "Digital bells", "ring-in-fmbells", 2.8),

  // Made for one event each
  whistleUp: sound("Whistle up", "whistle-up"),
  whistleDown: sound("Whistle down", "whistle-down"),
  bubbleIn: sound("Bubble", "bubble-in"),
  bubbleOut: sound("Bubble", "bubble-out"),
  doowop: ring("in", "Doo-wop", "ring-in-doowop", 2.4),
  humHum: ring("out", "Hum hum", "ring-out-hum", 2),
  mmHm: sound("Mm-hm", "msg-mmhm"),
  nudge: sound("Nudge", "msg-nudge"),
  tapShoulder: sound("Tap on the shoulder", "msg-tap-shoulder"),
  heyHum: sound("Hey (hummed)", "msg-hey-hum"),
  brightGlow: sound("Bright glow", "msg-bright-glow"),
  doubleNudge: sound("Double nudge", "msg-double-nudge"),
  callOut: sound("Call out", "msg-call-out"),
  lanternUp: sound("Lantern up", "msg-lantern-up"),
  mmHmQ: sound("Mm-hm?", "msg-mmhm-q"),
  starNudge: sound("Star nudge", "msg-star-nudge"),
  ripple: sound("Ripple", "msg-ripple"),
  duskwing: sound("Duskwing", "login-duskwing"),
  lowGlow: sound("Low glow", "login-low-glow"),
  nimbroHum: sound("Nim-bro hummed", "login-nimbro-hum"),
  nimbroChord: sound("Nim-bot", "login-nimbro-chord"),
  dawnHum: sound("Dawn hum", "login-dawn-hum"),
  goodbyeSoft: sound("Good-bye", "logoff-goodbye-soft"),
  hushHum: sound("Hush hum", "logoff-hush-hum"),
  softWhoosh: sound("Soft whoosh", "sent-whoosh"),
  flick: sound("Flick", "sent-flick"),
  lift: sound("Lift", "sent-lift"),
  puff: sound("Puff", "sent-puff"),
  sendOff: sound("Send-off", "sent-send-off"),
  float: sound("Float", "sent-float"),
  paperPlane: sound("Paper plane", "sent-paper-plane"),
  skip: sound("Skip", "sent-skip"),
  breeze: sound("Breeze", "sent-breeze"),
  hop: sound("Hop", "sent-hop"),
};

/**
 * Taken from the keys, so a new entry extends the type by itself. Annotating the table as a record
 * of strings would widen this to `string`, and a wrong id given to `previewSound` would no longer
 * fail to compile.
 */
export type SoundId = keyof typeof APP_SOUND_FILES;

/** The sound of a stored choice: none for "none", and for a word that is not known here. */
export const soundOf = (choice: string): AppSound | undefined =>
  Object.hasOwn(APP_SOUND_FILES, choice) ? APP_SOUND_FILES[choice as SoundId] : undefined;
