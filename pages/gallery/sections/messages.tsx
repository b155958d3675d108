/*
 * Feeds made-up messages to SampleChat, so that many kinds of row stand together on one page. Each
 * list of samples serves one specimen in Section, and the last two specimens also get a setting
 * for the chat: NEBULA for a nebula, TRAIL for a thread. The samples are constants of the module,
 * and the times written in them are reckoned back from the moment it is loaded, so they don't move
 * on while the page stays open.
 */
import type { NebulaChatAdapter } from "../../chat/conversation/ChatViewProps";
import { VoiceNebulaCard } from "../../chat/messages/row/VoiceNebulaCard";
import { DUSK } from "../answers";
import { minutesAgo, type Sample, SampleChat } from "../SampleChat";
import { Specimen } from "../Specimen";

const YESTERDAY = minutesAgo(24 * 60);
const QUESTION = "The fireflies are back by the old pond. Who is in for tonight?";

/**
 * The quote in the reply repeats QUESTION, so it reads the same as the message it answers. The
 * reactions come from three users, from one, and with a custom emoji, :dusk:, whose DUSK is in the
 * emojis of the same message.
 */
const TALK: Sample[] = [
  { senderId: "theo", createdAt: YESTERDAY, event: { type: "created", name: "Night garden" } },
  {
    senderId: "ana",
    createdAt: YESTERDAY,
    event: { type: "call", status: "missed", video: false, durationSec: null },
  },
  { senderId: "theo", createdAt: YESTERDAY, event: { type: "unknown" } },
  { senderId: "theo", body: QUESTION },
  {
    senderId: "theo",
    body: "**Nine o’clock**, and *no torches* 🌙",
    editedAt: minutesAgo(0),
    emojis: [DUSK],
    reactions: [
      { emoji: "❤️", userIds: ["mira", "ana", "jun"] },
      { emoji: "🔥", userIds: ["ana"] },
      { emoji: ":dusk:", userIds: ["jun"] },
    ],
  },
  {
    body: "Me! @jun knows the way: https://example.org/garden/map",
    replyTo: { id: "2", senderId: "theo", body: QUESTION, deleted: false },
  },
  { senderId: "ana", body: "@mira could you bring the big blanket?", mentions: ["mira"] },
  { senderId: "ana", deleted: true },
  { senderId: "jun", body: "🥹✨" },
  {
    senderId: "jun",
    body: "Clear skies from eight, 19 degrees and hardly any wind.",
    forwarded: { name: "Noor Haddad", where: "Weather watchers", at: minutesAgo(90) },
  },
];

/**
 * Section passes highlightId "0" along with these. The lantern is shown once with its text and
 * once deleted. The last two are pending: one is slow but still on its way, the other has failed.
 */
const STATES: Sample[] = [
  { senderId: "theo", body: "This is the one that a reply led back to." },
  { body: "I’ll bring tea and the good biscuits" },
  { senderId: "ana", body: "It’s Theo’s birthday at midnight. Not a word 🤫", lantern: true },
  { senderId: "ana", deleted: true, lantern: true },
  { body: "Leaving now, the signal is poor out here", pending: { failed: false, slow: true } },
  { body: "Can you see my lamp?", pending: { failed: true, slow: false } },
];

const LUNCH = "Where should we have the picnic? 🧺";
const PHOTO = { width: 416, height: 218 };
const POST = "https://fieldnotes.example/flashing";

/**
 * The first poll allows one vote each: four people, three votes to one, and none for the last
 * option, whose 120 letters without a space try out the width. The second allows several and is
 * closed: its four votes come from three people. The rolls add up as written: 20 + 3 = 23, and 6 +
 * 4 + 2 + 1 = 13, less 2, is 11.
 */
const VOTED: Sample[] = [
  {
    body: `📊 Poll: ${LUNCH}`,
    poll: {
      question: LUNCH,
      options: [
        { text: "By the old pond", votes: ["ana", "mira", "jun"] },
        {
          text: "Up on the ridge, where the wind is and nobody can hear the road",
          votes: ["theo"],
        },
        { text: "W".repeat(120), votes: [] },
      ],
      multi: false,
      closedAt: null,
    },
  },
  {
    senderId: "ana",
    body: "📊 Poll: What are we bringing?",
    poll: {
      question: "What are we bringing?",
      options: [
        { text: "Blankets", votes: ["ana", "mira"] },
        { text: "Lemonade 🍋", votes: ["jun", "mira"] },
        { text: "Telescope", votes: [] },
      ],
      multi: true,
      closedAt: YESTERDAY,
    },
  },
  {
    senderId: "theo",
    body: "🎲 1d20 + 3: 20 + 3 = 23",
    roll: {
      expression: "1d20 + 3",
      label: null,
      total: 23,
      breakdown: "20 + 3 = 23",
      dice: [{ kept: true, crit: true }],
    },
  },
  {
    senderId: "jun",
    body: "🎲 Sneaking past the heron: 4d6 - 2 = 11",
    roll: {
      expression: "4d6 - 2",
      label: "Sneaking past the heron",
      total: 11,
      breakdown: "(6 + 4 + 2 + 1) - 2 = 11",
      dice: [],
    },
  },
];

/**
 * Previews with a wide picture, a square one and none, then two live cards. The first card stands
 * beside a link preview of the same address, the second has none. viewers is a number for the live
 * channel and null for the video.
 */
