/*
 * Checks which texts yield a friend link's code and which near misses yield null.
 */
import { expect, test } from "vitest";
import { friendLinkCodeFrom } from "./friendLinks";

// With a code in both places, the one after "i/" wins over `friend`, though it stands later.
test.each([
  [" sam-ABC123\n", "sam-ABC123"],
  ["https://nimbro.example/i/sam-ABC123/?from=mail", "sam-ABC123"],
  ["i/sam-ABC123#top", "sam-ABC123"],
  ["https://nimbro.example/?a=1&friend=sam-ABC123&b=2", "sam-ABC123"],
  ["/?friend=kit-000000&next=/i/sam-ABC123", "sam-ABC123"],
  ["hi/sam-ABC123", null],
  ["Sam-ABC123", null],
  ["i/thirteenchars-ABC123", null],
  ["i/sam-ABC1234", null],
])("the code in %j is %s", (text, code) => {
  expect(friendLinkCodeFrom(text)).toBe(code);
});
