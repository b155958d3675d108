/*
 * Tells three group chats, each from its founding to its latest line, and returns them by name.
 * They differ in how they end: the first with a mention that waits for me, the second read, the
 * third muted. People are put into a group before they speak, vote or react in it, which sets the
 * order of the steps.
 */
import { paint } from "../media/paint";
import type { People } from "./people";
import type { Telling } from "./storyteller";

/** It ends with a mention that is still unread. */
function gameNight(telling: Telling, { milo, suki, juniper, theo, noor }: People) {
  const { server, me, daysAgo, minutesAgo, next, say, talk, react } = telling;
  daysAgo(8, 19);
  const chat = next(() => server.createGroup(juniper, [me, milo, suki], "Thursday Lanterns"));
  next(() => server.setGroupPhoto(juniper, chat, paint("thursday")));
  const rules = say(
    juniper,
    chat,
    "**House rules**\n1. We start at eight\n2. Dice on the floor are rolled again\n3. Nobody adopts the monster",
  );
  server.pinMessage(juniper, rules);
  react(say(milo, chat, "Rule three feels personal", { replyTo: rules }), "😂", me, suki, juniper);

  daysAgo(3, 20);
  next(() => server.addMembers(juniper, chat, [theo, noor]));
  talk(chat, [noor, "Hello! I was promised snacks and peril"], [me, "In that order"]);
  const poll = next(() =>
    server.startPoll(suki, chat, "What are we eating?", ["Dumplings", "Pizza", "Milo's bread"]),
  );
  // Each pick is the place of an option: 0 gets three votes, 1 and 2 one each, so dumplings win.
  // as const keeps the pairs as pairs; without it voter and pick would both be typed as a person
  // or a number.
  for (const [voter, pick] of [
    [suki, 0],
    [noor, 0],
    [juniper, 0],
    [theo, 1],
    [milo, 2],
  ] as const) {
    server.vote(voter, poll, [pick]);
  }

  daysAgo(1, 18);
  talk(chat, [
    juniper,
    "Game night at eight. The dragon has had a week to think about what you said.",
  ]);
  const boast = say(milo, chat, "I stand by it. It *was* a small hoard");
  react(boast, "🔥", juniper, theo);
  react(boast, "💀", suki, me, noor);
  talk(chat, [suki, "I'll bring a spare character sheet for Milo"], [me, "Count me in 🎲"]);
  next(() =>
    server.rollDice(milo, chat, { shows: 1, bonus: 3, label: "Apologising to the dragon" }),
  );
  // The inner call runs first and returns the message, which is deleted as soon as it is said.
  server.deleteMessage(theo, say(theo, chat, "wrong chat"));

  minutesAgo(18);
  // Nothing marks the chat as read for me after this, which leaves the mention waiting.
  talk(
    chat,
    [noor, "Did anyone write down the riddle on the door?"],
    [juniper, `@${me.username} has the notes, and I'm not repeating it`],
  );
  return chat;
}

function walkers(telling: Telling, { suki, kofi, bram, yuki, felix }: People) {
  const { server, me, daysAgo, next, talk, showPhotos, react } = telling;
  daysAgo(14, 10);
  const chat = next(() => server.createGroup(me, [suki, kofi, bram, yuki, felix]));
  next(() => server.renameGroup(kofi, chat, "Slow Walkers"));
  talk(chat, [bram, "Twelve kilometres, two cafés. That's my kind of ratio"]);
  daysAgo(12, 9);
  talk(chat, [felix, "My knee and I are retiring. Think of us at the top"]);
  // Felix is the one who acts and no other member is named: he takes himself out. That is why he
  // is not among those who react to the photo later.
  next(() => server.removeMember(felix, chat));
  daysAgo(2, 19);
  react(showPhotos(kofi, chat, "Worth every step", "summit.png"), "❤️", me, suki, bram);
  talk(chat, [me, "Same again next month?"], [bram, "If it's flat"]);
  next(() => server.read(me, chat));
  return chat;
}

/** Muted, and so unread without a sound. */
function building(
  { server, me, minutesAgo, next, talk }: Telling,
  { priya, kofi, bram, hazel }: People,
) {
  minutesAgo(400);
  const chat = next(() => server.createGroup(priya, [me, kofi, bram, hazel], "Alder Street 12"));
  // Muted before anybody speaks, so that it covers all the lines below.
  server.muteChat(me, chat, "forever");
  talk(
    chat,
    [hazel, "Whose parcel is ticking in the hallway?"],
    [bram, "Mine. It's a metronome"],
    [priya, "That is what they always say"],
  );
  return chat;
}

/**
 * These keys are spread into one object after those of the direct chats, where an equal name would
 * replace the earlier chat.
 */
export const tellGroupChats = (telling: Telling, people: People) => ({
  gameNight: gameNight(telling, people),
  walkers: walkers(telling, people),
  building: building(telling, people),
});
