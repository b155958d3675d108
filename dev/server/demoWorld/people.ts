/*
 * Fills a demo world with people and ties them to `me`. `cast` creates the accounts through the
 * `addPerson` it is handed, and `meetPeople` then uses the server to lay friendships, a block and
 * requests at moments in the past, and to bring some people online. The accounts have to come
 * first, since each later step takes the `Person` objects that `cast` returned. Those same objects
 * go back to the caller under short keys, and `People` is derived from that result, so a new entry
 * in `cast` shows up in the type by itself.
 */
import { paint } from "../media/paint";
import type { Server } from "../server";
import { DAY_MS, HOUR_MS, iso, MINUTE_MS } from "../world/clock";
import type { NewPerson, Person } from "../world/people";

export const BACKUP_CODE = "moth-2345";

const HEADER = { width: 600, height: 200 };

const timeAgo = (ms: number) => iso(Date.now() - ms);

/**
 * `count` is shared by both groups, so the order of the `add` calls decides who joined when.
 */
function cast(addPerson: (person: NewPerson) => Person) {
  let count = 0;
  function add(displayName: string, more: Partial<Person> = {}): Person {
    // Cuts from the first space on, so "Bram de Wit" becomes "bram". Two people with the same
    // first name would get the same username.
    const username = displayName.replace(/ .*/, "").toLowerCase();
    // The first person joined 700 days ago and each next one 31 days later, which puts the
    // sixteenth at 700 - 31 * 15 = 235 days. Much longer lists would run into the future.
    const joinedAt = timeAgo((700 - 31 * count++) * DAY_MS);
    return addPerson({ username, displayName, joinedAt, ...more });
  }

  const friends = {
    milo: add("Milo Okafor", {
      pronouns: "he/him",
      bio: "Baker by night, barbarian on Thursdays.",
      statusText: "Proofing. Do not open the oven",
    }),
    suki: add("Suki Marsh", {
      photo: paint("suki"),
      pronouns: "she/her",
      bio: "I count bats for a living 🦇 and fireflies for fun.",
    }),
    juniper: add("Juniper Vale", {
      photo: paint("juniper"),
      pronouns: "they/them",
      bio: "Your game master. Bribes are noted, not honoured.",
      status: "dnd",
      statusText: "Drawing a dungeon",
      twoStep: { methods: ["email", "sms"], backupCodes: [BACKUP_CODE] },
    }),
    theo: add("Theo Brandt", {
      photo: paint("theo b"),
      bio: "Writes software, mostly on purpose.",
    }),
    priya: add("Priya Raman", {
      photo: paint("cake"),
      statusText: "Cake is welcome 🎂",
    }),
    kofi: add("Kofi Mensah"),
    ines: add("Ines Carvalho", {
      photo: paint("ines"),
      status: "away",
      statusText: "At rehearsal",
    }),
    noor: add("Noor Haddad"),
    bram: add("Bram de Wit", { lastSeenAt: timeAgo(25 * MINUTE_MS) }),
    yuki: add("Yuki Tanabe", { photo: paint("yuki"), lastSeenAt: timeAgo(5 * HOUR_MS) }),
    hazel: add("Hazel Quinn", { lastSeenAt: timeAgo(DAY_MS + 2 * HOUR_MS) }),
    felix: add("Felix Moreau", { lastSeenAt: timeAgo(12 * DAY_MS) }),
  };
  const others = {
    marlow: add("Marlow Reyes", { photo: paint("marlow") }),
    tess: add("Tess Whitlock"),
    ravi: add("Ravi Menon"),
    rex: add("Rex Deals"),
  };
  return { friends, others };
}

/** A dozen friends in every state, two requests in, one out, and somebody blocked. */
export function meetPeople(server: Server, me: Person, addPerson: (person: NewPerson) => Person) {
  const { friends, others } = cast(addPerson);
  const { milo, suki, juniper, theo, priya, kofi, ines, noor, bram, hazel } = friends;

  me.joinedAt = timeAgo(540 * DAY_MS);
  server.updateProfile(me, {
    pronouns: "they/them",
    bio: "Night walks, small games, big pots of tea.",
  });
  server.setHeader(suki, paint("the pond", HEADER));

  // Everybody's join date lies further back than these 120 days, so no friendship is older than
  // its accounts.
  server.ago(120 * DAY_MS, () => {
    server.befriend(me, ...Object.values(friends));
    server.befriend(juniper, milo, suki, theo, noor);
    server.befriend(theo, milo, suki, kofi);
    server.befriend(suki, milo, priya, ines, others.marlow);
    server.befriend(priya, kofi, bram, hazel);
    server.block(me, others.rex);
  });
  server.ago(2 * DAY_MS, () => server.askFriendship(me, others.ravi));
  server.ago(20 * HOUR_MS, () => server.askFriendship(others.tess, me));
  server.ago(HOUR_MS, () => server.askFriendship(others.marlow, me));

  // Bram, Yuki, Hazel and Felix are left out here and below, because they carry a `lastSeenAt`
  // instead.
  for (const friend of [milo, suki, juniper, theo, priya, ines]) server.goOnline(friend);
  server.celebrate(priya);
  server.goOnline(kofi, { mobile: true });
  server.goAway(noor);
  server.ago(15 * MINUTE_MS, () => server.startHang(kofi));
  server.ago(4 * MINUTE_MS, () => server.startHang(milo));

  return { ...friends, ...others };
}

export type People = ReturnType<typeof meetPeople>;
