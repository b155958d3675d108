/*
 * Checks what a press on a bot's button shows and for how long. Fake timers stand in for the
 * clock, so the mark and the bot's answer can be followed to the millisecond, and requests are
 * held or answered through the pretended host.
 */
import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, press, said, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";
import { BotButtons } from "./BotButtons";

/**
 * The mark is part of a button's text, so a marked "Yes" reads "YesSent ✓".
 */
const labels = () => screen.getAllByRole("button").map(({ textContent }) => textContent);

beforeEach(() => {
  // Must come before `render`, so that no timer of the component runs on the real clock.
  vi.useFakeTimers();
  signIn();
  const buttons = ["Yes", "No"].map((label) => ({ id: label, label, style: "primary" }));
  render(<BotButtons constellationId="pond" messageId="m" buttons={buttons} />);
});

test("one press at a time; the mark goes with the newest, and an answer said twice after the first", async () => {
  const answer = host.holds("constellations.request");
  await press("Yes");
  expect(button("Yes").getAttribute("aria-busy")).toBe("true");
  expect(button("No").disabled).toBe(true);
  await press("No");
  await answer(ok({ delivered: true, message: "Fed." }));
  // The press on "No" came while "Yes" was busy, so it has left no request.
  expect(host.calls("constellations.request").map(([, path]) => path)).toEqual([
    "/constellations/pond/messages/m/buttons/Yes",
  ]);
  expect([labels(), said("status")]).toEqual([["YesSent ✓", "No"], "Fed."]);

  await wait(1000);
  host.answers("constellations.request", ok({ delivered: true, message: "Fed." }));
  await press("No");
  // 2499 ms after the first answer. The first mark's end, due meanwhile, must not have taken the
  // second one with it.
  await wait(1499);
  expect(labels()).toEqual(["Yes", "NoSent ✓"]);
  await wait(1);
  expect([labels(), said("status")]).toEqual([["Yes", "No"], "Fed."]);
  // 1499 + 1 + 1500 ms: the answer's text is gone 3000 ms after the second press, twice as long as
  // the mark stays.
  await wait(1500);
  expect(said("status")).toBe("");
});

test.each([
  [ok({ delivered: false }), "The bot didn't answer. Try again in a moment."],
  [NOT_REACHED, NOT_REACHED.message],
])(
  "a press that comes to nothing says so, and leaves the buttons as they were",
  async (answer, toast) => {
    host.answers("constellations.request", answer);
    await press("Yes");
    expect([useToast.getState().toast, labels(), button("No").disabled]).toEqual([
      toast,
      ["Yes", "No"],
      false,
    ]);
  },
);
