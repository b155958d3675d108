import { expect, onTestFinished, test } from "vitest";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import {
  EMPTY_SOCIAL,
  minutesLeft,
  patchSocial,
  refreshSocial,
  startSocialSync,
  useSocial,
} from "./social";

const party = { ...EMPTY_SOCIAL, birthdays: ["theo"] };

function start() {
  const answer = host.holds("social.get");
  const end = startSocialSync();
  onTestFinished(end);
  return { answer, end };
}

test("whoever asks while a request runs joins it, and a failure keeps what is known", async () => {
  const { answer } = start();
  const all = Promise.all([refreshSocial(), refreshSocial()]);
  await host.sends({ type: "social:changed" });
  await answer(ok(party));
  await all;
  expect(host.calls("social.get")).toHaveLength(1);

  host.answers("social.get", NOT_REACHED);
  await refreshSocial();
  host.breaks("social.get");
  await refreshSocial();
  expect(useSocial.getState()).toEqual(party);
});

test("a change of mine during a request is followed by one more", async () => {
  const { answer } = start();
  patchSocial({ shareBirthday: true });
  host.answers("social.get", ok({ ...party, shareBirthday: true }));
  await answer(ok(party));
  expect([useSocial.getState().shareBirthday, host.calls("social.get").length]).toEqual([true, 2]);
});

test("an answer after the end is dropped", async () => {
  const { answer, end } = start();
  patchSocial(party);
  end();
  await answer(ok(party));
  expect(useSocial.getState()).toBe(EMPTY_SOCIAL);
});

test.each([
  [-60, 1],
  [1800, 30],
  [3541, 60],
  [5400, 60],
])("%i seconds are %i minutes left", (seconds, minutes) => {
  expect(minutesLeft(NOW, Date.parse(NOW) - seconds * 1000)).toBe(minutes);
});
