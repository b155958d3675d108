import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { AccountDetails } from "../../../../bridge/records/Account";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../tests/pages/mainScreen";
import {
  alerts,
  button,
  field,
  isShown,
  press,
  said,
  type,
  wait,
} from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { PACE_MS } from "../../../foundation/answers/paced";
import { useToast } from "../../../foundation/toast";
import { useAccountDetails } from "../../../people/basics/account/accountDetails";
import { EmailCard } from "./EmailCard";

const EMAIL = "wren@x.test";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
});

const Email = () => <EmailCard details={useAccountDetails()} restricted={false} />;

async function open(details: Partial<AccountDetails>) {
  signIn();
  host.answers("account.get", ok({ email: EMAIL, ...details }));
  const page = render(<Email />);
  await settle();
  return page;
}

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

test("of two addresses that were asked for in a row the newer counts", async () => {
  await open({ emailVerified: true });
  const first = host.holds("account.changeEmail");
  for (const address of ["typo@x.test", "new@x.test"]) {
    await press("Change email");
    await type("New email", address);
    await type("Your password", "lantern");
    await press("Send confirm link");
    if (address === "typo@x.test") await press("Cancel");
  }
  expect(host.calls("account.changeEmail")).toHaveLength(1);
  host.answers("account.changeEmail", ok({ pendingEmail: "new@x.test" }));
  await first(ok({ pendingEmail: "typo@x.test" }));
  expect(isShown("Check new@x.test for the confirm link.")).toBe(true);
});

test.each([
  ["Cancel change", "account.cancelEmailChange"],
  ["Resend link", "account.resendVerification"],
] as const)("a refused %j is told, though the page was left", async (name, call) => {
  const { unmount } = await open({ emailVerified: false, pendingEmail: "new@x.test" });
  const answer = host.holds(call);
  await press(name);
  unmount();
  await answer(NOT_REACHED);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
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
