// The slash commands of a nebula's bots.
import { keepUnsent, whileSignedIn } from "../../basics/unsentTexts";
import type { SlashCommand } from "../../conversation/ChatViewProps";
import type { Chat } from "../../conversation/chat";
import type { Draft } from "../text/draft";
import { createChoices } from "./choices";

const COMMAND = /^\/([a-z\d][a-z\d-]{0,31})(?:\s(.*))?$/is;
const BEING_TYPED = /^\/([a-z\d-]*)$/i;

export function parseSlashCommand(text: string): { name: string; text: string } | null {
  const [, name, rest = ""] = COMMAND.exec(text.trim()) ?? [];
  return name ? { name: name.toLowerCase(), text: rest.trim() } : null;
}

export function createCommands(chat: Chat, draft: Draft) {
  const known = () => chat.store.getState().nebula?.commands ?? [];

  const list = createChoices<SlashCommand>({
    take: ({ name }) => draft.replace(0, draft.store.getState().text.length, `/${name} `),
    close: () => list.offer([]),
  });

  function offerFor(text: string): void {
    const typed = BEING_TYPED.exec(text)?.[1]?.toLowerCase();
    list.offer(typed === undefined ? [] : known().filter(({ name }) => name.startsWith(typed)));
  }

  draft.store.subscribe(({ text }, old) => text !== old.text && offerFor(text));

  return {
    ...list,

    /** Hands the draft to a bot, if it names one of their commands. Says whether it did. */
    runDraft(): boolean {
      const text = draft.trimmed();
      const typedName = parseSlashCommand(text)?.name;
      const runCommand = chat.store.getState().nebula?.runCommand;
      if (!runCommand || !known().some(({ name }) => name === typedName)) return false;

      chat.followBottom();
      chat.setReplyTarget(null);
      draft.reset();
      void whileSignedIn(runCommand(text)).then((problem) => {
        chat.showNotice(problem);
        if (problem) keepUnsent(chat.outboxKey, text);
      });
      return true;
    },
  };
}
