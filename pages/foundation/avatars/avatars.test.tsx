/*
 * Renders the avatars and the status dot to check what they remember between draws: which photo
 * address failed, and whether the dot has just changed. Both tests draw again into the same place
 * with new props, since a fresh render would lose that state.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { wait } from "../../../tests/pages/person";
import { aUser } from "../../../tests/records";
import { Avatar } from "./Avatar";
import { GroupAvatar } from "./GroupAvatar";
import { StatusDot } from "./StatusDot";

const THEO = aUser({ id: "theo", displayName: "Theo" });

test.each([
  ["a person", (version: string) => <Avatar id="theo" name="Theo" avatarVersion={version} />, "T"],
  [
    "a group of two, the viewer behind",
    (photoVersion: string) => (
      <GroupAvatar members={[THEO]} me={aUser()} group={{ id: "owls", photoVersion }} />
    ),
    "MOT",
  ],
])("a photo that fails gives way to initials until there is a new one: %s", (_, draw, letters) => {
  const { container, rerender } = render(draw("1"));
  const photo = () => container.querySelector("img");
  fireEvent.error(photo() as Element);
  // The same version has the same address, so the failed photo is not tried again; "2" makes a new
  // one.
  rerender(draw("1"));
  expect([photo(), container.textContent]).toEqual([null, letters]);
  rerender(draw("2"));
  expect(photo()?.src).toMatch(/\/2$/);
});

test("the dot pulses after each change, and not at first", async () => {
  vi.useFakeTimers();
  // Looks the dot up each time, because its key changes with the status and puts a new element in
  // its place.
  const dot = () => [screen.getByRole("img").title, "changed" in screen.getByRole("img").dataset];
  const { rerender } = render(<StatusDot status="online" />);
  expect(dot()).toEqual(["Online", false]);

  rerender(<StatusDot status="online" mobile />);
  await wait(300);
  expect(dot()).toEqual(["Active on mobile", true]);
  rerender(<StatusDot status="offline" mobile />);
  // The second change comes 300 ms into the first pulse and starts the 450 ms afresh. A timer left
  // from the first would end it after 150.
  await wait(449);
  expect(dot()).toEqual(["Offline", true]);
  await wait(1);
  expect(dot()).toEqual(["Offline", false]);
});
