import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { openMainScreen, pass } from "../../../tests/pages/mainScreen";
import { aFriend } from "../../../tests/records";
import { useConversations } from "../../chat/basics/conversations";
import { CHATS_FIRST_MS, Friends } from "./Friends";

test("friends let the chats go first, but do not wait for a list that is slow to come", async () => {
  await openMainScreen();
  useConversations.setState({ chatsLoaded: false });
  render(<Friends />);
  const shown = () => screen.queryByText(aFriend().displayName) !== null;
  expect(shown()).toBe(false);
  await pass(CHATS_FIRST_MS);
  expect(shown()).toBe(true);
});
