/*
 * Drives the consent dialog against a bridge whose three calls are mocks, and reads what a person
 * would meet: the ticks, the buttons, the foot, and the address the tab is sent to.
 * `location.assign` is replaced, so nothing navigates. `open` brings up the card for a chosen
 * request; most tests then press a button, let the mocked answer through and look at what was
 * sent, followed or closed.
 */
import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { OAuthConsent } from "./OAuthConsent";
import { pendingOAuth } from "./pendingRequest";

// The pages read once, as they load, what their bridge can do.
const oauth = vi.hoisted(() => {
  const oauth = { request: vi.fn(), approve: vi.fn(), deny: vi.fn() };
  window.nimbro = {
    ...window.nimbro,
    web: { apiUrl: "", apple: false, touch: false, oauth },
  };
  // Handed out as well, so that each test sets the answers of the very mocks the loaded pages
  // hold.
  return oauth;
});

const APP = { name: "Moss Maps", madeBy: "https://moss.example" };
const REQUEST = {
  app: APP,
  scopes: ["roles", "email", "moonlight"],
  constellations: [
    { id: "a", name: "Night owls", picked: false },
    { id: "b", name: "Hikers", picked: true },
  ],
};

const onClose = vi.fn();
const assign = vi.fn();

beforeEach(() => {
  // Drops the answers that the test before has set, not just its calls, so the usual ones are
  // given again below.
  vi.resetAllMocks();
  vi.spyOn(location, "assign").mockImplementation(assign);
  sessionStorage.setItem("nimbro.oauthRequest", "client=moss");
  oauth.request.mockResolvedValue(ok(REQUEST));
});

async function open(request: object = REQUEST) {
  oauth.request.mockResolvedValue(ok(request));
  signIn();
  await settle(() => render(<OAuthConsent me={aUser()} query="client=moss" onClose={onClose} />));
}

const foot = () => screen.getByRole("contentinfo", { hidden: true }).textContent;
const boxes = () => screen.getAllByRole<HTMLInputElement>("checkbox");
const wentTo = () => assign.mock.calls.map(([address]) => String(address));

test("an app gets what its person ticked, in their order, and the tab goes back to it", async () => {
  await open();
  expect(boxes().map(({ checked, disabled }) => [checked, disabled])).toEqual([
    [true, true],
    [false, false],
    [true, false],
    [false, false],
  ]);
  // Ticks Night owls after Hikers, which came ticked; hence "b" ahead of "a" in what is sent.
  await settle(() => boxes()[1]?.click());

  // The promise is settled by hand, so the test can look at the buttons while the agreement is
  // still on its way.
  let answer = (_: object) => {};
  oauth.approve.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await press("Allow");
  // This press meets a disabled button; the single recorded call below shows that nothing went out
  // twice.
  await press("Allow");
  expect([button("Allow").disabled, button("Cancel").disabled]).toEqual([true, true]);
  await settle(() => answer(ok({ redirect: "https://moss.example/in?code=7" })));
  expect(oauth.approve.mock.calls).toEqual([
    ["client=moss", { email: false, constellationIds: ["b", "a"] }],
  ]);
  expect([wentTo(), pendingOAuth()]).toEqual([["https://moss.example/in?code=7"], null]);
  expect(button("Allow").disabled).toBe(true);
});

// An app's own scheme, such as "moss:", is followed. Schemes that would run the app's content here
// are refused in any casing, and also with a control character ahead of them or a line break
// inside, because the URL parser removes those before the scheme is compared.
test.each([
  ["moss://in?code=7", ["moss://in?code=7"], null],
  ["\u0001 JavaScript:alert(1)", [], "Couldn't sign you in"],
  ["java\nscript:alert(1)", [], "Couldn't sign you in"],
  ["DATA:text/html,hi", [], "Couldn't sign you in"],
  ["blob:https://moss.example/1", [], "Couldn't sign you in"],
])("a way back to %j leads to %j", async (redirect, followed, problem) => {
  await open();
  oauth.approve.mockResolvedValue(ok({ redirect }));
  await press("Allow");
  expect([wentTo(), screen.getByRole("heading", { level: 2 }).textContent]).toEqual([
    followed,
    problem ?? "Moss Maps wants to use your Nimbro account",
  ]);
  // Once for "moss:", where this page stays open; not at all with a problem, which waits for its
  // OK.
  expect(onClose).toHaveBeenCalledTimes(problem ? 0 : 1);
});

test("a refused request or agreement says why, and OK drops it", async () => {
  await open();
  oauth.approve.mockResolvedValue(NOT_REACHED);
  await press("Allow");
  screen.getByText(NOT_REACHED.message);
  await press("OK");
  expect([onClose.mock.calls.length, pendingOAuth()]).toEqual([1, null]);
});

test("Cancel tells the app, and closes when that fails", async () => {
  await open();
  oauth.deny.mockResolvedValue(NOT_REACHED);
  await press("Cancel");
  expect([onClose.mock.calls.length, wentTo(), pendingOAuth()]).toEqual([1, [], null]);
});

test("the answer to an earlier request is dropped", async () => {
  signIn();
  const answers = new Map<string, (answer: object) => void>();
  oauth.request.mockImplementation(
    (query) => new Promise((resolve) => answers.set(query, resolve)),
  );
  const shown = (query: string) => <OAuthConsent me={aUser()} query={query} onClose={onClose} />;
  const { rerender } = render(shown("one"));
  // Another query gives the component another key, so the first one is unmounted and its answer,
  // let through last, has nowhere to land.
  rerender(shown("two"));
  await settle(() => answers.get("two")?.(ok({ ...REQUEST, app: { name: "Second" } })));
  await settle(() => answers.get("one")?.(ok(REQUEST)));
  expect(screen.getByRole("dialog").textContent).toContain("Second wants to use");
});

const NOT_OURS = "Made by moss.example, not by Nimbro. ";
const END = "Disconnect it any time in Settings → Connected apps.";
const privacyUrl = "https://moss.example/privacy";

// The last column counts the links. In the final row neither address is a web one, so both are
// left out while the rest of the request still stands.
test.each([
  [APP, `${NOT_OURS}${END}`, 0],
  [{ ...APP, madeBy: null }, `Made by someone else, not by Nimbro. ${END}`, 0],
  [{ ...APP, firstParty: true }, END, 0],
  [
    { ...APP, privacyUrl },
    `${NOT_OURS}Moss Maps's privacy policy say how it uses your info. ${END}`,
    1,
  ],
  [
    { ...APP, privacyUrl, termsUrl: "http://moss.example" },
    `${NOT_OURS}Moss Maps's privacy policy and terms say how it uses your info. ${END}`,
    2,
  ],
  [{ ...APP, privacyUrl: " javascript:alert(1)", termsUrl: "data:,hi" }, `${NOT_OURS}${END}`, 0],
])("the foot of %j", async (app, text, links) => {
  await open({ ...REQUEST, app });
  expect([foot(), screen.queryAllByRole("link").length]).toEqual([text, links]);
});
