/*
 * Renders the room with nobody, with a blank name, with two people and with six, and compares the
 * whole text, in which the letters of the faces stand directly before the names.
 */
import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { DiscordVoice } from "./DiscordVoice";

test.each([
  [[], "Paired with Discord · #Lounge"],
  [["  "], "On Discord · #Lounge?  "],
  [["ann reed", "Bo"], "On Discord · #LoungeABann reed and Bo"],
  [["Ann", "Bo", "Cy", "Di", "Ed", "Flo"], "On Discord · #LoungeABCDAnn, Bo and 4 more"],
])("with %j there", (names, expected) => {
  const people = names.map((name) => ({ name, avatar: null }));
  const url = "https://discord.com/channels/1/2";
  const { container } = render(<DiscordVoice discord={{ channelName: "Lounge", url, people }} />);
  expect(container.textContent).toBe(`${expected}Open in Discord`);
});
