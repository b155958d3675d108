// Whom an "@" may go on to name, in groups and nebulas.
import type { User } from "../../../../bridge/records/User";
import {
  type GroupMentionChoice,
  groupMentionSuggestions,
  type MentionQuery,
  mentionQuery,
  mentionSuggestions,
} from "../../basics/mentions";
import type { MentionRole } from "../../conversation/ChatViewProps";
import type { Chat, ChatState } from "../../conversation/chat";
import type { Draft } from "../text/draft";
import { CHOICES_MAX, createChoices } from "./choices";

const GROUP_CHOICES_MAX = 5;

export type MentionChoice = GroupMentionChoice<MentionRole> | { kind: "person"; user: User };

/** What stands after the "@". */
export function mentionWord(choice: MentionChoice): string {
  if (choice.kind === "person") return choice.user.username;
  return choice.kind === "role" ? choice.role.name : choice.kind;
}

function choicesFor(query: string, { conversation, nebula }: ChatState): MentionChoice[] {
  if (conversation.kind !== "group") return [];
  const { roles = [], canEveryone = false } = nebula?.mentions ?? {};
  const people = mentionSuggestions(query, conversation.members, CHOICES_MAX);
  return [
    ...groupMentionSuggestions(query, roles, canEveryone, GROUP_CHOICES_MAX),
    ...people.map((user) => ({ kind: "person" as const, user })),
  ];
}

export function createMentions(chat: Chat, draft: Draft) {
  let mention: MentionQuery | null = null;

  const list = createChoices<MentionChoice>({
    take(choice) {
      if (!mention) return;
      const { start, query } = mention;
      draft.replace(start, start + 1 + query.length, `@${mentionWord(choice)} `);
    },
    close: () => follow(null),
  });

  function follow(next: MentionQuery | null): void {
    if (next && next.start !== mention?.start) list.highlight(0);
    mention = next;
    list.offer(next ? choicesFor(next.query, chat.store.getState()) : []);
  }

  // Typing opens the list; moving the cursor only keeps an open one up to date.
  draft.store.subscribe(({ text, start, focused }, old) => {
    if (old.focused && !focused) follow(null);
    else if (text !== old.text || mention) follow(mentionQuery(text, start));
  });

  return list;
}
