// What the handlers make of the server's answers, whatever these hold.
import { expect, test } from "vitest";
import { isRecord } from "../../../bridge/checks";
import { REFUSED, UNREADABLE } from "../../../bridge/records/ApiResult";
import { ASKS } from "../../../tests/asks";
import { bytes, type Call, ID } from "../../../tests/host/operations";
import { startSession } from "../../../tests/host/session";
import { aConversation, aUser } from "../../../tests/records";

/**
 * The picture and its type are two arguments in a row, so calls that upload one spread this pair.
 */
const PICTURE = [bytes(1), "image/png"];

/** Questions, and changes whose outcome the page can't do without. */
const NEED_AN_ANSWER: Call[] = [
  ["account.get"],
  ["account.sessions"],
  ["broadcasts.mine"],
  ["broadcasts.start", null],
  ["broadcasts.watch", ID],
  ["calls.active"],
  ["calls.answer", ID],
  ["calls.join", ID],
  ["calls.start", ID, true],
  ["campfire.upload", ID, "map", ...PICTURE],
  ["chat.closePoll", ID, ID],
  ["chat.createPoll", ID, "Tea?", ["Yes", "No"], false],
  ["chat.gifs", ""],
  ["chat.move", ID, ID, { square: 0 }],
  ["chat.removePreview", ID, ID],
  ["chat.sendGif", ID, "aB3dE"],
  ["chat.startGame", ID, "trivia"],
  ["chat.vote", ID, ID, []],
  ["conversations.addMembers", ID, [ID]],
  ["conversations.createGroup", [ID], null],
  ["conversations.edit", ID, ID, "Hi"],
  ["conversations.forward", ID, [ID], ""],
  ["conversations.forwardTargets"],
  ["conversations.list"],
  ["conversations.messages", ID],
  ["conversations.openDm", ID],
  ["conversations.react", ID, ID, "🔥", true],
  ["conversations.remove", ID, ID],
  ["conversations.renameGroup", ID, null],
  ["conversations.search", "moth"],
  ["conversations.send", ID, "Hi"],
  ["conversations.upload", ID, bytes(1), "a.txt"],
  ["friends.list"],
  ["friends.myLink"],
  ["friends.previewLink", "mira-Ab3dE9"],
  ["friends.resetLink"],
  ["friends.search", "mira"],
  ["profile.activity", ID],
  ["profile.get", ID],
  ["profile.getMine"],
  ["profile.mutuals", ID],
  ["settings.get"],
  ["social.get"],
  ["social.year"],
  ["status.get"],
  ["stickers.list"],
  ["stickers.make", bytes(1)],
  ["stickers.send", ID, ID],
  ["watch.control", ID, "play"],
  ["watch.get", ID],
  ["watch.preview", "link"],
  ["watch.settings", ID, "starter"],
  ["watch.start", ID, "link"],
  ["watch.stop", ID],
];

/**
 * Calls that come out ok for each of the four answers tried below, even one without a body.
 * `notices.list` asks a question, yet it belongs here, because it is ok without notices too. A new
 * operation goes into this list or the one above, never both, or the test of completeness fails.
 */
