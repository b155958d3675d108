/*
 * Puts page requests through `handleMediaRequest` with `fetch` and the session token replaced, so
 * each test sets what the server answers and who is signed in. `ask` builds the request, `reply`
 * the server's answer, and the calls recorded on `server` show whether something was fetched or
 * came from the cache. That cache outlives a single test, so a new token before each one makes it
 * start empty.
 */
import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MIB } from "../../../bridge/uploads";
import { API_URL } from "../server/address";
import { getSessionToken } from "../session/token";
import { handleMediaRequest } from "./handleMediaRequest";

vi.mock("../session/token", () => ({ getSessionToken: vi.fn() }));

const A = "0A0A0A0A-1111-4111-8111-AAAAAAAAAAAA";
const B = "0b0b0b0b-2222-4222-8222-bbbbbbbbbbbb";
const HASH = "0123456789abcdef".repeat(2);
const [WEBP, FILE] = ["image/webp", "application/octet-stream"];
const [AVATAR, TABLETOP] = [`avatars/${A}/${B}`, `campfire/${A}`];
const attachment = (variant: string) => `attachments/${A}/${B}/${variant}`;

const server = vi.fn<typeof fetch>();
const reply = (type: string, body: BodyInit = "RIFF", status = 200, headers = {}) =>
  new Response(body, { status, headers: { "content-type": type, ...headers } });
const signInAs = (token: string | null) => vi.mocked(getSessionToken).mockReturnValue(token);

/** A plain object, since `Request` itself refuses an address with a user name. */
const ask = (address: string, { headers, ...rest }: RequestInit = {}) =>
  handleMediaRequest({
    url: `nimbro-media://${address}`,
    method: "GET",
    headers: new Headers(headers),
    ...rest,
  } as Request);

beforeEach(() => {
  vi.stubGlobal("fetch", server.mockReset());
  // Builds a new `Response` for each call, since a body can be read only once.
  server.mockImplementation(async () => reply(WEBP));
  signInAs(randomUUID());
});
afterEach(() => vi.useRealTimers());

test.each([
  [AVATAR, `/avatars/${A}/${B}`, 2, WEBP],
  [`headers/${A}/${B}`, `/headers/${A}/${B}`, 4, WEBP],
  [`groups/${A}/${B}`, `/conversations/${A}/photo/${B}`, 2, WEBP],
  ["game-covers/co1", "/games/cover/co1", 1, WEBP],
  [`constellation-icons/${A}/${B}`, `/constellations/${A}/icon/${B}`, 2, WEBP],
  [`constellation-banners/${A}/${B}`, `/constellations/${A}/banner/${B}`, 2, WEBP],
  [`emoji/${A}`, `/emoji/${A}/image`, 1, WEBP],
  [`bridge-avatars/12345/a_${HASH}`, `/bridge/avatars/12345/a_${HASH}`, 1, WEBP],
  [`stickers/${A}`, `/stickers/${A}/image`, 2, WEBP],
  [`previews/${A}/${B}`, `/conversations/${A}/messages/${B}/preview-image`, 2, WEBP],
  [`previews/${A}/${B}/17`, `/conversations/${A}/messages/${B}/preview-image`, 2, WEBP],
  [attachment("poster"), `/conversations/${A}/attachments/${B}/poster`, 30, WEBP],
  [attachment("voice"), `/conversations/${A}/attachments/${B}/file`, 6, FILE],
  [attachment("video"), `/conversations/${A}/attachments/${B}/video`, 64, "video/mp4"],
  [TABLETOP, `/campfire/files/${A}`, 26, "audio/ogg"],
])("%s comes from %s, up to %i MB", async (address, path, limit, type) => {
  // The path doubles as the token, so the expected header below can be worked out from the row.
  signInAs(path);
  // The first answer announces one byte over the limit and gets 502, the second exactly the limit
  // and gets 200. The bodies hold just four bytes, so the announced length alone decides.
  for (const length of [limit * MIB + 1, limit * MIB]) {
    server.mockResolvedValueOnce(reply(type, "OggS", 200, { "content-length": length }));
  }
  expect([(await ask(address)).status, (await ask(address)).status]).toEqual([502, 200]);
  expect(server).toHaveBeenLastCalledWith(API_URL + path, {
    headers: { Authorization: `Bearer ${path}` },
    redirect: "manual",
    signal: expect.any(AbortSignal),
  });
});

