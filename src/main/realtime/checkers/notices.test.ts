import { expect, test } from "vitest";
import { cleanEvent } from "./cleanEvent";

const BARE = { id: "1", body: "Hi" };
const NOTICE = { ...BARE, kind: "warning", createdAt: "", allowReply: false };
const ANNOUNCEMENT = {
  ...BARE,
  tone: "info",
  linkUrl: null,
  linkLabel: null,
  createdAt: "",
  endsAt: null,
};
const LINK = { linkUrl: "HTTPS://example.org", linkLabel: "l".repeat(40) };

test.each([
  [{ ...BARE, kind: 7, allowReply: "true", createdAt: { toString: 1 } }, NOTICE],
  [
    { ...BARE, body: "b".repeat(1500), createdAt: 5 },
    { ...NOTICE, body: "b".repeat(1000), createdAt: "5" },
  ],
  [{ ...BARE, body: 7 }, null],
])("notice %# is trimmed or dropped", (sent, notice) => {
  expect(cleanEvent("notice:new", { notice: sent })).toEqual(
    notice && { type: "notice:new", notice },
  );
});

test.each([
  [
    { ...BARE, ...LINK, linkLabel: "l".repeat(41), tone: "important", endsAt: "soon" },
    { ...ANNOUNCEMENT, ...LINK, tone: "important", endsAt: "soon" },
  ],
  [{ ...BARE, ...LINK, linkUrl: "http://example.org", tone: "loud" }, ANNOUNCEMENT],
  [
    { ...BARE, ...LINK, linkUrl: "https://", body: "b".repeat(301) },
    { ...ANNOUNCEMENT, body: "b".repeat(300) },
  ],
  [{ id: "1" }, null],
])("announcement %# is trimmed, or takes the old one down", (sent, announcement) => {
  expect(cleanEvent("announcement", { announcement: sent })).toEqual({
    type: "announcement",
    announcement,
  });
});
