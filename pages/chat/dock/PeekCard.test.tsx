/*
 * Mounts the card beside an ordinary message box and lets a second message replace the first while
 * the quick reply has the focus, to prove that no other field then takes it over.
 */
import { act, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { host } from "../../../tests/pages/host";
import { signIn } from "../../../tests/pages/signIn";
import { aConversation, aMessage, aUser } from "../../../tests/records";
import { useConversations } from "../basics/conversations";
import { PeekCard } from "./PeekCard";
import { createPeek } from "./peek";

test("words for the message before go neither to the next one nor to the page", async () => {
  signIn();
  const chats = ["theo", "noor"].map((id) => aConversation({ id }));
  useConversations.setState({ byId: new Map(chats.map((chat) => [chat.id, chat])) });
  const peek = createPeek();
  const end = peek.start();
  const comes = (conversationId: string) =>
    host.sends({ type: "message:new", message: aMessage({ id: conversationId, conversationId }) });
  render(
    <>
      <textarea aria-label="Message the nebula" />
      <PeekCard me={aUser()} peek={peek} />
    </>,
  );
  // Nothing has come yet, so the card renders nothing and the page has a single textbox.
  screen.getByRole("textbox").focus();
  await comes("theo");
  act(() => screen.getByRole("textbox", { name: "Quick reply" }).focus());
  await comes("noor");
  // The body has the focus once a focused input is unmounted: keys meant for theo reach neither
  // noor's reply line nor the textarea.
  expect(document.activeElement).toBe(document.body);
  act(end);
});
