/*
 * Tests the whole general settings page against a fake host: each test sets the answers, acts as a
 * person would, and checks what is shown and what was sent. Most go through open, which signs in,
 * fills the app settings and shows the page. Requests can be held open to look at the page before
 * the answer, or answered with NOT_REACHED to see a change go back.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import type { SoundSettings } from "../../../bridge/sounds";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { button, field, flip, press, said, type, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { plugInSpeakers } from "../../../tests/pages/speakers";
import { aUser, aUserSettings, someAppSettings } from "../../../tests/records";
import { useAppSettings } from "../../foundation/appSettings";
import { setSoundSettings } from "../../foundation/sounds/rules";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { GeneralSettings } from "./GeneralSettings";

/**
 * Each part is laid over the defaults, so a test names only the fields that it is about.
 */
interface Given {
  sounds?: Partial<SoundSettings>;
  account?: Parameters<typeof aUserSettings>[0];
}

const show = () => settle(() => render(<GeneralSettings me={aUser()} onDirtyChange={() => {}} />));

async function open({ sounds, account }: Given = {}) {
  const session = signIn();
  const settings = someAppSettings();
  const follow = () => setSoundSettings(useAppSettings.getState()?.sounds ?? settings.sounds);
  // Subscribed before the setState below, so that this first write already carries the test's
  // sounds into the sound rules.
  onTestFinished(useAppSettings.subscribe(follow));
  useAppSettings.setState({ ...settings, sounds: { ...settings.sounds, ...sounds } }, true);
  // These answers must be in place before the page shows, because it asks for both as soon as it
  // mounts.
  host.answers("settings.get", ok(aUserSettings(account)));
  host.answers("tools.request", ok({ quietHours: null }));
  await show();
  return session;
}

test("of two quick changes the refused one goes back alone, and says why", async () => {
  await open();
  // Holding the answer lets both switches move before the server has said anything.
  const refuse = host.holds("settings.set");
  await flip("Read receipts");
  await flip("Show when I’m typing");
  const shown = () => [field("Read receipts").checked, field("Show when I’m typing").checked];
  expect(shown()).toEqual([false, false]);

  // What the server says from here on: read receipts never changed, the typing setting did. It is
  // set before the refusal so that whatever the page asks next finds it.
  const changed = ok(aUserSettings({ showTyping: false }));
  host.answers("settings.set", changed);
  host.answers("settings.get", changed);
  await refuse(NOT_REACHED);
  expect([shown(), said("alert")]).toEqual([[true, false], "No line."]);
  expect(host.calls("settings.set")).toEqual([[{ readReceipts: false }], [{ showTyping: false }]]);

  // Another change takes the message of the earlier refusal off the page.
  await flip("Show when I’m typing");
  expect(said("alert")).toBeUndefined();
});

test("what could not be loaded comes by itself later", async () => {
  // Comes before the first request, so that a retry timer started by a failed load is a fake one
  // and no real time has to pass.
  vi.useFakeTimers();
  signIn();
  for (const path of ["settings.get", "tools.request", "friends.myLink"] as const) {
    host.answers(path, NOT_REACHED);
  }
  await show();
  // The two switches exist only once their data is loaded, while the copy button is there either
  // way and is disabled without a link. So the list goes from false, false, true to true, true,
  // false.
  const known = () => [
    screen.queryByRole("switch", { name: "Read receipts" }) !== null,
    screen.queryByRole("switch", { name: "Quiet hours" }) !== null,
    button("Copy").disabled,
  ];
  expect([known(), said("alert")]).toEqual([[false, false, true], "No line."]);
  // Only the answers change here. Nothing is pressed, so the page has to ask again by itself
  // within the 2500 ms.
  host.answers("settings.get", ok(aUserSettings()));
  host.answers("tools.request", ok({ quietHours: null }));
  host.answers("friends.myLink", ok({ code: "mira-Ab12Cd", joined: 1 }));
  await wait(2500);
  expect([known(), said("alert")]).toEqual([[true, true, false], undefined]);
});

// A mode gives a select, a plain onlineAlerts without a mode gives a switch, and with neither the
// row is left out.
test.each([
  [{}, "combobox"],
  [{ onlineAlertsMode: undefined, onlineAlerts: true }, "switch"],
  [{ onlineAlertsMode: undefined }, undefined],
])("friends coming online, as a server with %o knows them", async (account, role) => {
  await open({ account });
  const row = screen.queryByLabelText("Friends coming online");
  const isSwitch = row?.matches("[role=switch]");
  expect(row ? (isSwitch ? "switch" : "combobox") : undefined).toBe(role);
});

test("a sound is heard until it ends, another is played or chosen, or the page closes", async () => {
  await open({ sounds: { volume: 50, callVolume: 40 } });
  const { heard, stopped, elements } = plugInSpeakers();
  await press("Play Message sound");
  await press("Play Friend request sound");
  // Volume 50 is heard as 0.5, and callVolume 40 plays no part in these sounds. Starting the
  // second sound has stopped the first, whose button offers Play again.
  expect(heard).toEqual(["msg-mmhm at 0.5", "night-breeze at 0.5"]);
  expect([stopped, button("Play Message sound").title]).toEqual([["msg-mmhm"], "Play"]);
  await settle(() => elements[1]?.dispatchEvent(new Event("ended")));
  expect(button("Play Friend request sound").disabled).toBe(false);

  await press("Play Login sound");
  await press("Stop Login sound");
  await press("Play Login sound");
  const changed = someAppSettings();
  // The choice of "none" arrives while the login sound still plays: it has to stop, and with
  // nothing left to play its button is disabled.
  host.answers("app.setSettings", { ...changed, sounds: { ...changed.sounds, login: "none" } });
  await settle(() => fireEvent.change(field("Login sound"), { target: { value: "none" } }));
  // The first two entries belong to the sounds before. The login sound then stops twice, once by
  // its button and once by the new choice.
  expect(stopped.slice(2)).toEqual(["login-duskwing", "login-duskwing"]);
  expect(button("Play Login sound").disabled).toBe(true);
});

