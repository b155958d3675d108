// Finished recordings on their way to the queue. One whose upload fails waits for another try.
import {
  type Recording,
  type UnsentRecording,
  useUnsentRecordings,
} from "../../basics/unsentRecordings";
import type { Chat } from "../../conversation/chat";
import { upload } from "../files/upload";
import type { Posting } from "../posting";

type Unsent = readonly UnsentRecording[];

let recordingsSoFar = 0;

const change = (next: (all: Unsent) => Unsent) => useUnsentRecordings.setState(next, true);
const discard = (id: number) => change((all) => all.filter((one) => one.id !== id));
const mark = (id: number, failed: boolean) =>
  change((all) => all.map((one) => (one.id === id ? { ...one, failed } : one)));

export function createRecordings(chat: Chat, posting: Posting) {
  const { conversationId, outboxKey } = chat;
  let isOpen = false;

  const ownOf = (all: Unsent) => all.filter((one) => one.outboxKey === outboxKey);

  async function deliver({ id, recording, replyTo }: UnsentRecording): Promise<void> {
    const name = recording.type === "audio/mp4" ? "Voice message.m4a" : "Voice message.webm";
    mark(id, false);
    const answer = await upload(conversationId, recording.data, name, recording.voice);
    // Whoever recorded it has signed out since.
    if (!useUnsentRecordings.getState().some((one) => one.id === id)) return;
    if (answer.ok) {
      discard(id);
      posting.post({ body: "", replyTo, attachments: [answer.data], lantern: false });
    } else {
      mark(id, true);
      chat.handleFailure(answer);
    }
  }

  return {
    ownOf,
    discard,
    hasFailed: (all: Unsent) => ownOf(all).some(({ failed }) => failed),

    sendVoice(recording: Recording): void {
      if (!isOpen || !chat.store.getState().conversation.canMessage) return;
      const id = ++recordingsSoFar;
      const unsent = { id, outboxKey, recording, replyTo: posting.takeReply(), failed: false };
      change((all) => [...all, unsent]);
      void deliver(unsent);
    },

    retryFailed(): void {
      for (const unsent of ownOf(useUnsentRecordings.getState())) {
        if (unsent.failed) void deliver(unsent);
      }
    },

    start(): () => void {
      isOpen = true;
      return () => {
        isOpen = false;
      };
    },
  };
}
