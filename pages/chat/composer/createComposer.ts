// The composer's hands, each with a store of its own, and the sending in which they meet.
import { createStore } from "zustand";
import { emojiIdsFor } from "../../foundation/emoji/custom/sets";
import { MESSAGE_MAX } from "../basics/limits";
import { keepDraft, takeDraft, takeUnsent, useDrafts, useUnsentTexts } from "../basics/unsentTexts";
import type { Chat } from "../conversation/chat";
import { createExtras } from "./extras";
import { createUploads, isUploading, readyFiles } from "./files/uploads";
import { createPosting } from "./posting";
import { createCommands } from "./suggestions/commands";
import { createMentions } from "./suggestions/mentions";
import { createDraft, hasWords } from "./text/draft";
import { createRecordings } from "./voice/recordings";

export type ComposerHands = ReturnType<typeof createComposer>;

export function createComposer(chat: Chat) {
  const posting = createPosting(chat);
  const draft = createDraft(chat);
  const commands = createCommands(chat, draft);
  const mentions = createMentions(chat, draft);
  const uploads = createUploads(chat);
  const recordings = createRecordings(chat, posting);
  /** The next message fades once it is read. */
  const lantern = createStore(() => false);

  /** The list that has the arrow keys just now. */
  const openList = () => [commands, mentions].find((list) => list.isOpen());

  function putBack(text: string): void {
    draft.reset(text);
    // Lists are for what is being typed.
    openList()?.close();
  }

  const isFree = () => !chat.store.getState().covered && !draft.store.getState().text;

  function takeBackDraft(): void {
    const left = isFree() && takeDraft(chat.outboxKey);
    if (!left) return;
    putBack(left.text);
    lantern.setState(left.lantern);
  }

  function takeBackUnsent(): void {
    const text = isFree() && takeUnsent(chat.outboxKey);
    if (text) putBack(text);
  }

  function takeBack(): void {
    takeBackDraft();
    takeBackUnsent();
  }

  /** The box still shows its words, since the screen around it may take a moment to go. */
  function leaveDraft(): void {
    const state = draft.store.getState();
    if (!hasWords(state)) return;
    keepDraft(chat.outboxKey, { text: state.text, lantern: lantern.getState() });
  }

  function clear(): void {
    draft.reset();
    lantern.setState(false);
  }

  function comeBack(): void {
    clear();
    takeBack();
  }

  function sendDraft(): void {
    const body = draft.trimmed();
    if (readyFiles(uploads.store.getState()).length === 0 && (!body || commands.runDraft())) return;
    if (body.length > MESSAGE_MAX) {
      chat.showNotice(`Messages can be up to ${MESSAGE_MAX.toLocaleString()} characters.`);
      return;
    }

    const { nebula, threadMode } = chat.store.getState();
    const emojis = emojiIdsFor(body, nebula?.constellationId ?? threadMode?.constellationId);
    posting.post({
      body,
      replyTo: posting.takeReply(),
      attachments: uploads.takeAll(),
      lantern: lantern.getState(),
      ...(emojis.length > 0 && { emojis }),
    });
    clear();
  }

  return {
    chat,
    draft,
    commands,
    mentions,
    uploads,
    recordings,
    extras: createExtras(chat, posting),
    lantern,
    alsoInNebula: posting.alsoInNebula,
    openList,

    send(): void {
      if (!chat.store.getState().conversation.canMessage) return;
      if (isUploading(uploads.store.getState())) return;
      recordings.retryFailed();
      sendDraft();
    },

    start(): () => void {
      takeBack();
      const ends = [
        useDrafts.subscribe(takeBackDraft),
        useUnsentTexts.subscribe(takeBackUnsent),
        // The screen above may show the same chat.
        chat.store.subscribe(({ covered }, old) => {
          if (covered !== old.covered) (covered ? leaveDraft : comeBack)();
        }),
        chat.store.subscribe(({ replyingTo }, old) => {
          if (replyingTo && replyingTo.id !== old.replyingTo?.id) chat.focusComposer();
        }),
        recordings.start(),
        uploads.start(),
      ];
      return () => {
        for (const end of ends) end();
        if (!chat.store.getState().covered) leaveDraft();
        clear();
      };
    },
  };
}
