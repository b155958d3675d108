import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { SafetySettings } from "../../../../../bridge/records/constellations/NightWatch";
import { aConstellation, aRole } from "../../../../../tests/constellationRecords";
import {
  openIn,
  openSettingsAt,
  tellConstellation,
} from "../../../../../tests/pages/constellation";
import { host, settle } from "../../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../../tests/pages/mainScreen";
import { button, field, flip, isShown, press, wait } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { useToast } from "../../../../foundation/toast";
import { loadAhead } from "../../../../foundation/useLoaded";
import type { Permission } from "../../../basics/rights";
import { PAGES } from "../../pageList";
import { RaidBanner } from "./RaidBanner";

const SAFETY: SafetySettings = {
  verification: "off",
  verificationSkipRoles: [],
  raidOn: false,
  raidJoins: 15,
  raidSeconds: 60,
  raidAccountDays: 7,
  raidPauseMinutes: 30,
  raidHold: true,
  raidAlert: true,
  mentionCapOn: false,
  mentionCap: 5,
  mentionCapAction: "block",
};
/**
 * Set for the request channel as a whole, so a load that follows a refused change gets these
 * settings too.
 */
const answers = (changes: Partial<SafetySettings> = {}, canChange = true) =>
  host.answers("constellations.request", ok({ safety: { ...SAFETY, ...changes }, canChange }));

const { me, roles } = aConstellation();
/**
 * Frog and Newt are added as custom roles so that there are roles to tick. Without a second
 * argument joins are open.
 */
const pondFor = (permissions: Permission[], pausedUntil: string | null = null) =>
  aConstellation({
    me: { ...me, permissions },
    watch: { open: 0, pausedUntil },
    roles: [...roles, ...["Frog", "Newt"].map((name) => aRole({ id: name, name, kind: "custom" }))],
  });

const isOn = (name: string) => screen.getByRole<HTMLInputElement>("switch", { name }).checked;
/**
 * Asks for :disabled because a control inside a disabled fieldset matches it, while its own
 * disabled property stays false.
 */
const isResting = (name: string) => screen.getByRole("switch", { name }).matches(":disabled");
/**
 * Leaves the loads out by their GET, so what remains are the bodies of the changes in the order
 * they were sent.
 */
const sent = () =>
  host
    .calls("constellations.request")
    .flatMap(([method, , body]) => (method === "GET" ? [] : [body]));

/** From a page that loads nothing itself. */
async function openPage(canChange: boolean, permission: Permission) {
  // The page's code is loaded first and settings open on another page, so the answer can be set
  // before the click on Safety asks for it.
  const load = PAGES.find(({ id }) => id === "safety")?.load;
  if (load) await loadAhead(load);
  await openSettingsAt("delete", pondFor([permission]));
  answers({}, canChange);
  await settle(() => fireEvent.click(screen.getByRole("button", { name: /^Safety/ })));
}

beforeEach(() => {
  signIn();
  vi.useFakeTimers({ now: Date.parse(NOW) });
});

test("a change shows at once, and goes back when it is refused unless the same has changed again", async () => {
  await openPage(true, "manageConstellation");
  const refuse = host.holds("constellations.request");
  await flip("Raid protection");
  // The alert row no longer rests although the server hasn't answered, so the details follow the
  // value shown, not the one confirmed.
  expect([isOn("Raid protection"), isResting("Push alert to moderators")]).toEqual([true, false]);
  // The load after the refusal fails as well, so the switch can go back just because the change is
  // taken back, not because fresh settings came.
  host.answers("constellations.request", NOT_REACHED);
  await refuse(NOT_REACHED);
  expect([isOn("Raid protection"), useToast.getState().toast]).toEqual([false, "No line."]);

  // Low is still unanswered when High is picked. Its later refusal must not bring back the level
  // from before Low.
  const refuseFirst = host.holds("constellations.request");
  await settle(() => fireEvent.click(field("Low")));
  await settle(() => fireEvent.click(field("High")));
  answers({ verification: "high" });
  await refuseFirst(NOT_REACHED);
  expect(field("High").checked).toBe(true);
});

test("the second of two quick roles keeps the first", async () => {
  await openPage(true, "manageConstellation");
  const give = host.holds("constellations.request");
  await settle(() => fireEvent.click(field("Frog")));
  await settle(() => fireEvent.click(field("Newt")));
  // This answer knows Frog alone, as it belongs to the first change. The second body must still
  // hold both roles.
  await give(ok({ safety: { ...SAFETY, verificationSkipRoles: ["Frog"] } }));
  expect(sent()).toEqual([
    { verificationSkipRoles: ["Frog"] },
    { verificationSkipRoles: ["Frog", "Newt"] },
  ]);
});

test("who may only ban changes no setting, but pauses joins and reopens them", async () => {
  await openPage(false, "ban");
  expect(isShown("Only people who can edit constellation settings can change these.")).toBe(true);
  expect(["Raid protection", "Mention cap"].map(isResting)).toEqual([true, true]);
  // The button sends and then loads the constellation, and this one answer serves both.
  host.answers("constellations.request", ok({ constellation: pondFor(["ban"]) }));
  await press("Pause");
  expect(sent()).toEqual([{ minutes: 30 }]);

  // The pause reaches the page through the constellation record, as it would when someone else had
  // paused joins.
  await tellConstellation(pondFor(["ban"], "2025-03-03T15:10:00.000Z"));
  expect(button("Reopen now").disabled).toBe(false);
  // The pause ends 600 seconds after NOW, and 601 also covers the half second that is waited
  // beyond it.
  await wait(601_000);
  expect(isShown("Reopen now")).toBe(false);
});

test("the banner goes half a second after the end, and comes back with a new one", async () => {
  await openIn(
    <RaidBanner constellationId={aConstellation().id} />,
    pondFor([], "2025-03-03T15:10:00.000Z"),
  );
  const isPaused = () => isShown("Joins paused.");
  // The end is 600,000 ms after NOW. At 600,400 the bar still stands, and at 600,500 it is gone.
  await wait(600_400);
  expect(isPaused()).toBe(true);
  await wait(100);
  expect(isPaused()).toBe(false);
  await tellConstellation(pondFor([], "2025-03-03T15:40:00.000Z"));
  expect(isPaused()).toBe(true);
  await tellConstellation(pondFor([]));
  expect(isPaused()).toBe(false);
});
