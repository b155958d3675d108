import { expect, test } from "vitest";
import { aSession } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { isMe, sessionStore, startSession } from "./session";

const signIn = (id: string) => startSession(aSession(aUser({ id })));

test("the next person finds a store empty, even one that was written into", () => {
  const store = sessionStore(() => ({ secrets: new Set<string>() }));
  store.getState().secrets.add("Mira's");
  signIn("noor")();
  expect(store.getState().secrets.size).toBe(0);
});

test("an old session that ends late leaves the next one alone", () => {
  const endOld = signIn("mira");
  const end = signIn("noor");
  endOld();
  expect(isMe("noor")).toBe(true);
  end();
  expect(isMe("noor")).toBe(false);
});
