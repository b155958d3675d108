// Recordings that the server doesn't have yet. They can't be typed again, so like the outgoing queue
// they outlast their chat's view, and end with the sign-in.
import { create } from "zustand";
import type { VoiceInfo } from "../../../bridge/records/Attachment";
import type { ReplyPreview } from "../../../bridge/records/ReplyPreview";

export interface Recording {
  data: ArrayBuffer;
  type: "audio/webm" | "audio/mp4";
  voice: VoiceInfo;
}

export interface UnsentRecording {
  id: number;
  outboxKey: string;
  recording: Recording;
  replyTo: ReplyPreview | null;
  failed: boolean;
}

export const useUnsentRecordings = create<readonly UnsentRecording[]>(() => []);

export const clearUnsentRecordings = () => useUnsentRecordings.setState([], true);
