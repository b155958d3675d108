import { offer } from "./offer";

export type Device = "microphone" | "camera" | "screen" | "accessibility";

/** What the person allowed in macOS's privacy settings, and what the app has asked for. */
export const privacy = {
  allowed: { microphone: true, camera: true, screen: true, accessibility: true },
  asked: [] as Device[],
};

export const systemPreferences = offer<Electron.SystemPreferences>()({
  getMediaAccessStatus: (device) => (privacy.allowed[device] ? "granted" : "denied"),

  async askForMediaAccess(device) {
    privacy.asked.push(device);
    return privacy.allowed[device];
  },

  isTrustedAccessibilityClient(asks) {
    if (asks) privacy.asked.push("accessibility");
    return privacy.allowed.accessibility;
  },
});
