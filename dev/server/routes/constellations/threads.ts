/*
 * Lists, starts, changes and follows the threads of a nebula, which are either trails that hang on
 * a message or signals that stand alone. Listing and starting go by the nebula in the path, the
 * other routes by the thread's id within the constellation. Kept threads pass through `threadFor`
 * before they are answered, which shapes them for the person who asks.
 */
import { FORUM_SORTS } from "../../../../bridge/records/constellations/Forum";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { flag, id, listOf, nullable, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { messageFor } from "../../world/chats/chat";
import {
  changeThread,
  deleteThread,
  followThread,
  readThread,
  startSignal,
  startTrail,
  threadFor,
  threadFrom,
} from "../../world/constellations/threads";
import { constellationIn } from "./constellation";
import { nebulaIn } from "./nebulas";

const PAGE = 30;

type Asked = Pick<Call, "world" | "me"> & { params: { id: string; threadId: string } };

/**
 * Looks in the whole constellation, as these paths name no nebula.
 */
const threadIn = (call: Asked) => threadFrom(constellationIn(call), call.me, call.params.threadId);
const onThread = (call: Asked) => [call.world, call.me, threadIn(call)] as const;
const asItIs = (call: Asked) => ({ thread: threadFor(threadIn(call), call.me) });

/**
 * Picks the sort by its place in `FORUM_SORTS`, so reordering that list changes what is sorted.
 * Any other value, null included, sorts by the last message.
 */
const timeOf = ({ lastMessageAt, createdAt }: Thread, sort: string | null) =>
  sort === FORUM_SORTS[1] ? createdAt : lastMessageAt;

/** Trails and signals. What is said in them goes by the routes of other chats. */
export const threads: Route[] = [
  api("GET /constellations/:id/nebulas/:nebulaId/threads", (call) => {
    const { chat } = nebulaIn(call);
    const [q, tag, sort, offset] = ["q", "tag", "sort", "offset"].map((name) =>
      call.query.get(name),
    );
    const words = q?.toLowerCase() ?? "";
    // The order of the two sorts matters. The first puts the newest on top; the second moves
    // pinned threads up and, as sorting is stable, keeps newest first among the pinned and among
    // the rest. Swapped, the pins would be lost among the times. The line break between title and
    // preview keeps a search from matching across the end of one and the start of the other.
    const all = [...chat.threads.values()]
      .map((kept) => threadFor(kept, call.me))
      // Trails that are closed have left the list; signals stay.
      .filter(({ closed, parentMessageId }) => !closed || !parentMessageId)
      .filter(({ title, preview }) => `${title}\n${preview}`.toLowerCase().includes(words))
      .filter(({ tagIds }) => !tag || tagIds.includes(tag))
      .sort((one, other) => (timeOf(one, sort ?? null) < timeOf(other, sort ?? null) ? 1 : -1))
      .sort((one, other) => Number(other.pinned) - Number(one.pinned));
    // Counts matches, since the filters have run by now. With 65 matches, offset 30 gives 30
    // threads and `hasMore`, as 65 > 60; offset 60 gives the last 5 and no more, as 65 is not
    // above 90.
    const from = Number(offset ?? 0);
    return { threads: all.slice(from, from + PAGE), hasMore: all.length > from + PAGE };
  }),
  form(
    "POST /constellations/:id/nebulas/:nebulaId/threads",
    { parentMessageId: optional(id), title: optional(text(100)), tagIds: optional(listOf(id)) },
    (call) => {
      // A parent message decides the kind. It is looked up in this nebula's own chat and starts a
      // trail; without one a signal starts, and title and tags go to signals alone.
      const { world, me, body } = call;
      const { parentMessageId, title = "", tagIds } = body;
      const place = [world, me, constellationIn(call), nebulaIn(call)] as const;
      const started = parentMessageId
        ? startTrail(...place, messageFor(world, me, parentMessageId, nebulaIn(call).chat.id))
        : startSignal(...place, { title, tagIds });
      return { thread: threadFor(started, me) };
    },
  ),
  api("GET /constellations/:id/threads/:threadId", (call) => ({
    ...asItIs(call),
    parent: threadIn(call).parent,
  })),
  form(
    "PATCH /constellations/:id/threads/:threadId",
    {
      title: optional(text(100)),
      closed: optional(flag),
      pinned: optional(flag),
      tagIds: optional(listOf(id)),
      answerMessageId: optional(nullable(id)),
    },
    (call) => {
      changeThread(...onThread(call), call.body);
      return asItIs(call);
    },
  ),
  api("DELETE /constellations/:id/threads/:threadId", (call) => deleteThread(...onThread(call))),
  form("PUT /constellations/:id/threads/:threadId/follow", { following: flag }, (call) => {
    followThread(...onThread(call), call.body.following);
    return asItIs(call);
  }),
  api("POST /constellations/:id/threads/:threadId/read", (call) => readThread(...onThread(call))),
];
