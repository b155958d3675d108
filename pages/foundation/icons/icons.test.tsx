/*
 * Checks through the rendered attributes that a caller's size and stroke width win one by one over
 * an icon's defaults, and that a filled icon has no stroke width at all.
 */
import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { CloseIcon } from "./editing";
import { MoreIcon } from "./people";

test.each([
  ["its own defaults", <CloseIcon key="" />, ["18", "2.2"]],
  ["a size alone", <CloseIcon key="" size={30} />, ["30", "2.2"]],
  ["both", <CloseIcon key="" size={30} strokeWidth={1} />, ["30", "1"]],
  ["no stroke when it is filled", <MoreIcon key="" />, ["19", null]],
])("an icon with %s", (_, icon, expected) => {
  const svg = render(icon).container.querySelector("svg");
  expect([svg?.getAttribute("width"), svg?.getAttribute("stroke-width")]).toEqual(expected);
});
