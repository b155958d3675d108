/*
 * Steps through the year's dialog by keys and buttons against a fake host, and checks what stands
 * there before an answer and after a failed one.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { button, press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { YearInGlowDialog } from "./YearInGlowDialog";

/**
 * Without friends, glow or emoji this year has three slides: the opening, the calls and the
 * closing.
 */
const YEAR = {
  year: 2025,
  soFar: false,
  messagesSent: 3,
  busiestDay: null,
  people: [],
  topFriends: [],
  topGroup: null,
  longestGlow: null,
  callMinutes: 0,
  calls: 0,
  photosSent: 0,
  gifsSent: 0,
  topEmoji: [],
};

const pressKey = (key: string) => settle(() => fireEvent.keyDown(document.body, { key }));
const shows = (text: string) => screen.getByText(text);

test("keys and buttons step through the year, and never past its ends", async () => {
  signIn();
  const answer = host.holds("social.year");
  const onClose = vi.fn();
  render(<YearInGlowDialog onClose={onClose} />);
  // No slide exists before the answer, so this key must do nothing. A step counted now would make
  // the year open on its second slide.
  await pressKey("ArrowRight");
  shows("Gathering your year…");

  await answer(ok(YEAR));
  shows("Your 2025");
  // Left on the first slide does nothing, so the following right arrow lands on the second.
  await pressKey("ArrowLeft");
  await pressKey("ArrowRight");
  shows("On calls");
  await press("Back");
  shows("Your 2025");
  expect(button("Back").disabled).toBe(true);

  await press("Next");
  await press("Next");
  // Two presses have reached the last slide. The arrow key neither moves on nor closes the dialog;
  // that is left to the Done button.
  await pressKey("ArrowRight");
  shows("Thanks for glowing");
  expect(onClose).not.toHaveBeenCalled();
  await press("Done");
  expect(onClose).toHaveBeenCalledOnce();
});

test("a year that does not come says why", async () => {
  signIn();
  host.answers("social.year", NOT_REACHED);
  await settle(() => render(<YearInGlowDialog onClose={() => {}} />));
  shows(NOT_REACHED.message);
  // A failed answer leaves no slides, and without a slide the step buttons are not drawn.
  expect(screen.queryByRole("button", { name: "Next" })).toBeNull();
});
