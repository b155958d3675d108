import {
  type DisplayMediaRequestHandlerHandlerRequest as CaptureRequest,
  type MediaAccessPermissionRequest,
  type Streams,
  session,
  type Video,
} from "electron";
import { isOneOf } from "../../../bridge/checks";
import { isAppUrl, showsApp } from "./appPage";
import { askMacMediaAccess } from "./macPrivacy";

/** Hands out, once, the screen or window that the person has just picked. */
type PickedScreen = () => Promise<{ source: Video; sound: boolean } | null>;

const ALLOWED_PERMISSIONS = new Set([
  "media",
  "clipboard-sanitized-write",
  "fullscreen",
  "speaker-selection",
  // Without it a request to capture the screen never gets as far as `captureFor`.
  "display-capture",
]);

const isAllowed = (permission: string, address: string): boolean =>
  ALLOWED_PERMISSIONS.has(permission) && isAppUrl(address);

async function grants(
  permission: string,
  { requestingUrl, mediaTypes }: MediaAccessPermissionRequest,
): Promise<boolean> {
  if (!isAllowed(permission, requestingUrl)) return false;
  if (permission !== "media") return true;
  if (!mediaTypes?.every((type) => isOneOf(type, ["audio", "video"]))) return false;
  return askMacMediaAccess(mediaTypes);
}

/** What a page gets to capture; null refuses. */
export async function captureFor(
  { frame, audioRequested }: Pick<CaptureRequest, "frame" | "audioRequested">,
  pickedScreen: PickedScreen,
): Promise<Streams | null> {
  if (!showsApp(frame)) return null;
  try {
    const picked = await pickedScreen();
    if (picked) {
      const video = picked.source;
      return picked.sound && audioRequested ? { video, audio: "loopback" } : { video };
    }
    console.warn("[screen share] the picked screen or window was not found");
  } catch (error) {
    console.warn("[screen share] failed", error);
  }
  return null;
}

export function setUpPermissions(pickedScreen: PickedScreen): void {
  const { defaultSession } = session;
  defaultSession.setPermissionRequestHandler((_page, permission, answer, request) => {
    grants(permission, request).then(answer);
  });
  defaultSession.setPermissionCheckHandler((page, permission, _origin, { requestingUrl }) =>
    isAllowed(permission, requestingUrl || (page?.getURL() ?? "")),
  );
  defaultSession.setDisplayMediaRequestHandler((request, answer) => {
    captureFor(request, pickedScreen).then(answer);
  });
}
