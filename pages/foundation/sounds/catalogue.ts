import duskwing from "../../../resources/sounds/login-duskwing.ogg";
import lowGlow from "../../../resources/sounds/login-low-glow.ogg";
import nimbroChord from "../../../resources/sounds/login-nimbro-chord.ogg";
import goodbyeSoft from "../../../resources/sounds/logoff-goodbye-soft.ogg";
import hushHum from "../../../resources/sounds/logoff-hush-hum.ogg";

/** The sounds that ship with the app, by the word that the settings store. */
export const APP_SOUND_FILES = {
  duskwing: { label: "Duskwing", file: duskwing },
  lowGlow: { label: "Low glow", file: lowGlow },
  nimbroChord: { label: "Nim-bot", file: nimbroChord },
  goodbyeSoft: { label: "Good-bye", file: goodbyeSoft },
  hushHum: { label: "Hush hum", file: hushHum },
};