const DO_WITHOUT: Call[] = [
  ["account.cancelEmailChange"],
  ["account.changeEmail", "a@b", "pw"],
  ["account.changePassword", "old", "new", true],
  ["account.delete", "pw"],
  ["account.resendVerification"],
  ["account.signOutDevice", ID],
  ["account.signOutOtherDevices"],
  ["broadcasts.stop"],
  ["calls.add", ID, [ID]],
  ["calls.decline", ID],
  ["calls.leave", ID],
  ["calls.ring", ID, [ID]],
  ["calls.stay", ID],
  ["chat.fireflies", ID, "🔥"],
  ["constellations.addEmoji", ID, ...PICTURE, { kind: "emoji", name: "moth" }],
  ["constellations.setIcon", ID, ...PICTURE],
  ["conversations.close", ID, true],
  ["conversations.markRead", ID],
  ["conversations.mute", ID, null],
  ["conversations.orderGroups", [ID]],
  ["conversations.orderPins", [ID]],
  ["conversations.pin", ID, true],
  ["conversations.removeGroupPhoto", ID],
  ["conversations.removeMember", ID, ID],
  ["conversations.removeUpload", ID, ID],
  ["conversations.setGroupPhoto", ID, ...PICTURE],
  ["friends.accept", ID],
  ["friends.acceptLink", "mira-Ab3dE9"],
  ["friends.block", ID],
  ["friends.invite", "a@b"],
  ["friends.remove", ID],
  ["friends.removeRequest", ID],
  ["friends.sendRequest", "mira"],
  ["friends.setOnlineAlert", ID, true],
  ["friends.unblock", ID],
  ["notices.list"],
  ["notices.reply", ID, "Hi"],
  ["notices.seen", ID],
  ["profile.removeHeader"],
  ["profile.removePhoto"],
  ["profile.setHeader", ...PICTURE],
  ["profile.setNickname", ID, null],
  ["profile.setPhoto", ...PICTURE],
  ["profile.update", { bio: null }],
  ["reports.send", { userId: ID, reason: "spam" }],
  ["settings.set", { showTyping: true }],
  ["social.hang", null],
  ["social.shareBirthday", true],
  ["social.stopHang"],
  ["status.activitySharing", { share: true }],
  ["status.set", { status: "dnd" }],
  ["stickers.remove", ID],
  ["watch.react", ID, "wow"],
  ["watch.report", ID, "video", 5],
];

/** Sign-in has an answer of its own, a file is saved here, and a page reads what it words itself. */
const isRead = (path: string) => !/^(?:auth|files)\.|\.request$/.test(path);

/**
 * Starts one session and returns a function that makes a single call against a given answer. The
 * calls of a test share that session and its server, so each call sets up afresh what it relies
 * on: a signed-in user and the answer to come.
 */
async function start() {
  const { server, signIn } = await startSession();
  return async ([path, ...args]: Call, sent: unknown): Promise<unknown> => {
    // The path leads to the code: "account.get" loads `account.ts`, takes `accountHandlers` from
    // it and calls `get`. A group, its file and its export therefore have to share one name; a
    // path that breaks this makes the call throw.
    const [group = "", name = ""] = path.split(".");
    const handlers = (await import(`../handlers/${group}.ts`))[`${group}Handlers`];
    // Each anew: one of them ends the session.
    signIn();
    // 204 is the status of an answer without a body, so null stands for no body at all, not for
    // the JSON value null.
    if (sent === null) server.answer("*", 204);
    else server.answer("*", 200, sent);
    return handlers[name](...args);
  };
}

// Each answer sits in an array of its own, because `test.each` spreads a row over the parameters.
// A bare `[]` would arrive as no argument.
test.each([[null], [[]], ["text"], [{}]])(
  "the answer %j fails what needs more, but no change that worked",
  async (sent) => {
    const answerOf = await start();
    // A record without fields is enough for some lists.
    const failed = { ok: isRecord(sent) ? expect.any(Boolean) : false };
    // For an answer that is no record, such as null or text, `ok` has to be false. For `{}` either
    // value will do, so there the loop checks that the handler answers at all and doesn't throw.
    // `expect.soft` carries on after a failure, so one run names all the paths that fail.
    for (const call of NEED_AN_ANSWER) {
      expect.soft(await answerOf(call, sent), call[0]).toMatchObject(failed);
    }
    // Here the status alone decides: after a 200 or 204 the change is made, and telling the page
    // that it failed would be untrue.
    for (const call of DO_WITHOUT) {
      expect.soft(await answerOf(call, sent), call[0]).toMatchObject({ ok: true });
    }
  },
);

test("none is left out", () => {
  // `===` holds for the shared `REFUSED` object alone, so operations that refuse in a form of
  // their own drop out here. `isRead` then takes out those of `auth` and `files`, and paths that
  // end in `.request`.
  const fromServer = ASKS.filter(([path, { refused }]) => refused === REFUSED && isRead(path));
  const tried = [...NEED_AN_ANSWER, ...DO_WITHOUT].map(([path]) => path);
  // Sorting makes the order of the lists irrelevant, but not their counts: a path that is missing,
  // listed twice or gone from `ASKS` fails here.
  expect(tried.sort()).toEqual(fromServer.map(([path]) => path).sort());
});

/**
 * What is left of a profile whose optional fields are absent or unfit: a `presence` of 7 is read
 * as null, and a `board` of "none" disappears.
 */
