/*
 * Builds one small constellation from its founding to this evening and returns it. Roles and
 * members come first, since the layout and the talk build on them. layOut then gives back a lookup
 * by which the rest finds each nebula by its name. After that the clock moves towards now, from
 * 300 minutes ago to 26, and some messages are kept as they are said, to be answered, reacted to
 * or made into trails.
 */
import { randomUUID } from "node:crypto";
import { drawSticker } from "../../media/gifs";
import { DAY_MS } from "../../world/clock";
import type { People } from "../people";
import type { Telling } from "../storyteller";
import { idFor, layOut, voice } from "./layOut";

/** A dozen friends. Two of them talk, and what was said at the gate is news. */
export function nightWalks(telling: Telling, people: People) {
  const { server, me, next, minutesAgo, talk, say, showPhotos, react } = telling;
  const { suki, kofi, bram, yuki, marlow, priya, felix, hazel, theo, noor, ines } = people;
  const { tess, ravi } = people;
  const walks = server.ago(200 * DAY_MS, () =>
    server.createConstellation(suki, {
      id: idFor("Night Walks"),
      name: "Night Walks",
      color: "lagoon",
      visibility: "approval",
      iconVersion: randomUUID(),
    }),
  );
  // Kept because the last section of the layout is given this role's id, so the role has to exist
  // before layOut runs.
  const keeper = server.addRole(walks, {
    name: "Lamp keeper",
    kind: "moderator",
    color: "violet",
    permissions: ["deleteMessages", "manageNebulas", "mentionEveryone", "approveRequests"],
  });
  server.addRole(walks, { name: "Route finder", color: "green" });
  server.addRole(walks, { name: "Soup carrier", color: "red", mentionable: true });
  // Members get their roles by name here, which is why the roles are added first.
  server.ago(190 * DAY_MS, () => {
    server.addMember(walks, me, "Lamp keeper", "Route finder");
    server.addMember(walks, [kofi, bram], "Soup carrier");
    server.addMember(walks, [yuki, marlow, felix, theo]);
  });
  // These four are recent, but still in before the event that three of them answer.
  server.ago(3 * DAY_MS, () => server.addMember(walks, [priya, hazel, noor, ines]));

  const { nebula } = layOut(
    telling,
    walks,
    [kofi, bram, suki, yuki],
    [
      [
        null,
        [["the-gate", ["Which gate?", "The one that squeaks"], { topic: "Who walks tonight" }]],
      ],
      [
        "On the path",
        [
          ["routes", ["The canal loop is dry again. Bring the small lamps."], { readOnly: true }],
          ["night-photos", ["No flash. The owls have asked twice"]],
          ["lost-gloves", ["Left hand, grey, misses its brother", "Mine is the brother"]],
        ],
      ],
      ["By the fire", [["soup", ["Leek or lentil?", "Yes"]], voice("Fire pit"), voice("Whispers")]],
      [
        "Lamp keepers",
        [["yukis-surprise", ["Nobody tells Yuki about the lanterns."]]],
        [keeper.id],
      ],
    ],
  );

  minutesAgo(300);
  const photo = showPhotos(kofi, nebula("night-photos").chat, "Worth the wet socks", "summit.png");
  react(photo, "🌙", suki, bram, me);
  server.read(me, nebula("night-photos").chat);
  minutesAgo(95);
  // Kept for two uses: Bram replies to it now, and later opens a trail from it.
  const offered = say(me, nebula("soup").chat, "I can carry the big thermos");
  say(bram, nebula("soup").chat, "Leek it is, then. The big one leaks, take the blue one", {
    replyTo: offered,
  });
  minutesAgo(60);
  next(() => server.joinConstellation(ravi, walks.id));
  next(() =>
    server.joinConstellation(tess, walks.id, "Hazel says you go slowly. I bring biscuits"),
  );
  // Tomorrow's date, to which setHours gives nine in the evening by the machine's local clock. The
  // hour is set after the day is added, so even a start just before midnight leaves the event some
  // 21 hours ahead.
  const tomorrow = new Date(Date.now() + DAY_MS);
  const count = next(() =>
    server.planEvent(suki, walks, nebula("the-gate"), {
      title: "Owl count",
      description: "We meet at the squeaky gate. Whoever hears one first gets the last biscuit.",
      startsAt: new Date(tomorrow.setHours(21, 0, 0, 0)).toISOString(),
      voiceNebulaId: nebula("Fire pit").id,
    }),
  );
  for (const person of [suki, me, kofi, bram, priya, hazel, noor])
    server.answerEvent(person, count, "going");
  for (const person of [yuki, felix]) server.answerEvent(person, count, "maybe");
  minutesAgo(26);
  talk(
    nebula("the-gate").chat,
    [suki, "Clear sky until two. Nine o'clock at the squeaky gate?"],
    [bram, "If it's flat"],
    [priya, "I have a new head lamp and no idea how to turn it off"],
  );
  // The username is read from the person, so the mention reaches whoever the demo is told for.
  const asked = say(
    suki,
    nebula("the-gate").chat,
    `@${me.username} will you lead? You know the stile`,
  );
  react(asked, "🔦", bram, priya);

  const lantern = say(hazel, nebula("the-gate").chat, "Who has the spare lanterns?");
  // A trail is started from a message already said, so the question comes first. What is returned
  // here is where the answers below go.
  const lanterns = next(() =>
    server.startTrail(hazel, walks, nebula("the-gate"), lantern, "Spare lanterns"),
  );
  next(() => server.answerIn(theo, lanterns, "Two in my shed. One of them has a moth in it"));
  next(() => server.answerIn(me, lanterns, "Bring the one with the moth"));
  next(() => server.answerIn(theo, lanterns, "She says she will think about it"));
  const leek = next(() =>
    server.startTrail(bram, walks, nebula("soup"), offered, "Who carries what"),
  );
  next(() => server.followThread(me, leek));
  next(() => server.answerIn(bram, leek, "I take the bowls. Kofi takes the credit"));
  server.muteChat(me, nebula("lost-gloves").chat, "forever");
  server.pinNebula(me, walks, nebula("the-gate"));
  for (const person of [kofi, priya]) server.joinVoice(person, walks, nebula("Fire pit"));

  server.shareSticker(walks, "all_quiet", drawSticker("owl", "Waving"));
  server.shareSticker(walks, "lamp_ahead", drawSticker("moth", "Dancing"));
  server.shareSticker(walks, "wet_boots", drawSticker("frog", "Surprised"));
  return walks;
}
