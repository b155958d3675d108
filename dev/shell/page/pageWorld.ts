import type { joinWorlds } from "./joinWorlds";
import type { paintedScreen } from "./paintedScreen";
import type { schemeAccess } from "./schemeAccess";
import type { Expose, Presence, Surroundings } from "./services";
import type { webviewTag } from "./webviewTag";

/** Makes the page's own world behave as it does in Electron, where Chromium would decide alone. */
export function pageWorld(
  parts: {
    joinWorlds: typeof joinWorlds;
    schemeAccess: typeof schemeAccess;
    paintedScreen: typeof paintedScreen;
    /** Null where the host has not switched it on. */
    webviewTag: typeof webviewTag | null;
  },
  headless: boolean,
  schemes: string[],
): void {
  function freeze(value: unknown): unknown {
    if (typeof value === "object" && value !== null) Object.values(value).forEach(freeze);
    return Object.freeze(value);
  }

  const expose: Expose = (name, value) => {
    Object.defineProperty(window, name, { value: freeze(value), enumerable: true });
  };
  const reach = parts.joinWorlds<Surroundings>("to-page", "to-bridge", expose);
  let reached: ReturnType<Surroundings> | undefined;
  // The bridge's world starts after this one.
  const around = () => {
    reached ??= reach();
    return reached;
  };

  parts.schemeAccess(schemes, (request) => around().fetchFromScheme(request));

  parts.webviewTag?.(around);

  // A page that came over plain HTTP has no devices.
  const devices: MediaDevices | undefined = navigator.mediaDevices;
  if (devices) {
    const { getUserMedia, getDisplayMedia } = devices;
    const refusal = () => new DOMException("Permission denied", "NotAllowedError");
    devices.getUserMedia = async (wanted = {}) => {
      const types = (["audio", "video"] as const).filter((type) => wanted[type]);
      if (!(await around().useDevices(types))) throw refusal();
      return getUserMedia.call(devices, wanted);
    };
    devices.getDisplayMedia = async (wanted = {}) => {
      const granted = await around().captureScreen(Boolean(wanted.audio));
      if (!granted) throw refusal();
      // Without a display there is nothing to see.
      if (!headless) return getDisplayMedia.call(devices, wanted);
      return parts.paintedScreen(granted, around().watchCaptures);
    };
  }

  // Without a display Chromium takes every page to be in front: the stand-in knows better.
  if (headless) {
    // Kept on this side, since pages ask often and each crossing takes its time.
    let known: Presence | undefined;
    const keep = (next: Presence) => {
      known = next;
    };
    const presence = () => {
      if (!known) around().watchPresence(keep);
      return known;
    };
    Object.defineProperties(document, {
      hasFocus: { value: () => presence()?.focused },
      hidden: { get: () => presence()?.hidden },
      visibilityState: { get: () => (document.hidden ? "hidden" : "visible") },
    });
  }
}
