import { beforeEach, expect, test, vi } from "vitest";
import type { SocialState } from "../../../bridge/records/SocialState";
import { host, nimbro } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok, pass } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { PACE_MS } from "../../foundation/answers/paced";
import {
  changeSocial,
  EMPTY_SOCIAL,
  minutesToHang,
  refreshSocial,
  startSocialSync,
  useSocial,
} from "./social";

const party: SocialState = { ...EMPTY_SOCIAL, birthdays: ["theo"] };

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
});

test("all that may have changed it during a load is served by one more; a failure keeps what is known", async () => {
  const answer = host.holds("social.get");
  const onLoaded = vi.fn();
  const end = startSocialSync(onLoaded);
  refreshSocial();
  await host.sends({ type: "social:changed" });
  await host.sends({ type: "connection", connected: true });
  await answer(ok(EMPTY_SOCIAL));
  host.answers("social.get", ok(party));
  await pass(PACE_MS);
  await pass(PACE_MS);
  host.answers("social.get", NOT_REACHED);
  await host.sends({ type: "social:changed" });
  end();
  await host.sends({ type: "social:changed" });
  await pass(PACE_MS);
  expect([useSocial.getState(), host.calls("social.get").length]).toEqual([party, 3]);
  expect(onLoaded.mock.calls).toEqual([[EMPTY_SOCIAL], [party]]);
});

test("what I share shows at once, and a refusal takes back nothing else", async () => {
  const answer = host.holds("social.shareBirthday");
  void changeSocial("birthday", {
    show: (state) => ({ ...state, shareBirthday: true }),
    send: () => nimbro.social.shareBirthday(true),
  });
  expect(useSocial.getState().shareBirthday).toBe(true);
  host.answers("social.get", ok(party));
  refreshSocial();
  await pass(0);
  await answer(NOT_REACHED);
  expect(useSocial.getState()).toEqual(party);
});

test.each([
  [0, null],
  [1, 1],
  [1800, 30],
  [3541, 60],
  [5400, 60],
])("%i seconds are %s minutes to hang", (seconds, minutes) => {
  expect(minutesToHang(NOW, Date.parse(NOW) - seconds * 1000)).toBe(minutes);
});
