// Finished recordings on their way to the queue. One whose upload fails waits for another try.
import {
  addRecording,
  type Recording,
  type UnsentRecording,
  useUnsentRecordings,
} from "../../basics/unsentRecordings";
import { upload } from "../../basics/uploads";
import type { Chat } from "../../conversation/chat";
import type { Posting } from "../posting";

type Unsent = readonly UnsentRecording[];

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
    // Whoever recorded it may sign out meanwhile.
    const isWaiting = () => useUnsentRecordings.getState().some((one) => one.id === id);
    const answer = await upload(isWaiting, conversationId, recording.data, name, recording.voice);
    if (!answer || !isWaiting()) return;
    if (answer.ok) {
      discard(id);
      posting.post({ body: "", replyTo, attachments: [answer.data], lantern: false });
    } else {
      mark(id, true);
      chat.showNotice(answer.message);
    }
  }

  return {
    ownOf,
    discard,
    hasFailed: (all: Unsent) => ownOf(all).some(({ failed }) => failed),

    sendVoice(recording: Recording): void {
      if (!isOpen || !chat.store.getState().conversation.canMessage) return;
      void deliver(addRecording({ outboxKey, recording, replyTo: posting.takeReply() }));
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