const LINKED: Sample[] = [
  {
    body: POST,
    linkPreview: {
      url: POST,
      siteName: "Field Notes",
      title: "Why fireflies flash in time",
      description:
        "None of them leads. Each shortens its own wait until the whole bank blinks as one.",
      image: PHOTO,
    },
  },
  {
    senderId: "ana",
    body: "And for after: https://crumbs.example/loaf",
    linkPreview: {
      url: "https://crumbs.example/loaf",
      title: "A loaf for people who forget",
      description: "An evening to mix, a night to wait and a morning to show off.",
      image: { width: 240, height: 240 },
    },
  },
  {
    senderId: "jun",
    body: "http://nightbus.example",
    linkPreview: { url: "http://nightbus.example", title: "Night bus timetable" },
  },
  {
    senderId: "theo",
    body: "FernAndFog is live!\nhttps://www.twitch.tv/fernandfog",
    linkPreview: { url: "https://www.twitch.tv/fernandfog", title: "", image: PHOTO },
    liveCard: {
      kind: "live",
      site: "twitch",
      url: "https://www.twitch.tv/fernandfog",
      channelName: "FernAndFog",
      title: "Counting moths until sunrise",
      game: "Moss & Lanterns",
      viewers: 12345,
      watchNebulaId: null,
    },
  },
  {
    senderId: "theo",
    body: "\nhttps://www.youtube.com/watch?v=moths-afte1",
    liveCard: {
      kind: "video",
      site: "youtube",
      url: "https://www.youtube.com/watch?v=moths-afte1",
      channelName: "Fern & Fog",
      title: "",
      viewers: null,
      watchNebulaId: null,
    },
  },
];

/**
 * Shared by the role in mentions and the badge in roleOf, so that both are given the same colours.
 */
const KEEPER = { color: "#1a6a3b", bg: "#d3f0de" };

const NEBULA: NebulaChatAdapter = {
  constellationId: "walkers",
  name: "general",
  voiceCards: [{ id: "lounge", name: "Lounge" }],
  // Ignores which card is asked for, which is enough while voiceCards has one entry. As part of a
  // constant it stays the same component between renders; made inside Section, it would be a new
  // one each time and be mounted afresh.
  VoiceCard: () => <VoiceNebulaCard name="Lounge" line="Ana and Jun are in" onJoin={() => {}} />,
  mentions: {
    roles: [{ id: "k", name: "Keepers", kind: "custom", mentionable: true, count: 2, ...KEEPER }],
    canEveryone: true,
    myRoleIds: [],
    onlineIds: [],
  },
  // Gives a role to theo alone and null to the rest. The name's light-dark colour follows the
  // colour scheme, while the badge is given one fixed pair.
  roleOf: (userId) =>
    userId === "theo"
      ? {
          name: "Keeper",
          light: "light-dark(#1f7a45, #6fd39a)",
          badgeBg: KEEPER.bg,
          badgeText: KEEPER.color,
        }
      : null,
  canDelete: () => true,
  newSince: { since: minutesAgo(5), count: 4, onClear() {}, onMarkRead() {} },
  onStartThread: () => {},
  onOpenThread: () => {},
};

/**
 * The k in mentionRoles is the id of the role in NEBULA. In the bridged message skip is 6 because
 * the name, a colon and a space take up 4 + 1 + 1 characters, so the text proper begins at Hello.
 * The crosspost names another constellation than NEBULA's own.
 */
const IN_NEBULA: Sample[] = [
  {
    senderId: "theo",
    body: "@everyone the count begins on Friday. @Keepers have the clipboards.",
    mentionEveryone: true,
    mentionRoles: ["k"],
    thread: {
      id: "count",
      nebulaId: "garden",
      parentMessageId: "0",
      title: "The summer count",
      tagIds: [],
      authorId: "ana",
      replyCount: 12,
      createdAt: minutesAgo(50),
      lastMessageAt: minutesAgo(7),
      closed: false,
      pinned: false,
      answerMessageId: null,
      preview: null,
      recentIds: ["ana", "jun", "mira"],
      following: false,
      unread: 0,
    },
  },
  { senderId: "ana", body: "We’re in the lounge if anyone wants to plan." },
  { senderId: "relay", body: "Wren: Hello from over here!", bridged: { name: "Wren", skip: 6 } },
  {
    senderId: "jun",
    body: "The meadow path is open again.",
    crosspost: {
      constellationId: "rangers",
      constellationName: "Park rangers",
      nebulaName: "news",
      authorName: "Ilse",
    },
  },
];

/**
 * The line breaks in the second body are needed: a code fence has to begin on a line of its own.
 */
const SIGNAL: Sample[] = [
  { senderId: "ana", body: "Why do they all blink at once?" },
  { senderId: "jun", body: "Each one nudges its neighbours:\n```js\nphase += 0.05;\n```" },
];

const TRAIL = {
  threadId: "blinking",
  constellationId: "walkers",
  parent: null,
  alsoInName: null,
  placeholder: "Reply",
  answerMessageId: "1",
};

export function Section() {
  return (
    <>
      <Specimen title="A conversation" column>
        <SampleChat samples={TALK} />
      </Specimen>
      <Specimen title="Found, lit, on its way" column>
        <SampleChat samples={STATES} highlightId="0" />
      </Specimen>
      <Specimen title="Polls and rolls" column>
        <SampleChat samples={VOTED} />
      </Specimen>
      <Specimen title="Links and live alerts" column>
        <SampleChat samples={LINKED} />
      </Specimen>
      <Specimen title="In a nebula" column>
        <SampleChat samples={IN_NEBULA} nebula={NEBULA} onViewProfile={() => {}} />
      </Specimen>
      <Specimen title="A signal and its answer" column>
        <SampleChat samples={SIGNAL} threadMode={TRAIL} />
      </Specimen>
    </>
  );
}
