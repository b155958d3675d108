// A composer in a real chat, and what a person does with it.
import { fireEvent, screen } from "@testing-library/react";
import { createRef } from "react";
import { Composer } from "../../pages/chat/composer/Composer";
import type { ChatViewProps, NebulaChatAdapter } from "../../pages/chat/conversation/ChatViewProps";
import { aConversation, aMessage } from "../records";
import { renderInChat } from "./chat";
import { host, settle } from "./host";

export function renderComposer(inputs?: Parameters<typeof renderInChat>[1]) {
  const view = createRef<HTMLElement>();
  host.answers("conversations.send", { ok: true, data: aMessage({ id: "sent" }) });
  return renderInChat(
    <main ref={view}>
      <Composer dropZone={view} />
    </main>,
    inputs,
  );
}

export const inNebula = (changes: Partial<NebulaChatAdapter> = {}): Partial<ChatViewProps> => ({
  conversation: aConversation({ kind: "group", partner: null, name: "general" }),
  nebula: {
    constellationId: "garden",
    name: "general",
    voiceCards: [],
    roleOf: () => null,
    canDelete: () => false,
    onToggleMembers() {},
    ...changes,
  },
});

export const box = () => screen.getByRole<HTMLTextAreaElement>("textbox");

/** Leaves the cursor at the end. */
export const write = (value: string) =>
  settle(() => {
    box().focus();
    fireEvent.change(box(), {
      target: { value, selectionStart: value.length, selectionEnd: value.length },
    });
  });

export const hit = (key: string, more: KeyboardEventInit = {}) =>
  settle(() => fireEvent.keyDown(document.activeElement ?? document.body, { key, ...more }));

export const paste = (...files: File[]) =>
  settle(() => fireEvent.paste(box(), { clipboardData: { files } }));

/** What has left for the server. */
export const sent = () =>
  host.calls("conversations.send").map(([, body, replyToId, files, options]) => {
    const { clientId: _, ...marks } = options as { clientId: string };
    return { body, replyToId, files, ...marks };
  });
