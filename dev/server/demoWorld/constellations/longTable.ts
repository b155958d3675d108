/*
 * Builds a big gaming constellation and then lets its last hour happen. Roles come first, because
 * members receive them by name and two nebulas are locked by role id; layOut then makes the
 * nebulas with their older talk, and hands back the two helpers that the livelier part below
 * relies on. Players are picked by their position in the list, so the same slice stands for the
 * same people throughout. The times given to minutesAgo go back and forth, and each one applies to
 * the calls that follow it.
 */
import { DAY_MS, MINUTE_MS } from "../../world/clock";
import type { Person } from "../../world/people";
import type { People } from "../people";
import type { Telling } from "../storyteller";
import { idFor, layOut, type Room, voice } from "./layOut";

/** What each game has of its own. */
const gameRooms = (word: string, room: string, ...lines: string[]): Room[] => [
  [`${word}-talk`, lines],
  [`${word}-party`, [`Two more for ${word} tonight?`, "One and a half. I have to cook"]],
  [`${word}-help`, ["It happened again.", "Have you tried the other lever?"]],
  [`${word}-finds`],
  [`${word}-spoilers`],
  voice(room),
];

/** Players in sixty nebulas. One of them has asked for me. */
export function longTable(telling: Telling, people: People, players: Person[]) {
  // The telling's own say and next follow the time last set with minutesAgo, while server.ago is
  // told its time with each call.
  const { server, me, minutesAgo, next, say, react } = telling;
  const { milo, suki, juniper, theo, noor } = people;
  const table = server.ago(300 * DAY_MS, () =>
    server.createConstellation(juniper, {
      id: idFor("The Long Table"),
      name: "The Long Table",
      color: "violet",
      accent: "violet",
      visibility: "approval",
      description: "One table, four hundred chairs, and a dragon.",
      type: "gaming",
      tags: ["tabletop", "dragons"],
    }),
  );
  // Kept in a constant, as is the cartographer role below, because the plan needs their ids. The
  // other three are only referred to by name.
  const master = server.addRole(table, {
    name: "Game master",
    kind: "moderator",
    color: "red",
    permissions: ["deleteMessages", "timeoutKick", "mentionEveryone", "manageStages"],
  });
  const cartographer = server.addRole(table, { name: "Cartographer", color: "lagoon" });
  server.addRole(table, { name: "Bard", color: "violet", mentionable: true });
  server.addRole(table, { name: "Barbarian", color: "red", mentionable: true });
  server.addRole(table, { name: "Snacks", color: "green", mentionable: true });
  // Everybody joins first, and the later calls give roles to people who are members already. By
  // position, players 0 to 5 are masters, 6 to 39 cartographers, 40 to 89 bards and 90 to 119 have
  // the snacks; from 120 on they have no role. The role names must match those above.
  server.ago(190 * DAY_MS, () => {
    server.addMember(table, [suki, theo, noor, ...players]);
    server.addMember(table, me, "Cartographer");
    server.addMember(table, milo, "Barbarian", "Snacks");
    server.addMember(table, players.slice(0, 6), "Game master");
    server.addMember(table, players.slice(6, 40), "Cartographer");
    server.addMember(table, players.slice(40, 90), "Bard");
    server.addMember(table, players.slice(90, 120), "Snacks");
  });

  // Names must be unique in the whole plan, not just in their category: layOut keeps nebulas by
  // name and derives their ids from it, which is why gameRooms puts its word in front. Renaming
  // one also gives it a new id. Age grows with position: the first nebula's lines are 7 * 60 + 7 =
  // 427 minutes old, those of the sixtieth, map-vault, 66 * 60 + 420 = 4,380 minutes, or 73 hours.
  // Only the first 60 players speak, and in a locked nebula only those of them with a seat.
  const { nebula, speak } = layOut(telling, table, players.slice(0, 60), [
    [
      null,
      [
        [
          "town-crier",
          ["The table grows by one plank. Please mind the splinters."],
          { kind: "announcement", readOnly: true, followers: 3 },
        ],
        ["house-rules", ["1. Roll where all can see\n2. Feed the game master"], { readOnly: true }],
      ],
    ],
    [
      "The hearth",
      [
        ["tavern-talk", ["Is the dragon a metaphor?", "The dragon is eleven metres long"]],
        ["looking-for-a-seat", [], { topic: "Say what you play, and when you have to be in bed" }],
        ["new-here", ["Hello! I was told there'd be a hat", "Third peg. It bites"]],
        ["dice-jail", ["This one has rolled four ones. It knows what it did."]],
        ["snacks", ["Crisps are banned at the map. Again."]],
        ["painted-things", ["Forty hours, and it's a goose"]],
        ["trophy-shelf"],
        ["cat-on-the-board", ["By the rules as written, the cat wins"]],
        ["lost-property", ["One cloak of invisibility, we think"]],
        ["tech-trouble", ["My sound is gone", "WHAT?"]],
        ["off-the-table", ["Does anybody here garden?", "My tomatoes have a healer now"]],
      ],
    ],
    [
      "Moss & Lanterns",
      gameRooms("moss", "Damp cellar", "The new lanterns hum", "In which key?", "In moss"),
    ],
    [
      "Tidepool Tycoon",
      gameRooms("tide", "Low tide", "My crabs have formed a union", "Good for them"),
    ],
    ["Paper Dragons", gameRooms("dragons", "Folding room", "Do not play this one in the rain")],
    [
      "Orbital Post",
      gameRooms("post", "Sorting deck", "Parcel for Saturn came back", "No stamp?", "No Saturn"),
    ],
    [
      "Knights of the Kettle",
      gameRooms("kettle", "Steam room", "For honour! And for milk, no sugar"),
    ],
    [
      "The Last Night Bus",
      gameRooms(
        "bus",
        "Back row",
        "Who rang the bell? We are in a tunnel",
        "Somebody in the tunnel",
      ),
    ],
    [
      "Behind the screen",
      [
        ["masters-only", ["The door is a mimic. So is the key."]],
        ["monster-wages", ["The owlbear wants Sundays off"]],
        ["next-season"],
        voice("War room"),
      ],
      [master.id],
    ],
    [
      "Around the table",
      [
        ...["Round table", "Corner booth", "Under the table", "Kitchen", "Balcony"].map(voice),
        ["story-hour", [], { kind: "stage", topic: "Somebody tells, everybody else eats" }],
        [
          "map-vault",
          ["North is up, unless it moves"],
          { visibility: "roles", roleIds: [cartographer.id] },
        ],
      ],
    ],
  ]);

  // Far more recent than the six hours before which everything counts as read, so this is what
  // makes the nebula look busy.
  minutesAgo(48);
  speak(
    "tavern-talk",
    "My character has retired and opened a bakery",
    "Is it hiring?",
    "Mine would like to rob it, politely",
  );
  minutesAgo(35);
  speak("looking-for-a-seat", "Moss & Lanterns at nine, one seat by the wall");
  // Said by theo directly and not through speak, which would choose the speaker by turn. The
  // message is kept for the reactions below.
  const called = say(
    theo,
    nebula("looking-for-a-seat").chat,
    `@${me.username} has the map, I have the soup`,
  );
  react(called, "🍲", noor, ...players.slice(0, 3));
  // Both names must be in the plan, since nebula throws on one that it does not know.
  for (const quiet of ["snacks", "dice-jail"]) server.muteChat(me, nebula(quiet).chat, "forever");
  // Four people here, theo and players 4 to 6, and seven at the round table, players 10 to 16.
  for (const player of [theo, ...players.slice(4, 7)])
    server.joinVoice(player, table, nebula("Damp cellar"));
  for (const player of players.slice(10, 17))
    server.joinVoice(player, table, nebula("Round table"));

  minutesAgo(24);
  // The stage is kept because speakers, listeners and raised hands all refer to it, so it has to
  // start before any of them.
  const story = next(() =>
    server.startStage(juniper, table, nebula("story-hour"), {
      topic: "The dragon reads her worst reviews",
    }),
  );
  // Players 0 and 1 speak. The rest is counted anew from player 2, so others.slice(0, 44) means
  // players 2 to 45, and with noor and theo there are 46 listeners.
  const [voices, others] = [players.slice(0, 2), players.slice(2)];
  for (const speaker of voices) server.joinStage(speaker, story, "speaker");
  for (const listener of [noor, theo, ...others.slice(0, 44)])
    server.joinStage(listener, story, "listener");
  // The curious are noor and players 22 and 23, who are already among the listeners. Their hands
  // go up 7, 4 and 1 minutes ago, in that order; a fourth would land at -2, in the future.
  for (const [at, curious] of [noor, ...others.slice(20, 22)].entries()) {
    minutesAgo(7 - 3 * at);
    next(() => server.raiseHand(curious, story));
  }
  minutesAgo(20);
  // The start is reckoned from Date.now(), ten minutes back, and the planning is set to 20 minutes
  // ago, so the event is already running.
  const goose = next(() =>
    server.planEvent(juniper, table, nebula("tavern-talk"), {
      title: "One-shot: The Goose Heist",
      startsAt: new Date(Date.now() - 10 * MINUTE_MS).toISOString(),
      voiceNebulaId: nebula("Round table").id,
    }),
  );
  // The same seven who sit at the round table, where the event takes place.
  for (const player of players.slice(10, 17)) server.answerEvent(player, goose, "going");
  return table;
}
