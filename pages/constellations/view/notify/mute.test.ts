/*
 * Checks the bell's title for mutes that end today, tomorrow, never or already.
 */
import { expect, test } from "vitest";
import { muteTitle } from "./mute";

/**
 * Months count from zero: this is 3 March, in local time like the ends below.
 */
const NOW = new Date(2025, 2, 3, 15).getTime();
const at = (...time: [number, number, number, number]) => new Date(...time).toISOString();
const muted = (until: string) => `Muted until ${until} (@mentions still come through)`;

test.each([
  [at(2025, 2, 3, 21), muted("9:00 PM")],
  [at(2025, 2, 4, 9), muted("Tue 9:00 AM")],
  ["2100-01-01T00:00:00.000Z", muted("you turn it back on")],
  [at(2025, 2, 3, 14), "Notifications off for this nebula"],
  [null, "Notifications off for this nebula"],
])("on a Monday at three, a bell struck until %s reads %s", (mutedUntil, title) => {
  // Any kind of space before AM or PM counts as a plain one.
  expect(muteTitle({ mutedUntil }, NOW).replace(/\s/g, " ")).toBe(title);
});
