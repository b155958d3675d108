/*
 * Plays a person at the registration screen: fills in the form, presses the button and reads back
 * messages, focus and what onRegister was sent. The clock is fake, so pauses in typing and slow
 * replies pass only when a test moves it on. Two helpers do the shared work: fillIn completes
 * everything but the invite code, and objections reads the complaints in document order.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { button, field, press, said, type, wait } from "../../../tests/pages/person";
import { RegisterScreen } from "./RegisterScreen";
import type { RegisterFailure } from "./registration";
import type { OnRegister } from "./useRegistration";

const onRegister = vi.fn<OnRegister>();
const form = (friendCode?: string) => (
  <RegisterScreen onRegister={onRegister} onLogin={() => {}} friendCode={friendCode} />
);
const open = () => settle(() => render(form()));

/** What is said first about each field that is marked as wrong. */
function objections() {
  const said = [...document.querySelectorAll("[aria-invalid=true]")].map((control) => {
    // A control can have several descriptions: the password names its error before its rules, so
    // the first id is the one with the objection.
    const [id = ""] = control.getAttribute("aria-describedby")?.split(" ") ?? [];
    return document.getElementById(id)?.textContent;
  });
  // Month, day and year point to the same hint, so one complaint would otherwise appear three
  // times.
  return [...new Set(said)];
}

/**
 * Stray spaces, a dot and a short year are there to be tidied on the way to the request, except in
 * the password, whose spaces count.
 */
async function fillIn() {
  await type("Email address", "mira@example.com");
  await type("Username", " mira ");
  await type("Display name", " Mira ");
  await type("Password", " glow-on-1 ");
  await type("Month", "March");
  await type("Day", "7.");
  await type("Year", "95");
  await settle(() => fireEvent.click(screen.getByRole("checkbox")));
}

beforeEach(() => {
  vi.useFakeTimers();
  onRegister.mockReset();
});

test("an empty form names all that is missing; filled in, it is sent tidied", async () => {
  host.answers("auth.signupMode", "invite");
  await open();
  await press("Create account");
  expect(objections()).toEqual([
    "Enter your invite code.",
    "Enter your email address.",
    "Choose a username.",
    "Enter a display name.",
    "Your password needs at least 8 characters.",
    "Enter your birthday.",
    "Please agree to the Terms of Service and Privacy Policy.",
  ]);
  expect(document.activeElement).toBe(field("Invite code"));

  await fillIn();
  expect(objections()).toEqual(["Enter your invite code."]);
  await type("Invite code", " glow-1 ");
  await press("Create account");
  // March is index 2, so month 3, padded to "03"; "7." lost its dot and became "07", and "95" was
  // padded to "0095", not taken for 1995.
  const request = {
    email: "mira@example.com",
    username: "mira",
    displayName: "Mira",
    password: " glow-on-1 ",
    birthday: "0095-03-07",
    acceptTerms: true,
    inviteCode: "glow-1",
  };
  expect(onRegister.mock.calls).toEqual([[request, undefined]]);
});

test("a name is checked when the typing pauses, and only its own answer counts", async () => {
  await open();
  await fillIn();
  const answerOld = host.holds("auth.checkUsername");
  await wait(400);
  await type("Username", "mir");
  // One millisecond short of the pause, so "mir" is never asked about.
  await wait(399);
  await type("Username", "mirabel");
  host.answers("auth.checkUsername", { available: false });
  screen.getByText("Checking…");
  await wait(400);
  // The older answer arrives last and must not turn the name available again.
  await answerOld({ available: true });
  screen.getByText("Not available");
  expect(host.calls("auth.checkUsername")).toEqual([["mira"], ["mirabel"]]);

  await press("Create account");
  expect([objections(), onRegister.mock.calls]).toEqual([["That username is taken."], []]);
});

test("each refusal replaces the last; one about the form asks who may sign up", async () => {
  async function refuse(fields: Record<string, string>) {
    onRegister.mockResolvedValue({ fields });
    await press("Create account");
    return [objections(), said("alert"), document.activeElement];
  }
  await open();
  await fillIn();
  // Messages follow the form's order, not the refusal's, and the focus goes to the first one:
  // birthday, by way of Month.
  expect(await refuse({ acceptTerms: "Agree.", birthday: "Too young." })).toEqual([
    ["Too young.", "Agree."],
    undefined,
    field("Month"),
  ]);
  const submit = button("Create account");
  // No field is called friendLink, so formMessageOf puts its message above the button.
  expect(await refuse({ friendLink: "Bad link." })).toEqual([[], "Bad link.", submit]);

  host.answers("auth.signupMode", "closed");
  expect(await refuse({ form: "Closed." })).toEqual([[], "Closed.", submit]);
  expect(said("status")).toMatch(/^Nimbro isn't taking new sign-ups/);
  // Closed sign-up locks the button and the photo, though no request is out any more.
  expect([submit.disabled, button("Add a profile photo (optional)").disabled]).toEqual([
    true,
    true,
  ]);
});

test("a late refusal leaves somebody who types on the focus, and what they have changed since", async () => {
  let refuse = (_: RegisterFailure) => {};
  onRegister.mockReturnValue(
    new Promise((resolve) => {
      refuse = resolve;
    }),
  );
  await open();
  await fillIn();
  await press("Create account");
  field("Display name").focus();
  await settle(() => fireEvent.keyDown(field("Display name"), { key: "M" }));
  await type("Display name", "Mi");
  // The display name has changed since it was sent, so only the username's message still applies.
  await settle(() => refuse({ fields: { username: "Taken.", displayName: "Too long." } }));
  expect([objections(), document.activeElement]).toEqual([["Taken."], field("Display name")]);
});

test("the button gets back the focus that it lost while it was locked, unless a field has it", async () => {
  // setTimeout passes its third argument on, so the promise resolves with the failure after a
  // second.
  onRegister.mockImplementation(
    () => new Promise((refuse) => setTimeout(refuse, 1000, { fields: {}, message: "No line." })),
  );
  await open();
  await fillIn();
  const submit = button("Create account");
  await press("Create account");
  // As a browser does with a button that is disabled.
  submit.blur();
  await wait(1000);
  expect([said("alert"), document.activeElement]).toEqual(["No line.", submit]);

  field("Year").focus();
  // Submits without pressing the button, so the focus is in Year throughout.
  await settle(() => fireEvent.submit(field("Year")));
  await wait(1000);
  expect(document.activeElement).toBe(field("Year"));
});

test("the banner belongs to the newest friend link", async () => {
  host.answers("auth.friendLinkInfo", { displayName: " Noor Haddad ", username: "noor" });
  const { rerender } = render(form("noor-Ab12Cd"));
  await settle();
  expect(said("status")).toBe(
    "Noor Haddad invited you Sign up and you'll be friends with Noor right away.",
  );

  const answer = host.holds("auth.friendLinkInfo");
  rerender(form("ivo-Zz99Yy"));
  // The old banner is gone before the new link's answer is in.
  expect(said("status")).toBeUndefined();
  await answer(null);
  expect(said("status")).toMatch(/^That invite link doesn't work anymore\./);
});
