// The one message box. What stands in it outlives the chat that it was written in, and each closing.
import { create } from "zustand";
import { newClientId } from "../../../chat/basics/clientId";
import { nimbro } from "../../../foundation/bridge";
import { showProblem } from "../basics/overlay";
import { addMessage } from "./messages";

export const useWriting = create(() => ({ text: "", sending: false }));

/** How much of the text, from its start, is on its way. */
let sentLength = 0;

/** A send that failed may have arrived all the same: the same text, tried again, must not come twice. */
let attempt: { chatId: string; clientId: string } | null = null;

export function write(text: string): void {
  const sent = useWriting.getState().text.slice(0, sentLength);
  // Written anew, all of it is to stay.
  if (!text.startsWith(sent)) sentLength = 0;
  attempt = null;
  useWriting.setState({ text });
}

export async function send(chatId: string): Promise<void> {
  const { text, sending } = useWriting.getState();
  const body = text.trim();
  if (!body || sending) return;
  if (attempt?.chatId !== chatId) attempt = { chatId, clientId: newClientId() };
  const { clientId } = attempt;
  sentLength = text.length;
  useWriting.setState({ sending: true });
  try {
    const answer = await nimbro.conversations.send(chatId, body, null, null, { clientId });
    if (answer.ok) {
      attempt = null;
      useWriting.setState(({ text }) => ({ text: text.slice(sentLength) }));
      addMessage(answer.data);
    } else showProblem(answer.message || "Couldn't send that.");
  } finally {
    sentLength = 0;
    useWriting.setState({ sending: false });
  }
}
