import type { RemoteVideoTrack } from "livekit-client";
import type { User } from "../../../bridge/records/User";
import { Button } from "../../foundation/controls/Button";
import { toggleCamera, toggleMic } from "../basics/callState";
import { hangUp } from "../basics/leaving";
import { useCalls } from "../basics/store";

function Picture({ id }: { id: string | null }) {
  const track = useCalls(({ room }) => {
    const person = id ? room?.remoteParticipants.get(id) : room?.localParticipant;
    const publication = person?.getTrackPublications().find(({ source }) => source === "camera");
    return publication?.isMuted ? undefined : (publication?.track as RemoteVideoTrack | undefined);
  });
  return (
    <video
      ref={(element) => {
        if (!element || !track) return;
        track.attach(element);
        return () => void track.detach(element);
      }}
      muted
      width={300}
      height={170}
    />
  );
}

/** The call that I am in. */
export function CallPanel({ me }: { me: User }) {
  const current = useCalls((calls) => calls.current);
  const micOn = useCalls(({ room }) => room?.localParticipant.isMicrophoneEnabled ?? false);
  const cameraOn = useCalls(({ room }) => room?.localParticipant.isCameraEnabled ?? false);
  if (!current) return null;
  return (
    <section aria-label="Call">
      <p>{current.phase}</p>
      {current.problem && <p role="alert">{current.problem}</p>}
      <Picture id={null} />
      {current.chat.people.map(({ id }) => (
        <Picture key={id} id={id} />
      ))}
      <p>{me.displayName}</p>
      <Button onClick={toggleMic}>{micOn ? "Mute microphone" : "Unmute microphone"}</Button>
      <Button onClick={toggleCamera}>{cameraOn ? "Turn camera off" : "Turn camera on"}</Button>
      <Button onClick={() => void hangUp()}>Hang up</Button>
    </section>
  );
}
