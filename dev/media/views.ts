/*
 * Decides which packets of a publication reach which members. Each viewer has a view that joins
 * their own wishes with the owner's permission; updateView has to run again whenever either
 * changes, since passOn only reads the result. Ending the views also ends the source, if it can be
 * ended from here.
 */
import { TrackType } from "@livekit/protocol";
import type { RtpPacket } from "werift";
import type { Member, Publication, View } from "./Member";

function isAllowed({ permission }: Member, { info }: Publication, viewer: Member): boolean {
  if (!permission || permission.allParticipants) return true;
  return permission.trackPermissions.some(
    ({ participantSid, participantIdentity, allTracks, trackSids }) =>
      (participantSid === viewer.sid || participantIdentity === viewer.identity) &&
      (allTracks || trackSids.includes(info.sid)),
  );
}

/** Opens or closes the way between a publication and a member, as both sides have it by now. */
export function updateView(
  owner: Member,
  publication: Publication,
  viewer: Member,
  wish: Partial<Pick<View, "isWanted" | "isPaused">> = {},
): void {
  const { browser } = viewer;
  const { info, source, views } = publication;
  if (!browser || !source) return;
  // A new view starts as allowed, so a viewer who may see is told nothing, while one who may not
  // is told at once.
  const view = views.get(viewer) ?? {
    isWanted: browser.takesAll,
    isPaused: false,
    isAllowed: true,
    isOpen: false,
  };
  views.set(viewer, Object.assign(view, wish));

  const allowed = isAllowed(owner, publication, viewer);
  if (allowed !== view.isAllowed) {
    view.isAllowed = allowed;
    const value = { participantSid: owner.sid, trackSid: info.sid, allowed };
    browser.tell({ case: "subscriptionPermissionUpdate", value });
  }
  // Only an unwanted view loses its line. Pausing or withdrawn permission keeps the line and
  // merely stops the packets, so the view can reopen on the same one.
  if (!view.isWanted) {
    view.line?.end();
    view.line = undefined;
  } else if (allowed) {
    view.line ??= browser.downstream.add({
      kind: info.type === TrackType.VIDEO ? "video" : "audio",
      name: `${owner.sid}|${info.sid}`,
      onPictureNeeded: source.askForPicture,
    });
  }
  const wasOpen = view.isOpen;
  view.isOpen = view.isWanted && allowed && !view.isPaused;
  // Pictures build on earlier ones, so a viewer who comes in midway needs a whole one to begin
  // with. Asked for only on the change from closed to open.
  if (view.isOpen && !wasOpen) source.askForPicture();
}

export function passOn({ views }: Publication, packet: RtpPacket): void {
  for (const { isOpen, line } of views.values()) if (isOpen) line?.pass(packet);
}

export function endViews({ views, source }: Publication): void {
  source?.end?.();
  for (const { line } of views.values()) line?.end();
  views.clear();
}
