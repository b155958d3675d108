import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { AccountDetails } from "../../../../bridge/records/Account";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { PACE_MS } from "../../../foundation/paced";
import { useAccountDetails } from "../../../people/basics/accountDetails";
import { EmailSettings } from "./EmailSettings";

const EMAIL = "wren@x.test";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
});

const Email = () => <EmailSettings details={useAccountDetails()} restricted={false} />;

async function open(details: Partial<AccountDetails>): Promise<void> {
  signIn();
  host.answers("account.get", ok({ email: EMAIL, ...details }));
  render(<Email />);
  await settle();
}

const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;
const alerts = () => screen.queryAllByRole("alert").map(({ textContent }) => textContent);

test.each([
  [{}, "Used to log in.", []],
  [
    { emailVerified: true },
    "Used to log in and to reset your password.",
    ["Confirmed", "Change email"],
  ],
  [
    { emailVerified: false },
    "Click the link we emailed you, so you can always get back into your account.",
    ["Not confirmed", "Resend link", "Change email"],
  ],
])("of an address with %o it says: %s", async (details, about, shown) => {
  await open(details);
  expect(isShown(about)).toBe(true);
  const all = ["Confirmed", "Not confirmed", "Resend link", "Change email"];
  expect(all.filter(isShown)).toEqual(shown);
});

test("what was said of an address goes when that changes, and stays when it does not", async () => {
  await open({ emailVerified: false });
  host.answers("account.resendVerification", ok(null));
  await press("Resend link");
  await host.sends({ type: "account:changed" });
  await wait(PACE_MS);
  expect(said("status")).toBe(`Sent! Check ${EMAIL}.`);

  host.answers("account.get", ok({ email: EMAIL, emailVerified: true }));
  await host.sends({ type: "account:changed" });
  await wait(PACE_MS);
  expect([isShown("Confirmed"), said("status")]).toEqual([true, undefined]);
});

test("the keyboard goes on from the button that was pressed, and from its neighbour once that is gone", async () => {
  await open({ emailVerified: false, pendingEmail: "new@x.test" });
  host.answers("account.cancelEmailChange", NOT_REACHED);
  await press("Cancel change");
  expect(said("alert")).toBe(NOT_REACHED.message);
  expect(document.activeElement).toBe(button("Cancel change"));

  host.answers("account.cancelEmailChange", ok(null));
  host.answers("account.get", ok({ email: EMAIL, emailVerified: false, pendingEmail: null }));
  await press("Cancel change");
  expect([said("status"), isShown("Cancel change")]).toEqual(["Email change cancelled.", false]);
  expect(document.activeElement).toBe(button("Change email"));
});

test("a new address is checked before it is sent; a wrong password alone is typed again", async () => {
  await open({ emailVerified: true });
  await press("Change email");
  for (const [address, password, fault] of [
    ["wren@nowhere", "", "Enter a valid email address."],
    [" WREN@x.test", "", "That’s already your email."],
    [" new@x.test ", "", "Enter your password."],
  ] as const) {
    await type("New email", address);
    await type("Your password", password);
    await press("Send confirm link");
    expect(alerts()).toEqual([fault]);
  }
  expect(host.calls("account.changeEmail")).toEqual([]);

  host.answers("account.changeEmail", {
    ...NOT_REACHED,
    error: "invalid",
    fields: { password: "Not it.", newEmail: "Taken." },
  });
  await type("Your password", "guess");
  await press("Send confirm link");
  expect(host.calls("account.changeEmail")).toEqual([["new@x.test", "guess"]]);
  expect(alerts()).toEqual(["Taken.", "Not it."]);
  expect([field("New email").value.trim(), field("Your password").value]).toEqual([
    "new@x.test",
    "",
  ]);
  expect(document.activeElement).toBe(field("Your password"));

  host.answers("account.changeEmail", NOT_REACHED);
  await type("Your password", "lantern");
  await press("Send confirm link");
  expect(alerts()).toEqual([NOT_REACHED.message]);
  expect(field("Your password").value).toBe("lantern");
});

test("a change of address counts although its dialog was closed, and closes no other", async () => {
  await open({ emailVerified: true });
  const answer = host.holds("account.changeEmail");
  await press("Change email");
  await type("New email", "new@x.test");
  await type("Your password", "lantern");
  await press("Send confirm link");
  await press("Cancel");
  await press("Change email");
  host.answers(
    "account.get",
    ok({ email: EMAIL, emailVerified: true, pendingEmail: "new@x.test" }),
  );
  await answer(ok({ pendingEmail: "new@x.test" }));
  expect(field("New email").value).toBe("");
  expect(isShown("Check new@x.test for the confirm link.")).toBe(true);
  expect(isShown(/^Waiting for you to confirm/)).toBe(true);
});