const profile = { ...aUser(), bio: null, joinedAt: null, presence: null };
/**
 * Holds just the fields that reading keeps. A row below adds `secret`, which has to be gone from
 * the result.
 */
const notice = { id: "1", kind: "info", body: "Hi", createdAt: "", allowReply: true };
/**
 * The rows compare all 51 members, so a reader that cut the list short would fail.
 */
const call = {
  id: ID,
  conversationId: ID,
  callerId: ID,
  video: false,
  status: "ongoing",
  createdAt: "",
  answeredAt: null,
  endedAt: null,
  members: Array(51).fill({ userId: ID, state: "joined", ringingUntil: null }),
  soloEndsAt: null,
  endReason: null,
};
/**
 * The one target that survives its row: the null and the two altered copies, one with a number as
 * its title and one of kind "comet", are dropped from the list without failing it.
 */
const place = { kind: "group", conversationId: "a", title: "Pond" };
/**
 * A key of 120 characters has to come through unshortened, since its row expects the same board
 * back.
 */
const key = "x".repeat(120);
const games = { kind: "games", games: [{ key, name: "Moth" }] };

// A row holds the call, the body sent and the data it is read as, where null means that the answer
// can't be read. The rows show which faults are mended and which sink the whole answer: a
// `statusText` of 7 becomes null, but a missing `status` fails. Lists differ too: an unfit notice
// is dropped, while one unfit call fails all of `calls.active`. A missing `watch` is null after
// `watch.stop` and a failure for `watch.get`.
test.each<[Call, sent: unknown, data: unknown]>([
  [["conversations.list"], { conversations: {} }, null],
  [
    ["conversations.forwardTargets"],
    { targets: [null, { ...place, title: 7 }, { ...place, kind: "comet" }] },
    [place],
  ],
  [["friends.list"], { incoming: [] }, null],
  [["friends.myLink"], { joined: 3 }, null],
  [["friends.myLink"], { code: "ada-Ab3dE9" }, { code: "ada-Ab3dE9", joined: 0 }],
  [["status.get"], {}, null],
  [["status.get"], { status: "dnd", statusText: 7 }, { status: "dnd", statusText: null }],
  [["profile.getMine"], { displayName: "Ada" }, null],
  [["profile.getMine"], { ...aUser(), board: "none", presence: 7 }, profile],
  [["profile.getMine"], { ...profile, boardSource: [games] }, { ...profile, boardSource: [games] }],
  [
    ["profile.getMine"],
    { ...profile, privacy: { mutuals: "nobody" } },
    { ...profile, privacy: { board: "everyone", activity: "friends", mutuals: "only_me" } },
  ],
  [
    ["notices.list"],
    { notices: [null, { body: "No id" }, { ...notice, secret: 1 }], announcement: { id: "1" } },
    { notices: [notice], announcement: null },
  ],
  [
    ["social.get"],
    { glows: null, birthdays: ["ada", 7], myHang: {} },
    {
      glows: {},
      hanging: [],
      myHang: null,
      birthdays: ["ada"],
      broadcasts: [],
      shareBirthday: false,
    },
  ],
  [["conversations.mute", ID, null], null, { mutedUntil: null }],
  [["calls.active"], { calls: [call, { call }] }, [call, call]],
  [["calls.active"], { calls: [call, { id: ID }] }, null],
  [["calls.add", ID, [ID]], { call }, { call, conversation: null }],
  [
    ["calls.add", ID, [ID]],
    { call, conversation: aConversation() },
    { call, conversation: aConversation() },
  ],
  [
    ["watch.start", ID, "link"],
    { callId: ID, watch: null, serverNow: 5, someoneNeedsUpdate: true },
    { callId: ID, watch: null, serverNow: 5, someoneNeedsUpdate: true },
  ],
  [["watch.stop", ID], { callId: ID, serverNow: 5 }, { callId: ID, watch: null, serverNow: 5 }],
  [["watch.get", ID], { callId: ID, serverNow: 5 }, null],
])("%j takes %j", async (asked, sent, data) => {
  const answerOf = await start();
  // `toStrictEqual` tells a field that is undefined from one that is absent, so a reader may
  // neither pass on unknown fields nor leave undefined ones behind.
  expect(await answerOf(asked, sent)).toStrictEqual(data ? { ok: true, data } : UNREADABLE);
});