test.each<[string, RequestInit?]>([
  [AVATAR, { method: "POST" }],
  [`${AVATAR}/${A}`],
  [`${AVATAR}/`],
  [`${AVATAR}?v=2`],
  [`me@${AVATAR}`],
  [`:secret@${AVATAR}`],
  [`avatars:80/${A}/${B}`],
  [`avatars:port/${A}/${B}`],
  [`avatars/${A}/..%2f..%2fauth%2fme`],
  [`avatars//${B}`],
  [`constructor/${A}`],
  [attachment("file")],
  ["game-covers/Co1"],
  [`game-covers/${"a".repeat(41)}`],
  [`bridge-avatars/1234/${HASH}`],
])("%s %j is not found, and the token stays at home", async (address, init) => {
  // Somebody is signed in here, so the empty list of calls comes from the address or method being
  // turned down before any fetch.
  expect([(await ask(address, init)).status, server.mock.calls]).toEqual([404, []]);
});

/**
 * The headers arrive as usual, and the failure shows only when the body is read.
 */
const brokenBody = () => new ReadableStream({ pull: (stream) => stream.error() });

// A failure keeps its status, while a reply that claims success but can't be served becomes 502.
// The 999 is a plain object because a `Response` can't be built with it. The 206 of a tabletop
// picture isn't a whole file, so it is handled as a stream, where a picture isn't an accepted
// type. The voice sample `....ftyp...` has 11 bytes, one short of the 12 needed for MP4.
test.each([
  ["a failure", AVATAR, () => reply("text/plain", "No", 403), 403],
  ["a stream's failure", attachment("video"), () => reply("text/plain", "No", 416), 416],
  ["a status beyond HTTP's", AVATAR, () => ({ ok: false, status: 999 }) as Response, 502],
  ["no connection", AVATAR, () => Promise.reject(new Error()), 502],
  ["a body that breaks off", AVATAR, () => reply(WEBP, brokenBody()), 502],
  ["more than was announced", `emoji/${A}`, () => reply(WEBP, new Uint8Array(MIB + 1)), 502],
  ["another type of picture", AVATAR, () => reply("image/svg+xml"), 502],
  ["a voice note as a picture", attachment("voice"), () => reply(WEBP, "OggS"), 502],
  ["a voice note that is none", attachment("voice"), () => reply(FILE, "....ftyp..."), 502],
  ["another type of video", attachment("video"), () => reply("video/x-matroska"), 502],
  ["part of a tabletop picture", TABLETOP, () => reply(WEBP, "RI", 206), 502],
  ["another tabletop file", TABLETOP, () => reply("text/html"), 502],
])("%s gives a bare status, and is not kept", async (_, address, answer, status) => {
  server.mockImplementation(async () => answer());
  // Asked twice, so that two fetches prove the first failure was not stored.
  await ask(address);
  const { status: given, body } = await ask(address);
  expect([given, body, server.mock.calls.length]).toEqual([status, null, 2]);
});

test.each([
  [AVATAR, WEBP, "RIFF", WEBP],
  [TABLETOP, WEBP, "RIFF", WEBP],
  [attachment("voice"), FILE, "\x1a\x45\xdf\xa3", "audio/webm"],
  [attachment("voice"), FILE, "OggS", "audio/ogg"],
  [attachment("voice"), FILE, "....ftypM4A ", "audio/mp4"],
])("%s is fetched once (%#)", async (address, sentAs, content, type) => {
  // Latin-1 turns each character into one byte; UTF-8 would spread `\xdf` and `\xa3` over two and
  // spoil the mark.
  server.mockResolvedValue(reply(sentAs, Buffer.from(content, "latin1")));
  for (const response of [await ask(address), await ask(address)]) {
    expect(Buffer.from(await response.arrayBuffer()).toString("latin1")).toBe(content);
    expect(Object.fromEntries(response.headers)).toEqual({
      "access-control-allow-origin": "*",
      "content-type": type,
      "x-content-type-options": "nosniff",
    });
  }
  expect(server).toHaveBeenCalledOnce();
});

