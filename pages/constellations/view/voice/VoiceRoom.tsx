/*
 * Fills the shared CallPanel with a voice nebula's own header and controls. Meanwhile it keeps the
 * people of the current call's chat in step with two sources: the participants of the live room
 * and the constellation's member list. The merged list goes back into the calls store, where the
 * current call is read from.
 */
import { useLayoutEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { hangUp } from "../../../calls/basics/leaving";
import { changeCurrent, useCalls } from "../../../calls/basics/store";
import { CallPanel } from "../../../calls/panel/CallPanel";
import { ControlButton } from "../../../calls/panel/controls/ControlButton";
import {
  AudioButton,
  CameraButton,
  ControlRow,
  type ControlsProps,
  MicButton,
  ShareButton,
} from "../../../calls/panel/controls/Controls";
import { WatchButton } from "../../../calls/panel/controls/WatchButton";
import { ViewButtons } from "../../../calls/panel/top/TitleRow";
import { isMe } from "../../../foundation/answers/session";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { VoiceHead } from "./VoiceHead";

/**
 * Tells the call who is in it, in the room's order: some have come into the constellation since I joined,
 * and of a large one not everybody is listed.
 */
function useNamesOfThere(): void {
  const members = useConstellation((detail) => detail.members);
  // The selector builds a new array on each run, so useShallow compares the entries. Without it
  // the effect below, which itself writes to this store, would see a new value after its own write
  // and run again.
  const there = useCalls(useShallow(({ room }) => [...(room?.remoteParticipants.values() ?? [])]));
  // The current call is read with getState and not subscribed to, because this effect replaces it.
  // Whoever is not a listed member gets a user made from the participant's identity and name, or
  // "Someone" if the name is empty.
  useLayoutEffect(() => {
    const { chat } = useCalls.getState().current ?? {};
    if (!chat) return;
    const inRoom = there.map(
      ({ identity: id, name }) =>
        memberOf(members, id)?.user ?? {
          id,
          username: id,
          displayName: name || "Someone",
          avatarVersion: null,
        },
    );
    const ids = new Set(there.map(({ identity }) => identity));
    // With B and a stranger X in the room, and A, B and me as members, people becomes B, X, A:
    // first the room's order, then the listed members who are not in it, without me.
    const others = members.map(({ user }) => user).filter(({ id }) => !ids.has(id) && !isMe(id));
    changeCurrent({ chat: { ...chat, people: [...inRoom, ...others] } });
  }, [members, there]);
}

/** What those hear and see who are in a voice nebula: the room of any call, with the nebula's own frame. */
export function VoiceRoom({ nebula }: { nebula: Nebula }) {
  const { me } = useHere();
  useNamesOfThere();
  return (
    <CallPanel
      me={me}
      head={(props) => (
        <VoiceHead nebula={nebula}>
          <ViewButtons {...props} />
        </VoiceHead>
      )}
      controls={(props) => <VoiceControls {...props} />}
    />
  );
}

/**
 * Sharing is offered only if the panel hands over onShare. Leaving does not wait for hangUp to
 * finish.
 */
const VoiceControls = (props: ControlsProps) => (
  <ControlRow role="toolbar" aria-label="Voice controls">
    <MicButton />
    <CameraButton />
    <AudioButton of="Voice" {...props} />
    {props.onShare && <ShareButton onShare={props.onShare} />}
    <WatchButton
      {...props}
      words={{
        label: "Change the video you are watching together",
        tip: props.panel.mayChangeVideo
          ? "Watch together"
          : "Only the person who started the video can change it",
      }}
    />
    <ControlButton label="Leave" look="end" onClick={() => void hangUp()}>
      Leave
    </ControlButton>
  </ControlRow>
);
