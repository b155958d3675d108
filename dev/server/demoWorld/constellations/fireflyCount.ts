/*
 * Builds one large constellation from the outside in: first the constellation and its roles, then
 * the members, then the rooms with what was said in them. Later steps lean on earlier ones, as
 * rooms need the role that may enter, and the forum and the announcements are looked up by name
 * once they are laid out. It also adds a nebula to a second constellation, which receives the
 * announcements of this one. The newest messages come last, so that they end up as the latest.
 */
import { randomUUID } from "node:crypto";
import { DAY_MS } from "../../world/clock";
import type { Constellation } from "../../world/constellations/constellation";
import type { Person } from "../../world/people";
import type { People } from "../people";
import type { Telling } from "../storyteller";
import { ASK_A_COUNTER, askCounters } from "./askACounter";
import { idFor, layOut, voice } from "./layOut";

/** So many people that the server lists only those who are online. The others follow its announcements. */
export function fireflyCount(
  telling: Telling,
  people: People,
  counters: Person[],
  followers: Constellation,
) {
  const { server, me, minutesAgo, say, react } = telling;
  const { hazel, suki, ines, yuki } = people;
  const count = server.ago(400 * DAY_MS, () =>
    server.createConstellation(hazel, {
      id: idFor("The Great Firefly Count"),
      name: "The Great Firefly Count",
      color: "green",
      accent: "mint",
      description: "Every summer we count them all. Somebody has to.",
      type: "other",
      tags: ["fireflies", "nature"],
      iconVersion: randomUUID(),
    }),
  );
  // Kept in a variable because the "Wardens" rooms below are tied to its id.
  const warden = server.addRole(count, {
    name: "Meadow warden",
    kind: "moderator",
    color: "violet",
    permissions: ["deleteMessages", "timeoutKick", "muteVoice", "mentionEveryone"],
  });
  server.addRole(count, { name: "Firefly whisperer", color: "lagoon", mentionable: true });
  server.addRole(count, { name: "Late shift", color: "red", selfAssign: true });

  // Everybody joins first, and some are then named again with a role. The roles go by name, so
  // these strings must match those of addRole. The slices do not overlap: counters 0 to 8 are
  // wardens, 9 to 59 whisperers and 60 to 199 the late shift. A shorter list of counters simply
  // fills fewer of them.
  server.ago(80 * DAY_MS, () => {
    server.addMember(count, [me, ines, yuki, ...counters]);
    server.addMember(count, [suki, ...counters.slice(0, 9)], "Meadow warden");
    server.addMember(count, counters.slice(9, 60), "Firefly whisperer");
    server.addMember(count, counters.slice(60, 200), "Late shift");
  });

  // Passes on the first 80 counters at most, however many members there are. The names of the
  // rooms are used again below by nebula and speak, so a room renamed here has to be renamed
  // there.
  const { nebula, speak } = layOut(telling, count, counters.slice(0, 80), [
    [
      null,
      [
        [
          "tonights-number",
          ["Last night: 41,207. One of them was a bicycle."],
          { kind: "announcement", readOnly: true, followers: 12 },
        ],
        [
          "how-to-count",
          ["Point, blink, write it down. Never count the same one twice."],
          { readOnly: true },
        ],
      ],
    ],
    [
      "Out counting",
      [
        ["meadows", ["Sixty-one by the old fence", "Sixty-two. You were sitting on one"]],
        ["gardens", ["Four, and a very smug hedgehog"]],
        ["rivers", ["Do reflections count?", "Only on Sundays"]],
        ["balconies", ["One. We have named her Beatrix"]],
      ],
    ],
    [
      "Second opinions",
      [
        ["is-it-a-firefly", ["It's red and it's parked"]],
        ["blink-patterns", ["Short, short, long. Somebody is in love"]],
        ["blurry-photos", ["This is either a firefly or my thumb", "Lovely thumb"]],
        ASK_A_COUNTER,
      ],
    ],
    ["Listening", [voice("Quiet counting"), voice("Loud counting")]],
    [
      "Wardens",
      [["double-counters", ["Beatrix has been reported from three balconies."]]],
      [warden.id],
    ],
  ]);

  // Needs the forum from layOut, so it cannot come earlier. Counters 3 to 39 take turns at asking
  // and answering.
  askCounters(telling, count, nebula("ask-a-counter"), counters.slice(3, 40));

  // Goes into the first category of the followers, or into none if they have no categories. It has
  // to exist before it can follow the announcements.
  const news = server.ago(DAY_MS, () =>
    server.addNebula(followers, { name: "firefly-news", categoryId: followers.categories[0]?.id }),
  );
  server.followAnnouncements(me, nebula("tonights-number").id, news.id);
  // From here the times go forward, 70 minutes ago and then 14, in the order in which the messages
  // are to stand.
  minutesAgo(70);
  speak("tonights-number", "Tonight we pass a million. Put the kettle on.");
  minutesAgo(14);
  speak(
    "meadows",
    "The whole north slope has just lit up at once",
    "Same here, and we're two valleys over",
  );
  react(say(suki, nebula("meadows").chat, "Nobody sneeze"), "🤫", ...counters.slice(0, 4));
  // Six counters, 20 to 25, sit in the voice room.
  for (const counter of counters.slice(20, 26))
    server.joinVoice(counter, count, nebula("Quiet counting"));
  return count;
}