test("an edited message may have another preview picture", async () => {
  const preview = `previews/${A}/${B}`;
  // Cache entries go by the full address. The last one has a number added, so it is fetched again
  // though it leads to the same server path.
  for (const address of [preview, preview, `${preview}/4294967295`]) await ask(address);
  expect(server).toHaveBeenCalledTimes(2);
});

test.each([
  [attachment("video"), "video/webm"],
  [TABLETOP, "audio/mpeg"],
])("%s is streamed, with a single range passed on", async (address, type) => {
  const part = { "content-length": "2", "content-range": "bytes 2-3/4" };
  // A body that never ends: the answer must not wait for it.
  server.mockImplementation(async () => reply(type, new ReadableStream(), 206, part));
  const player = new AbortController();
  const { status, headers } = await ask(address, {
    headers: { Range: "bytes=2-" },
    signal: player.signal,
  });
  // Two ranges don't fit the single-range pattern, so this request goes out without a `Range`
  // header. It doesn't carry the player's signal, so the abort below leaves it alone.
  await ask(address, { headers: { Range: "bytes=0-1,3-4" } });
  player.abort();

  expect([status, Object.fromEntries(headers)]).toEqual([
    206,
    {
      ...part,
      "accept-ranges": "bytes",
      "content-type": type,
      "x-content-type-options": "nosniff",
    },
  ]);
  const asked = server.mock.calls.map(([, init]) => [
    new Headers(init?.headers).get("range"),
    init?.signal?.aborted,
  ]);
  expect(asked).toEqual([
    ["bytes=2-", true],
    [null, false],
  ]);
});

test("a stream that came compressed does not announce its packed length", async () => {
  // The 2 is the packed size; the body handed on has four bytes.
  const packed = { "content-encoding": "gzip", "content-length": "2" };
  server.mockResolvedValue(reply("audio/wav", "RIFF", 200, packed));
  const response = await ask(TABLETOP);
  expect([response.headers.get("content-length"), await response.text()]).toEqual([null, "RIFF"]);
});

test("a picture is given up after 30 seconds, a stream after 10 minutes", async () => {
  vi.useFakeTimers();
  await Promise.all([ask(AVATAR), ask(attachment("video"))]);
  // The steps add up: 29,999 ms, then 30,000, then 600,000. Each pair gives the avatar first and
  // the video second. `advanceTimersByTime` returns `vi`, so the `&&` goes on to the signals.
  const givenUpAfter = (ms: number) =>
    vi.advanceTimersByTime(ms) && server.mock.calls.map(([, init]) => init?.signal?.aborted);
  expect([29_999, 1, 570_000].map(givenUpAfter)).toEqual([
    [false, false],
    [true, false],
    [true, true],
  ]);
});

test("nobody gets what was fetched for another session, even when it arrives late", async () => {
  await ask(AVATAR);
  let arrive = (_: Response) => {};
  server.mockReturnValueOnce(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  // Takes the first session's token and cache now, and then waits for `arrive`.
  const late = ask(attachment("full"));

  signInAs(null);
  expect((await ask(AVATAR)).status).toBe(401);
  signInAs("next");
  // The first request of the new session replaces the cache, so the avatar is fetched again.
  await ask(AVATAR);
  arrive(reply(WEBP, "private"));
  expect(await (await late).text()).toBe("private");
  // `RIFF` and not `private`: the late picture went into the old cache. The four fetches are the
  // avatar and the full picture, once for each session.
  expect(await (await ask(attachment("full"))).text()).toBe("RIFF");
  expect(server).toHaveBeenCalledTimes(4);
});
