// What the campaign's own page says: how far the story has come, and what is still to do.
import { drawPortrait } from "../../media/gifs";
import { paint } from "../../media/paint";
import type { Server } from "../../server";
import { DAY_MS, iso } from "../../world/clock";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";
import type { NewSession } from "../../world/tabletop/hub/sessions";

const paragraphs = (...texts: string[]) => texts.join("\n\n");

const BEFORE = paragraphs(
  "It began with a lamp that did not go on. Then there were two of them.",
  "By the end of the month nobody on Candle Lane could find their own front door, and the council, " +
    "which had never agreed on anything, agreed to send somebody else.",
);

/** How many days ago, and what came of it. */
const EVENINGS: readonly (NewSession & { ago: number })[] = [
  {
    ago: 24,
    title: "Candle Lane",
    recap:
      "Oatis knocked on eleven doors. Behind the twelfth there was a frog, and a smell of lamp oil.",
    stats: { fights: 0, defeated: {}, crits: 1, biggest: null },
  },
  {
    ago: 17,
    title: "Down the drain",
    recap:
      "The way down was narrow, the way back narrower. Pim has lost a boot and will not talk about it.",
    stats: {
      fights: 2,
      defeated: { "Giant rat": 4 },
      crits: 1,
      biggest: { name: "Oatis", amount: 14 },
    },
  },
  {
    ago: 10,
    title: "Somebody is humming",
    recap: "It was the frog.",
    stats: { fights: 1, defeated: { Goblin: 2 }, crits: 0, biggest: { name: "Sable", amount: 17 } },
  },
  {
    ago: 3,
    title: "The goblins' kitchen",
    recap: paragraphs(
      "The party was invited for dinner, as it turned out in more than one sense.",
      "Sable crept past a frog in the dark and was heard by everybody but the frog. Oatis opened a door " +
        "with his head. Behind it, warm and quite at home, something was shining.",
      "It did not want to come along.",
    ),
    stats: {
      fights: 2,
      defeated: { Goblin: 3, Mimic: 1 },
      crits: 2,
      biggest: { name: "Oatis", amount: 21 },
    },
  },
];

const EVENING_HOUR = 19;

/** At seven on that day. */
function atSeven(daysAhead: number): string {
  const day = new Date(Date.now() + daysAhead * DAY_MS);
  return iso(day.setHours(EVENING_HOUR, 0, 0, 0));
}

export function keepTheStory(
  server: Server,
  gm: Person,
  campaign: Campaign,
  players: Person[],
): void {
  const pictureOf = (...face: Parameters<typeof drawPortrait>) =>
    server.keepFile(() => drawPortrait(...face), campaign).id;

  server.continueCampaign(gm, campaign, { sessionsBefore: 2, level: 3, story: BEFORE, quests: [] });
  server.changeHub(gm, campaign, {
    pitch: "The street lamps are walking out, one by one. Somebody should ask them why.",
    bannerFileId: server.keepFile(
      () => paint("lamps at dusk", { width: 1600, height: 280 }),
      campaign,
    ).id,
  });
  for (const { ago, ...evening } of EVENINGS) {
    const startsAt = atSeven(-ago);
    server.addSession(campaign, { ...evening, startsAt, recapPostedAt: startsAt });
  }
  const next = server.addSession(campaign, {
    title: "Tea with the last lamp",
    startsAt: atSeven(4),
  });
  const answers = ["yes", "maybe"] as const;
  for (const [at, answer] of answers.entries()) {
    const player = players[at];
    if (player) server.answerSession(player, next.id, answer);
  }

  server.addQuest(campaign, {
    title: "Bring the last lamp home",
    giver: "the Town Council",
    detail: "Eleven silver, and a pie.",
  });
  server.addQuest(campaign, { title: "Find Pim's other boot", giver: "Pim" });
  server.addQuest(campaign, {
    title: "Ask the frog what it is humming",
    detail: "It has been the same tune for four evenings.",
  });
  server.addQuest(campaign, { title: "Learn who lit the lamps", hidden: true });
  server.addQuest(campaign, { title: "Get rid of the rats", status: "done" });
  server.addQuest(campaign, { title: "Do not eat the soup", status: "failed" });

  server.addLoot(campaign, {
    coins: { gp: 47, sp: 11, cp: 62 },
    items: [
      { name: "Lamp oil", qty: 3 },
      { name: "A left boot", notes: "Not Pim's." },
      { name: "The goblins' menu" },
    ],
  });

  server.writeJournal(gm, campaign, {
    name: "Gulp",
    text: "A frog the size of a wardrobe. Hums. Likes Oatis, or at least looks at him a lot.",
    gmNotes: "Was a lamplighter once. Remembers it on rainy days.",
    pictureFileId: pictureOf("frog", "Surprised", 0x1f5a72),
  });
  server.writeJournal(gm, campaign, {
    name: "Mrs Ottoline Wick",
    text: "Number 9, Candle Lane. Saw a lamp walk by and did not ask.",
    pictureFileId: pictureOf("owl", "Sleepy", 0x6b5236),
  });
  server.writeJournal(gm, campaign, {
    kind: "place",
    name: "The drain under Candle Lane",
    text: "Warm, dry, and better lit than the street above it.",
  });
  server.writeJournal(gm, campaign, {
    kind: "lore",
    name: "The eleven lamps",
    text: "Older than the lane that they stand in. Nobody knows who lit them first.",
    gmNotes: "There were twelve.",
  });
  server.writeJournal(gm, campaign, {
    kind: "item",
    name: "The twelfth wick",
    hidden: true,
    text: "It still smells of smoke.",
  });
}
