// The composer's hands, each with a store of its own, and the sending in which they meet.
import { createStore } from "zustand";
import { emojiIdsFor } from "../../foundation/emoji/custom/sets";
import { MESSAGE_MAX } from "../basics/limits";
import {
  type KeptDraft,
  keepDraft,
  takeDraft,
  takeUnsent,
  useDrafts,
  useUnsentTexts,
} from "../basics/unsentTexts";
import type { Chat, ChatState } from "../conversation/chat";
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
  /** My words, as the screen above may take them. */
  let offered: KeptDraft | undefined;

  /** The list that has the arrow keys just now. */
  const openList = () => [commands, mentions].find((list) => list.isOpen());

  function putBack(text: string): void {
    draft.reset(text);
    // Lists are for what is being typed.
    openList()?.close();
  }

  const hasText = () => draft.store.getState().text !== "";
  const isFree = () => !chat.store.getState().covered && !hasText();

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

  /** For the chat's next box in sight. This one still shows them: its screen may take a moment to go. */
  function offerDraft(): void {
    const state = draft.store.getState();
    offered = hasWords(state) ? { text: state.text, lantern: lantern.getState() } : undefined;
    if (offered) keepDraft(chat.outboxKey, offered);
  }

  function clear(): void {
    draft.reset();
    lantern.setState(false);
  }

  function followCover({ covered }: ChatState, old: ChatState): void {
    if (covered === old.covered) return;
    if (covered) {
      offerDraft();
      return;
    }
    // What nobody above has wanted stays as it is.
    if (useDrafts.getState().get(chat.outboxKey) === offered) takeDraft(chat.outboxKey);
    else clear();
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
    sendDraft,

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
        chat.store.subscribe(followCover),
        chat.store.subscribe(({ replyingTo }, old) => {
          if (replyingTo && replyingTo.id !== old.replyingTo?.id) chat.focusComposer();
        }),
        recordings.start(),
        uploads.start(),
      ];
      return () => {
        for (const end of ends) end();
        if (!chat.store.getState().covered) offerDraft();
        clear();
      };
    },
  };
}
