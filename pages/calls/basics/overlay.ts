// The window over a game shows who is in the call, and has buttons for it.
import type { OverlayPerson, OverlayVoice, RelayedCommand } from "../../../bridge/records/Overlay";
import type { User } from "../../../bridge/records/User";
import { reuse } from "../../foundation/answers/reuse";
import { session } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { answer, decline, shareScreen, toggleMic } from "./actions";
import { hangUp } from "./leaving";
import type { CallState } from "./records";
import { isInCall, isMicOn } from "./rules";
import { useCalls } from "./store";

function me(calls: CallState, user: User): OverlayPerson {
  const { id, displayName, avatarVersion } = user;
  return {
    id,
    displayName,
    avatarVersion,
    speaking: calls.room?.localParticipant.isSpeaking ?? false,
    muted: isInCall(calls.current) && !isMicOn(calls),
    me: true,
  };
}

function others({ current, room }: CallState): OverlayPerson[] {
  const people = current?.chat.people ?? [];
  // Whoever is rung stays in sight until somebody is there.
  if (!room || (!isInCall(current) && room.remoteParticipants.size === 0)) {
    // Just the first of the chat's people is shown while it rings. In a group the rest stay out
    // until they are in the room.
    return people.slice(0, 1).map(({ id, displayName, avatarVersion }) => ({
      id,
      displayName,
      avatarVersion,
      speaking: false,
      muted: false,
      me: false,
    }));
  }
  // From here on the room decides who is listed, and the chat only lends names and pictures.
  return [...room.remoteParticipants.values()].map((participant) => {
    const { identity, name, isSpeaking, isMicrophoneEnabled } = participant;
    const person = people.find(({ id }) => id === identity);
    // The chat's name comes first, then the room's. The room's may be an empty string, which is
    // why it falls through with || and not with ??.
    return {
      id: identity,
      displayName: person?.displayName ?? (name || "Someone"),
      avatarVersion: person?.avatarVersion ?? null,
      speaking: isSpeaking,
      muted: !isMicrophoneEnabled,
      me: false,
    };
  });
}

/**
 * The panel is built anew from the state each time and changes nothing. Null means that there is
 * no call, and clears what the window shows.
 */
export function voicePanel(calls: CallState, user: User): OverlayVoice | null {
  const { current } = calls;
  if (!current) return null;
  const { title, kind } = current.chat;
  return {
    title,
    kind,
    people: [me(calls, user), ...others(calls)],
    micOn: isMicOn(calls),
    sharing: calls.sharing,
    connected: isInCall(current),
  };
}

/**
 * The state is read when the command arrives, so a button pressed late acts on the call of that
 * moment. Muting without a call is passed over here. The others go to the call actions as they
 * are.
 */
function obey(command: RelayedCommand): void {
  const { current } = useCalls.getState();
  if (command.cmd === "mute" && current) toggleMic();
  if (command.cmd === "leave") void hangUp();
  if (command.cmd === "answer") void answer(false);
  if (command.cmd === "decline") void decline();
  if (command.cmd === "share-game") {
    shareScreen({ sourceId: command.sourceId, withSound: true });
  }
}

/** The web build has no such window. */
export function startOverlayLink(): () => void {
  // Callers get a function to stop in either case, so they need not ask whether there is a window.
  const { overlay } = nimbro;
  if (!overlay) return () => {};
  let shown: OverlayVoice | null | undefined;
  function feed(calls: CallState): void {
    const user = session()?.user;
    const panel = reuse(shown, user ? voicePanel(calls, user) : null);
    if (panel === shown) return;
    shown = panel;
    // This is reached only by a panel that differs from the last one. The first counts as
    // different even when it is null, because what was shown starts as undefined.
    overlay.sendVoice(panel);
  }
  // Every change of the store comes through here, including ticks for somebody who starts to
  // speak, so the comparison in feed keeps the traffic down.
  const stopFeed = useCalls.subscribe(feed);
  // Without a call too: before this page was loaded again, it may have been in one.
  feed(useCalls.getState());
  const stopCommands = overlay.onCommand(obey);
  // Both directions end together: no more panels go out, and no more commands are obeyed.
  return () => {
    stopFeed();
    stopCommands();
  };
}
