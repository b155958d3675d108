import { expect, test } from "vitest";
import { accentOf, iconColorsOf, roleColorsOf } from "./colors";

test("a colour that is not known shows as the usual one", () => {
  for (const unknown of ["", "teal", "constructor"]) {
    expect(iconColorsOf(unknown)).toBe(iconColorsOf("ember"));
    expect(roleColorsOf({ color: unknown })).toBe(roleColorsOf({ color: "gray" }));
    expect(accentOf({ accent: unknown })).toBe(accentOf({ accent: "gold" }));
  }
  expect(accentOf({ accent: null })).toBe(accentOf({ accent: "gold" }));
  expect(accentOf({ accent: "mint" })).not.toBe(accentOf({ accent: "gold" }));
});
