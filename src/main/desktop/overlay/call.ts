// The main window has the call: it tells the overlay of it, and is told what to do.
import { isOneOf, isRecord } from "../../../../bridge/checks";
import { channelName } from "../../../../bridge/contract";
import type {
  OverlayPerson,
  OverlayVoice,
  RelayedCommand,
} from "../../../../bridge/records/Overlay";
import { sendToPages } from "../../basics/events";
import { mainWindow } from "../../windows/mainWindow";
import { isId } from "./settings";

/**
 * Counted before the people are checked, so entries that are dropped use up places too: of 63 with
 * two bad ones among the first 50, 48 remain.
 */
const PEOPLE_MAX = 50;
const TITLE_MAX = 80;
const NAME_MAX = 64;

/**
 * Null drops the person from the list. The record is built anew, so unknown fields go no further,
 * and a flag is true only for true itself: 1 becomes false.
 */
function cleanPerson(value: unknown): OverlayPerson | null {
  if (!isRecord(value) || !isId(value.id)) return null;
  const { id, displayName, avatarVersion } = value;
  if (typeof displayName !== "string") return null;
  return {
    id,
    displayName: displayName.slice(0, NAME_MAX),
    avatarVersion: typeof avatarVersion === "string" ? avatarVersion.slice(0, NAME_MAX) : null,
    speaking: value.speaking === true,
    muted: value.muted === true,
    me: value.me === true,
  };
}

/** Null for no call. */
export function cleanVoice(value: unknown): OverlayVoice | null {
  // Without a list of people there is no call, whatever else is given. Other bad fields fall back:
  // a title of 1 becomes empty, an unknown kind "dm".
  if (!isRecord(value) || !Array.isArray(value.people)) return null;
  return {
    title: typeof value.title === "string" ? value.title.slice(0, TITLE_MAX) : "",
    kind: isOneOf(value.kind, ["group", "nebula"]) ? value.kind : "dm",
    people: value.people.slice(0, PEOPLE_MAX).flatMap((person) => cleanPerson(person) ?? []),
    micOn: value.micOn === true,
    sharing: value.sharing === true,
    connected: value.connected === true,
  };
}

export function commandCall(command: RelayedCommand): void {
  // Without a main window the command is dropped, not kept for later.
  const window = mainWindow();
  if (window) sendToPages(channelName(["overlay", "onCommand"]), command, [window]);
}
