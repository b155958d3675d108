/*
 * Fills my direct chats with friends and returns them by name. Each helper opens its chat well
 * back and then tells it from the oldest day to the newest. They share one clock through the
 * telling, so each stretch sets its own time before anybody speaks. Who reads last matters too:
 * where my read closes a chat nothing is left waiting, while Suki's photos and Priya's question
 * come without one.
 */
import { readFileSync } from "node:fs";
import { DAY_MS, iso } from "../world/clock";
import type { Person } from "../world/people";
import type { People } from "./people";
import type { Telling } from "./storyteller";

const TUNE = new URL("../../../resources/sounds/login-duskwing.ogg", import.meta.url);
/**
 * 48 bars for a voice message, from 15 up to at most 100. The sine makes about five swells and the
 * last factor lets them fade: bar 0 gives 15, bar 5 gives 92, and at bar 47 only 9/56 of the swell
 * is left.
 */
const PEAKS = Array.from({ length: 48 }, (_, bar) =>
  Math.round(15 + 85 * Math.abs(Math.sin(bar / 3)) * (1 - bar / 56)),
);

/** An Ogg file's first page names its samples a second, and its last how many there are. */
function lengthMs(ogg: Buffer): number {
  // The count sits 6 bytes into the last page. Byte 40 holds the rate in a Vorbis file: 27 bytes
  // of page header, 1 segment length, then 12 bytes of the packet come before it. 96000 samples at
  // 48000 a second make 2000 ms.
  const samples = Number(ogg.readBigUInt64LE(ogg.lastIndexOf("OggS") + 6));
  return Math.round((samples / ogg.readUInt32LE(40)) * 1000);
}

/** Every day for a week, which makes a glow. It ends with photos that are still unread. */
function withSuki(telling: Telling, suki: Person) {
  const { server, me, daysAgo, minutesAgo, next, say, talk, showPhotos, react } = telling;
  const chat = server.ago(30 * DAY_MS, () => server.directChat(me, suki));
  daysAgo(6, 21);
  talk(chat, [suki, "First firefly of the year. Just the one, looking lost"], [me, "Early shift"]);
  daysAgo(5, 21);
  talk(chat, [me, "Any more?"], [suki, "Four! I've named them all Gerald"]);
  daysAgo(4, 13);
  say(
    suki,
    chat,
    "This explains the blinking https://fieldnotes.example/why-fireflies-flash-in-time",
  );
  talk(chat, [me, "> each one nudges its neighbour's clock\nThat's just us on Thursdays"]);
  daysAgo(3, 18);
  talk(
    chat,
    [me, "Can I borrow the good torch this weekend?"],
    [suki, "Only with the **red** filter"],
  );
  daysAgo(2, 22);
  react(showPhotos(suki, chat, "The ridge, on my way home", "ridge.png"), "😮", me);
  talk(chat, [me, "That can't be real"], [me, "Printing it. It's going on the fridge"]);
  daysAgo(1, 20);
  const asked = say(suki, chat, "Pond tomorrow, if the wind drops?");
  talk(chat, [suki, "Bring boots, the path is soup"]);
  react(say(me, chat, "Wouldn't miss it", { replyTo: asked }), "❤️", suki);
  minutesAgo(30);
  talk(chat, [suki, "Fireflies are out by the pond. Hundreds of them ✨"]);
  talk(chat, [me, "Don't move. Bringing tea and the good blanket"]);
  next(() => server.read(suki, chat));
  minutesAgo(7);
  showPhotos(suki, chat, "", "pond at dusk.png", "reeds.png");
  talk(chat, [suki, "Hurry, they're showing off"]);
  return chat;
}

/**
 * Shows much of what a message can carry: a link, a list with a hidden line, a file, a pin, an
 * edit and a GIF. It closes with Milo's read, so my last line is seen.
 */
function withMilo(
  { server, me, daysAgo, minutesAgo, next, say, talk, react }: Telling,
  milo: Person,
) {
  const chat = server.ago(30 * DAY_MS, () => server.directChat(me, milo));
  daysAgo(2, 9);
  talk(
    chat,
    [me, "How do you get the crust like that?"],
    [milo, "It began with https://crumbs.example/a-loaf-for-people-who-forget"],
  );
  const recipe = Buffer.from("500 g flour\n375 g water\n100 g starter\n10 g salt\n");
  const secret = say(
    milo,
    chat,
    "Three things:\n- a lid for the first **20 minutes**\n- more water than feels right\n- ||I buy the good ones from the shop||",
    {
      attachments: [server.upload(milo, chat, "country loaf.txt", recipe)],
    },
  );
  react(secret, "😂", me);
  server.pinMessage(me, secret);
  daysAgo(1, 17);
  talk(chat, [milo, "The sourdough starter has a name now."]);
  const guess = say(me, chat, "Please tell me it isn't Doughloris");
  // The edit goes before Milo's answer, which therefore replies to the corrected name.
  next(() => server.edit(me, guess, "Please tell me it isn't Doughlores"));
  say(milo, chat, "…it *was* going to be a surprise", { replyTo: guess });
  minutesAgo(95);
  talk(chat, [milo, "She has doubled overnight. I'm so proud"]);
  next(() => server.sendGif(milo, chat, "bearDancing"));
  talk(chat, [me, "Save me the first slice 🍞"]);
  next(() => server.read(milo, chat));
  return chat;
}

