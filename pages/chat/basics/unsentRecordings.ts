// Recordings that the server doesn't have yet. They can't be typed again, so like the outgoing queue
// they outlast their chat's view and a maintenance pause, and end with the sign-in.
import { create } from "zustand";
import { type VoiceInfo, voiceInfo } from "../../../bridge/records/Attachment";
import { type ReplyPreview, replyPreview } from "../../../bridge/records/ReplyPreview";
import { oneOf, orNull, type Reader, shape, text, UNFIT } from "../../../bridge/shape";

export interface Recording {
  data: ArrayBuffer;
  type: "audio/webm" | "audio/mp4";
  voice: VoiceInfo;
}

export interface NewRecording {
  outboxKey: string;
  recording: Recording;
  replyTo: ReplyPreview | null;
}

export interface UnsentRecording extends NewRecording {
  id: number;
  failed: boolean;
}

let recordingsSoFar = 0;

export const useUnsentRecordings = create<readonly UnsentRecording[]>(() => []);

export const clearUnsentRecordings = () => useUnsentRecordings.setState([], true);

export function addRecording(recording: NewRecording, failed = false): UnsentRecording {
  const unsent = { ...recording, id: ++recordingsSoFar, failed };
  useUnsentRecordings.setState((all) => [...all, unsent], true);
  return unsent;
}

/** The sound as text, which is all that the page's storage takes. */
const packed = (data: ArrayBuffer) =>
  btoa(Array.from(new Uint8Array(data), (byte) => String.fromCharCode(byte)).join(""));

const unpacked: Reader<ArrayBuffer> = (value) => {
  try {
    return Uint8Array.from(atob(String(value)), (char) => char.charCodeAt(0)).buffer;
  } catch {
    return UNFIT;
  }
};

export const packedRecordings = () =>
  useUnsentRecordings.getState().map(({ outboxKey, replyTo, recording }) => ({
    outboxKey,
    replyTo,
    recording: { ...recording, data: packed(recording.data) },
  }));

export const packedRecording = shape<NewRecording>({
  outboxKey: text,
  replyTo: orNull(replyPreview),
  recording: shape<Recording>({
    data: unpacked,
    type: oneOf("audio/webm", "audio/mp4"),
    voice: voiceInfo,
  }),
});