// A volume of 20 is heard as 0.2, but ringing also counts the general volume: 0.5 × 0.2 gives 0.1.
// Where the chosen sound is "none", another sample plays, so the slider can still be judged by
// ear.
test.each([
  ["Volume", {}, "msg-mmhm at 0.2"],
  ["Volume", { message: "none" }, "message at 0.2"],
  ["Ringing volume", { volume: 50 }, "ring-in-doowop at 0.1 every 2.2"],
  ["Ringing volume", { ringtone: "none" }, "ringtone at 0.2"],
] as const)("%s is heard as it is set, with %o", async (label, sounds, sample) => {
  await open({ sounds });
  vi.useFakeTimers();
  const { heard, stopped } = plugInSpeakers();
  await type(label, "20");
  // Moving the slider alone is silent; the sample waits until the pointer is let go.
  expect(heard).toEqual([]);
  await settle(() => fireEvent.pointerUp(field(label)));
  await settle();
  expect(heard).toEqual([sample]);
  await wait(2500);
  // The ringing sample has been stopped by now, whereas the message sample is not cut off.
  expect(stopped.length).toBe(label === "Volume" ? 0 : 1);
});

test("quiet hours begin at night, count by this computer's clock, and go back if refused", async () => {
  await open();
  // Keeps only the requests that carry a body, which leaves out those that merely read the quiet
  // hours.
  const sent = () => host.calls("tools.request").flatMap(([, , body]) => (body ? [body] : []));
  const hours = { from: "22:00", to: "08:00", tz: "Asia/Tokyo", calls: false };
  const zone = vi.spyOn(Intl.DateTimeFormat.prototype, "resolvedOptions");
  const moveTo = (timeZone: string) => zone.mockReturnValue({ timeZone } as never);
  moveTo("Asia/Tokyo");
  host.answers("tools.request", ok({ quietHours: hours }));
  await flip("Quiet hours");
  screen.getByText(/from 10:00 PM to 8:00 AM/);

  // After the move, the switch for calls still sends Asia/Tokyo, and only the new start time goes
  // out with Europe/Oslo.
  moveTo("Europe/Oslo");
  await flip("Let calls ring during quiet hours");
  // The emptied field sends nothing: the list below has no entry between the calls switch and
  // 00:30.
  await type("Quiet from", "");
  await type("Quiet from", "00:30");
  expect(sent()).toEqual(
    [
      hours,
      { ...hours, calls: true },
      { ...hours, calls: true, from: "00:30", tz: "Europe/Oslo" },
    ].map((quietHours) => ({ quietHours })),
  );
  screen.getByText(/from 12:30 AM to 8:00 AM/);

  host.answers("tools.request", NOT_REACHED);
  await flip("Quiet hours");
  expect([field("Quiet hours").checked, said("alert")]).toEqual([true, "No line."]);
});

test("the keyboard goes on from a switch that rested until its answer", async () => {
  await open();
  const answer = host.holds("social.shareBirthday");
  const birthday = field("Share my birthday with friends");
  birthday.focus();
  await flip("Share my birthday with friends");
  // The switch already shows the new value while it waits, but is disabled, and a disabled control
  // loses the focus.
  expect([birthday.checked, birthday.disabled]).toEqual([true, true]);
  // As the browser does it.
  birthday.blur();
  // Refused, the switch goes back to off, and once enabled it takes the focus again.
  await answer(NOT_REACHED);
  expect([birthday.checked, birthday.disabled]).toEqual([false, false]);
  expect(document.activeElement).toBe(birthday);
});

test.each([
  [true, false],
  [false, true],
])("whose family decides (%s) has no invite link to give away", async (restricted, has) => {
  await open();
  // The page is already open, so the row has to follow the account store as it changes.
  await settle(() => useMyAccount.setState({ restricted }));
  expect(screen.queryByText("Your invite link") !== null).toBe(has);
});

test("the link is copied, or its row says that it wasn't", async () => {
  host.answers("friends.myLink", ok({ code: "mira-Ab12Cd", joined: 1 }));
  await open();
  screen.getByText(/1 friend joined from your link/);
  // Only one write fails; the next press then shows that a copy that works also clears the
  // message.
  const write = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("No"));
  await press("Copy");
  expect(said("alert")).toBe("Couldn't copy the link.");
  write.mockResolvedValue();
  await press("Copy");
  expect([button("Copied!").disabled, said("alert")]).toEqual([false, undefined]);
  expect(write).toHaveBeenLastCalledWith("https://nimbro.example/i/mira-Ab12Cd");
});

test("logging out may take a while, and shows that it is under way", async () => {
  const { onLogout } = await open();
  await press("Log out");
  // The button is still on screen after the call, so its disabled state can be checked.
  expect(onLogout).toHaveBeenCalledOnce();
  expect(button("Log out").disabled).toBe(true);
});
