import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host } from "../../../../tests/pages/host";
import { press } from "../../../../tests/pages/person";
import { WithCustomEmoji } from "./WithCustomEmoji";

const owl = { id: "7", name: "owl" };
const owls = { name: "Owls", public: true };

test.each([
  [owls, true, "From Owls"],
  [owls, false, "From OwlsJoin Owls to use it yourself. Emoji are free on Nimbro."],
  [
    null,
    false,
    "From a private constellationMembers of its constellation can use it anywhere on Nimbro, for free.",
  ],
])("the card of an emoji from %j, for a member: %s", async (constellation, member, told) => {
  const message = { onClick: vi.fn() };
  const answer = host.holds("constellations.request");
  render(
    <p {...message}>
      <WithCustomEmoji text="hoo :owl:" refs={[owl]} renderText={(text) => text} />
    </p>,
  );

  await press(":owl:, custom emoji");
  const card = screen.getByRole("dialog", { name: "Custom emoji" });
  expect(card.textContent).toBe("Loading…");
  await answer({ ok: true, data: { ...owl, constellation, member } });
  expect(card.textContent).toBe(`:owl:${told}`);

  fireEvent.click(card);
  await press(":owl:, custom emoji");
  expect([card.isConnected, message.onClick.mock.calls]).toEqual([false, []]);
});
