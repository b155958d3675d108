/*
 * Checks which addresses and tokens checkedJoin lets through to a page as the way into a media
 * room. Each case wraps made-up join details in a successful answer and looks only at whether the
 * result is still ok.
 */
import { expect, test } from "vitest";
import { build } from "../../../bridge/build";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { mediaJoin } from "../../../bridge/records/Call";
import { checkedJoin } from "./checkedJoin";

const CLOUD = `wss://eu-1.rooms.${build.mediaDomain}`;
const passes = async (data: unknown) =>
  (await checkedJoin(mediaJoin, Promise.resolve({ ok: true, data }))).ok;

test.each([
  [`${CLOUD}/`, true],
  [CLOUD.toUpperCase(), true],
  ["ws://localhost", true],
  ["ws://127.0.0.1:7880/", true],
  [`${CLOUD}/room`, false],
  [`${CLOUD}?a`, false],
  [`${CLOUD}:443`, false],
  [`${CLOUD}.evil.test`, false],
  [CLOUD.replace("wss", "ws"), false],
  [`wss://evil${build.mediaDomain}`, false],
  [`wss://evil.test/.${build.mediaDomain}`, false],
  [`wss://a.${build.mediaDomain.replace(".", "-")}`, false],
  ["wss://localhost", false],
  ["ws://LOCALHOST", false],
  ["ws://localhost:1@evil.test", false],
])("a page may join %s: %s", async (url, may) => {
  // At 3999 characters the token is just short enough, so the address alone decides.
  expect(await passes({ url, token: "t".repeat(3999) })).toBe(may);
});

test("join details have to be there and of a sane size; a failure stays what it was", async () => {
  const broken = [null, { url: CLOUD }, { url: CLOUD, token: "t".repeat(4000) }];
  expect(await Promise.all(broken.map(passes))).toEqual([false, false, false]);
  // A failed answer skips the check of the address, and toBe wants the very same object back.
  expect(await checkedJoin(mediaJoin, Promise.resolve(REFUSED))).toBe(REFUSED);
});
