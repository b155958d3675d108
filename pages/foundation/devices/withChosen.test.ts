/*
 * Checks which device is asked for, and which failure leads to a second try without an id.
 */
import { expect, test } from "vitest";
import { withChosen } from "./withChosen";

/**
 * The name alone decides whether a second try follows.
 */
const failure = (name: string) => Object.assign(new Error(name), { name });

test.each([
  ["none is chosen", "", undefined, ["any"]],
  ["the chosen one is there", "desk", undefined, ["desk"]],
  ["the chosen one is unplugged", "desk", "OverconstrainedError", ["desk", "any"]],
  ["no device may be used", "desk", "NotAllowedError", ["desk", "NotAllowedError"]],
])("what captures when %s", async (_when, id, problem, expected) => {
  // Holds each try in order, "any" for one without an id, then the name of an error that gets out.
  const asked: string[] = [];
  const capture = async (exactly?: { deviceId: { exact: string } }) => {
    asked.push(exactly?.deviceId.exact ?? "any");
    if (exactly && problem) throw failure(problem);
  };
  await withChosen(id, capture).catch(({ name }: Error) => asked.push(name));
  expect(asked).toEqual(expected);
});
