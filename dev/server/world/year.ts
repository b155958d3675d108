/*
 * Sums up a person's current calendar year from the messages of their chats. Messages of the year
 * are filtered once per chat, and the totals, rankings and longest run are then drawn from those
 * lists. Nothing is kept between calls, so the figures are worked out afresh each time.
 */
import type { Message } from "../../../bridge/records/Message";
import type { YearInGlow } from "../../../bridge/records/YearInGlow";
import { chatsOf, partnerIn, titleOf } from "./chats/chat";
import { dayOf } from "./clock";
import { runsOf } from "./glows";
import { type Person, userOf } from "./people";
import type { World } from "./world";

const RANKS_MAX = 5;
const EMOJI = /\p{Extended_Pictographic}\uFE0F?/gu;

/** Those with the highest count first; none with a count of nothing. */
const ranked = <Item>(items: Item[], countOf: (item: Item) => number) =>
  items.filter((item) => countOf(item) > 0).sort((one, other) => countOf(other) - countOf(one));

/**
 * Counts equal strings and keeps the five most frequent. Ties stay in the order of first
 * appearance, since a Map iterates that way and sorting is stable: a, b, b, c gives b 2, a 1, c 1.
 */
function tally(words: string[]): [word: string, count: number][] {
  const counts = new Map<string, number>();
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1);
  return ranked([...counts], ([, count]) => count).slice(0, RANKS_MAX);
}

export function yearOf(world: World, me: Person): YearInGlow {
  const year = new Date().getFullYear();
  // Messages that carry an event count for nothing, neither in the totals nor in the runs of days.
  const counts = ({ event, createdAt }: Message) =>
    !event && dayOf(createdAt).startsWith(`${year}`);
  const chats = chatsOf(world, me).map((chat) => {
    const all = chat.messages.filter(counts);
    const mine = all.filter(({ senderId }) => senderId === me.id);
    return { chat, partner: partnerIn(chat, me), all, mine };
  });
  const sent = chats.flatMap(({ mine }) => mine);
  // A chat without a partner adds an empty array and so drops out. The leading 0 matters when
  // there are no runs: Math.max of nothing would be -Infinity.
  const direct = chats.flatMap(({ partner, all }) =>
    partner ? { partner, messages: all.length, days: Math.max(0, ...runsOf(all).values()) } : [],
  );
  const topFriends = ranked(direct, ({ messages }) => messages).slice(0, RANKS_MAX);
  // These are the same objects as in topFriends, so the Set under `people` merges a friend who is
  // in both lists.
  const glows = ranked(direct, ({ days }) => days).slice(0, 1);
  // Chats with a partner count as 0, which `ranked` filters out. With no message of one's own in a
  // group, `group` is undefined and topGroup becomes null.
  const [group] = ranked(chats, ({ partner, mine }) => (partner ? 0 : mine.length));
  const [busiest] = tally(sent.map(({ createdAt }) => dayOf(createdAt)));
  const photos = sent
    .flatMap(({ attachments }) => attachments)
    .filter(({ kind, sticker }) => kind === "image" && !sticker);

  return {
    year,
    soFar: true,
    messagesSent: sent.length,
    busiestDay: busiest ? { day: busiest[0], messages: busiest[1] } : null,
    people: [...new Set([...topFriends, ...glows])].map(({ partner }) => userOf(partner, me)),
    topFriends: topFriends.map(({ partner, messages }) => ({ userId: partner.id, messages })),
    topGroup: group ? { name: titleOf(group.chat, me), messages: group.mine.length } : null,
    longestGlow: glows[0] ? { userId: glows[0].partner.id, days: glows[0].days } : null,
    callMinutes: 0,
    calls: 0,
    photosSent: photos.length,
    gifsSent: sent.filter(({ gif }) => gif).length,
    topEmoji: tally(sent.flatMap(({ body }) => body.match(EMOJI) ?? [])).map(([emoji, count]) => ({
      emoji,
      count,
    })),
  };
}