function withTheo({ server, me, daysAgo, next, say, talk, react }: Telling, theo: Person) {
  const chat = server.ago(30 * DAY_MS, () => server.directChat(me, theo));
  daysAgo(1, 14);
  talk(
    chat,
    [me, "Why does my dice roller never give a 20?"],
    [theo, "`Math.random()` stops just short of 1, and you round down. Try:"],
  );
  // With 20 sides, a draw of 0.97 gives 19.4, rounded down to 19, and the added 1 makes 20.
  const code =
    "```js\nfunction roll(sides) {\n  return 1 + Math.floor(Math.random() * sides);\n}\n```";
  react(say(theo, chat, code), "🔥", me);
  talk(chat, [me, "So I was ~~unlucky~~ wrong for three whole months"]);
  const game = next(() => server.startGame(theo, chat, "tictactoe"));
  for (const [turn, square] of [4, 0, 2].entries())
    server.play(turn % 2 ? me : theo, game, { square });
  next(() => server.read(me, chat));
  return chat;
}

function withInes({ server, me, minutesAgo, next, say, talk }: Telling, ines: Person) {
  const chat = server.ago(30 * DAY_MS, () => server.directChat(me, ines));
  const tune = readFileSync(TUNE);
  // The length is measured from the file itself, so another Vorbis tune needs no new number here;
  // the peaks stay the same whatever is played.
  const voice = { durationMs: lengthMs(tune), peaks: PEAKS };
  minutesAgo(200);
  talk(chat, [me, "How is the new piece coming along?"], [ines, "I have an opening. Be honest:"]);
  say(ines, chat, "", { attachments: [server.upload(ines, chat, "voice.ogg", tune, voice)] });
  next(() => server.read(me, chat));
  return chat;
}

/** Every night for months, which makes the brightest glow there is. Tonight's is still to come. */
function withJuniper({ server, me, daysAgo, next, talk }: Telling, juniper: Person) {
  const chat = server.ago(110 * DAY_MS, () => server.directChat(me, juniper));
  // Counts down from 104 to 1, so the nights are told oldest first, without a gap, and all after
  // the chat was opened 110 days ago. Stopping above 0 is what leaves tonight out.
  for (let night = 104; night > 0; night--) {
    daysAgo(night, 22);
    talk(chat, [juniper, "Lights out, hero 🕯️"], [me, "Lights out, dungeon"]);
  }
  next(() => server.read(me, chat));
  return chat;
}

export function tellDirectChats(telling: Telling, people: People) {
  const { server, me, daysAgo, minutesAgo, next, talk } = telling;
  const { priya, yuki, hazel } = people;
  const quiet = (other: Person) => server.ago(30 * DAY_MS, () => server.directChat(me, other));
  const chats = {
    suki: withSuki(telling, people.suki),
    milo: withMilo(telling, people.milo),
    theo: withTheo(telling, people.theo),
    juniper: withJuniper(telling, people.juniper),
    ines: withInes(telling, people.ines),
    priya: quiet(priya),
    yuki: quiet(yuki),
    hazel: quiet(hazel),
  };

  minutesAgo(55);
  talk(
    chats.priya,
    [me, "Happy birthday!! 🎉"],
    [priya, "🥹🎂"],
    [priya, "You're coming Saturday, yes?"],
  );
  daysAgo(3, 11);
  talk(
    chats.yuki,
    [yuki, "Landed. It is raining sideways and I love it"],
    [me, "Send a postcard!"],
  );
  // The time lies two days ahead of the present, so this message is still waiting to go out.
  server.schedule(me, chats.yuki, "Safe flight home ✈️", iso(Date.now() + 2 * DAY_MS));
  daysAgo(9, 16);
  talk(chats.hazel, [me, "I still have your ladder"], [hazel, "I know. I'm still on the roof"]);
  next(() => server.read(me, chats.hazel));
  return chats;
}
