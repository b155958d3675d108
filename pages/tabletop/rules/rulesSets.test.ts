/*
 * Only the string "2024" selects the newer rules: the number 2024, "constructor", an absent field
 * and null all fall back to "2014".
 */
import { expect, test } from "vitest";
import { creditFor, rulesOf, SRD_CREDIT_2024 } from "./rulesSets";

test("plays by the older rules unless the newer ones are asked for", () => {
  const settings = [{ rules: "2024" }, { rules: 2024 }, { rules: "constructor" }, {}, null];
  expect(settings.map(rulesOf)).toEqual(["2024", "2014", "2014", "2014", "2014"]);
  expect(creditFor("2024")).toBe(SRD_CREDIT_2024);
  expect(creditFor(2024)).toContain("Document 5.1 by");
});
