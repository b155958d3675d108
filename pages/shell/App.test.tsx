import { render, screen } from "@testing-library/react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { host, nimbro, settle } from "../../tests/pages/host";
import { button, field, heading, logIn, press, said, wait } from "../../tests/pages/person";
import { aUser } from "../../tests/records";
import { startConnection, useConnection } from "../foundation/connection";
import { playSound, playSoundToEnd } from "../foundation/sounds/playback";
import { peekDeepLink, pushDeepLink, takeDeepLink } from "../people/basics/deepLinks";
import { App } from "./App";
import { handleSignedIn, mainScreenHandlers, TAKEOFF_MS, useScreen } from "./screen";

vi.mock("../foundation/sounds/playback", () => ({ playSound: vi.fn(), playSoundToEnd: vi.fn() }));

const SIGN_IN = "Welcome back!";
const MAIN = "Hi, Mira";
const friendLink = { kind: "friend", code: "noor-Ab12Cd" } as const;

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  useScreen.setState(useScreen.getInitialState(), true);
  useConnection.setState(useConnection.getInitialState());
  takeDeepLink();
  startConnection();
  host.answers("auth.login", { ok: true, user: aUser() });
});

async function loaded() {
  await settle();
  await vi.dynamicImportSettled();
  await settle();
}

async function start({ signedIn = false } = {}) {
  if (signedIn) host.answers("auth.restore", aUser());
  render(<App />);
  await loaded();
}

async function land() {
  await wait(TAKEOFF_MS);
  await loaded();
}

function shownHandlers() {
  const shown = useScreen.getState();
  return mainScreenHandlers(shown.name === "app" ? shown.session : 0);
}

test("a sign-in takes off over the same form, locked, and lands on the main screen", async () => {
  await start();
  const identifier = field("Username or email");
  await logIn();
  await wait(TAKEOFF_MS - 1);
  expect(said("status")).toBe("Welcome back, Mira OkaforLoading your chats");
  expect(identifier.isConnected && identifier.closest("[inert]")).toBeTruthy();
  expect(button("Log in").disabled).toBe(true);
  expect(host.calls("window.setTheme").at(-1)).toEqual(["login"]);

  await wait(1);
  await loaded();
  expect(heading()).toBe(MAIN);
  expect(host.calls("window.setTheme").at(-1)).toEqual(["app"]);
  expect(vi.mocked(playSound).mock.calls).toEqual([["login"]]);
});

test.each([
  [false, [["login"]]],
  [true, []],
])("a restored sign-in, launched hidden %s, sounds %j", async (launchedHidden, sounds) => {
  Object.assign(nimbro.app, { launchedHidden });
  onTestFinished(() => void Object.assign(nimbro.app, { launchedHidden: false }));
  await start({ signedIn: true });
  expect([heading(), vi.mocked(playSound).mock.calls]).toEqual([MAIN, sounds]);
});

test("a restore that breaks counts as nobody", async () => {
  host.breaks("auth.restore");
  await start();
  expect(heading()).toBe(SIGN_IN);
});

test("signing out asks once, and the next session knows nothing of the old line", async () => {
  await host.sends({ type: "connection", connected: true });
  await start({ signedIn: true });
  expect(said("status")).toBe("Connected");
  await host.sends({ type: "connection", connected: false });
  expect(said("status")).toBe("Reconnecting to Nimbro…");

  const answer = host.holds("auth.logout");
  await press("Log out");
  await settle(shownHandlers().onLogout);
  expect(said("status")).toBeUndefined();
  expect(playSound).toHaveBeenLastCalledWith("logout");
  await answer();
  expect([heading(), host.calls("auth.logout").length]).toEqual([SIGN_IN, 1]);

  await logIn();
  await land();
  expect(said("status")).toBe("Connecting…");
});

test("nothing of an old session throws out the same person's new one", async () => {
  await start({ signedIn: true });
  const old = shownHandlers();
  const answer = host.holds("auth.logout");
  await press("Log out");
  await host.sends({ type: "session:expired" });
  await logIn();
  await land();

  await answer();
  await settle(old.onSessionExpired);
  await settle(old.onLogout);
  await settle(() => old.onAccountDeleted("2031-03-09T12:00:00Z"));
  await settle(() => old.onUserChange({ displayName: "Old" }));
  expect([heading(), host.calls("auth.logout").length]).toEqual([MAIN, 1]);
});

test("a session that ends during the takeoff is not missed", async () => {
  await start();
  await logIn();
  await host.sends({ type: "session:expired" });
  await land();
  expect([heading(), vi.mocked(playSound).mock.calls]).toEqual([SIGN_IN, []]);
});

test("a later sign-in wins over one that is taking off", async () => {
  await start();
  await logIn();
  await wait(2000);
  await settle(() => handleSignedIn(aUser({ displayName: "Noor" })));
  await wait(2000);
  expect(heading()).toBe("Welcome back, Noor");
  await land();
  expect(heading()).toBe("Hi, Noor");
});

test("the main screen reports a new name, and a deleted account whose session ended first", async () => {
  await start({ signedIn: true });
  await settle(() => shownHandlers().onUserChange({ displayName: " " }));
  expect(heading()).toBe("Hi, mira");
  const { onAccountDeleted } = shownHandlers();
  await host.sends({ type: "session:expired" });
  await settle(() => onAccountDeleted("2031-03-09T12:00:00Z"));
  expect(said("status")).toMatch(/^Your account will be deleted on .*2031.*\. Log in before then/);
});

test("a friend link is held until the main screen shows; an invite is left alone", async () => {
  host.answers("links.take", friendLink);
  await start();
  expect(peekDeepLink()).toBeNull();

  const invite = { kind: "constellation", code: "Ab12Cd34" } as const;
  await settle(() => pushDeepLink(invite));
  await logIn();
  expect(peekDeepLink()).toEqual(invite);
  await land();
  expect(peekDeepLink()).toEqual(friendLink);
});

test("a friend link that arrives during the takeoff is held as well", async () => {
  await start();
  await logIn();
  await settle(() => pushDeepLink(friendLink));
  expect(peekDeepLink()).toBeNull();
  await land();
  expect(peekDeepLink()).toEqual(friendLink);
});

test("a pause covers the screen, an update covers the pause, and the end of a pause reloads", async () => {
  const reload = vi.spyOn(location, "reload").mockImplementation(() => {});
  const answerPaused = host.holds("appStatus.paused");
  await start({ signedIn: true });
  await host.sends({ type: "app:paused", message: "Back soon.", since: null });
  await answerPaused(null);
  expect(screen.getByRole("alertdialog", { name: "Nimbro is paused" })).toBe(
    document.activeElement,
  );

  await host.sends({ type: "app:update-required", message: "", minVersion: null, downloadUrl: "" });
  expect(heading()).toBe("Please update Nimbro");
  await host.sends({ type: "app:resumed" });
  expect(reload).toHaveBeenCalledOnce();
});

test("the goodbye is answered at once before sign-in, and after its sound once signed in", async () => {
  vi.mocked(playSoundToEnd).mockImplementation(() => new Promise((end) => setTimeout(end, 900)));
  await start();
  await host.sends({ type: "app:goodbye" });
  expect(host.calls("app.goodbyeDone")).toHaveLength(1);

  await logIn();
  await land();
  await host.sends({ type: "app:goodbye" });
  expect(host.calls("app.goodbyeDone")).toHaveLength(1);
  await wait(900);
  expect(host.calls("app.goodbyeDone")).toHaveLength(2);
});
