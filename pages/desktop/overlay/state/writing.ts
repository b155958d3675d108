// The one message box. What stands in it outlives the chat that it was written in, and each closing.
import { create } from "zustand";
import { nimbro } from "../../../foundation/bridge";
import { showProblem } from "../basics/overlay";
import { addMessage } from "./messages";

export const useWriting = create(() => ({ text: "", sending: false }));

/** What was typed behind it since stays. */
const without = (text: string, sent: string) =>
  text.startsWith(sent) ? text.slice(sent.length) : text;

export async function send(chatId: string): Promise<void> {
  const { text: sent, sending } = useWriting.getState();
  const body = sent.trim();
  if (!body || sending) return;
  useWriting.setState({ sending: true });
  try {
    const answer = await nimbro.conversations.send(chatId, body);
    if (answer.ok) {
      useWriting.setState(({ text }) => ({ text: without(text, sent) }));
      addMessage(answer.data);
    } else showProblem(answer.message || "Couldn't send that.");
  } finally {
    useWriting.setState({ sending: false });
  }
}
