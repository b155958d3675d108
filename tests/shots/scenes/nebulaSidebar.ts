import { flyIn, nebulaRow } from "../../app/support/constellation";
import { signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** Somewhere to walk at night, with all that a row can tell. */
async function nightWalks({ page, server, me }: Props, owner = false) {
  const names = [
    "Juniper Vale",
    "Milo Okafor",
    "Suki Marsh",
    "Theo Brandt",
    "Noor Haddad",
    "Ash Ito",
  ];
  // The first name in small letters is the username, so "Juniper Vale" becomes "juniper".
  const people = names.map((displayName) =>
    server.addPerson({ username: displayName.split(" ")[0]?.toLowerCase() ?? "", displayName }),
  );
  // The fallback to me is for the type checker, to which an element can be undefined. With six
  // names it is not used.
  const [juniper = me, milo = me, suki = me] = people;
  const walks = server.createConstellation(owner ? me : juniper, {
    name: "Night Walks",
    accent: owner ? "violet" : null,
  });
  for (const person of [me, ...people]) server.addMember(walks, person);
  // The first four go online, which leaves out Noor and Ash.
  for (const person of people.slice(0, 4)) server.goOnline(person);
  const scouts = server.addRole(walks, { name: "Scouts", color: "lagoon" });
  for (const person of [me, ...people.slice(1)]) server.setRoles(walks, person, "Scouts");

  // What is in more is spread last, so it wins over the fields before it. The cast lets one helper
  // make all kinds.
  const add = (name: string, kind = "text", categoryId: string | null = null, more = {}) =>
    server.addNebula(walks, { name, kind: kind as "text", categoryId, ...more });
  add("welcome");
  const announcements = add("announcements", "announcement");
  const outThere = server.addCategory(walks, "Out there").id;
  const lanterns = add("thursday-lanterns", "text", outThere);
  const ponds = add("ponds-and-bats", "text", outThere);
  const routes = add("routes-for-the-scouts", "text", outThere, {
    visibility: "roles",
    roleIds: [scouts.id],
  });
  const gear = add("gear", "text", outThere);
  add("trip-reports", "forum", outThere);
  const voices = server.addCategory(walks, "Voice", [scouts.id]).id;
  const fire = add("By the fire", "voice", voices);
  const path = add("Quiet path", "voice", voices);
  add("Ask a ranger", "stage", voices);
  const archive = server.addCategory(walks, "Archive").id;
  const old = add("winter-2024", "text", archive);

  server.say(juniper, announcements.chat, "New lanterns are in");
  server.say(milo, ponds.chat, "@wren has the notes, and I'm not repeating it");
  // Four times the same, so that this chat has a count above one.
  for (let count = 0; count < 4; count++) server.say(suki, gear.chat, "Who has a spare headlamp?");
  server.say(suki, old.chat, "Found my gloves");
  server.muteChat(me, routes.chat, "8h");
  server.joinVoice(milo, walks, fire);
  // Suki, Theo, Noor and Ash share the quiet path, while Milo sits alone by the fire.
  for (const person of people.slice(2)) server.joinVoice(person, walks, path);
  server.say(juniper, lanterns.chat, "Game night at eight. The dragon has had a week to think.");
  await signIn(page, me);
  await flyIn(page);
  // Opening this one reads it, while the other chats keep what was said in them.
  await nebulaRow(page, "thursday-lanterns").click();
  await page.getByText("Game night").waitFor();
}

export const scenes: Scenes = {
  "nebula-sidebar": (props) => nightWalks(props),

  async "nebula-sidebar-owner"(props) {
    const { page } = props;
    await nightWalks(props, true);
    await page.getByRole("button", { name: "Archive" }).click();
    // One press more than a row needs to be opened: the double click is what joins, as the wait
    // below shows.
    await nebulaRow(page, "By the fire").dblclick();
    await page.getByText("Voice connected").waitFor();
  },

  /** Sixty nebulas, and names that are too long. */
  async "nebula-sidebar-crowded"({ page, server, me }) {
    const [suki] = server.addFriends(me, 1);
    if (!suki) return;
    const crowd = server.createConstellation(suki, {
      name: "The Northern Ponds, Peat Bogs and Moth Traps",
      color: "lagoon",
      accent: "mint",
    });
    const keepers = server.addRole(crowd, { name: "Keepers of the northern ponds" });
    const gate = { visibility: "roles" as const, roleIds: [keepers.id] };
    server.addMember(crowd, me, keepers.name);
    // Twelve categories with five nebulas each make the sixty.
    for (let place = 0; place < 12; place++) {
      const { id: categoryId } = server.addCategory(crowd, `Everything about pond number ${place}`);
      for (const name of ["arrivals", "sightings-of-moths-and-newts", "trades", "plans", "notes"]) {
        const { chat } = server.addNebula(crowd, {
          name,
          categoryId,
          ...(name === "plans" && gate),
        });
        // "trades" gets 120 messages, past what two digits can show. For the others the length of
        // the name decides: "plans" and "notes" have 5 letters, and 5 % 4 is 1, while "arrivals"
        // with 8 gets none.
        const count = name === "trades" ? 120 : name.length % 4;
        for (let said = 0; said < count; said++) server.say(suki, chat, "@wren, look!");
      }
    }
    await signIn(page, me);
    await flyIn(page);
    // Ponds 10 and 11 begin with the same digit, so first() settles on the earliest match.
    await page.getByRole("button", { name: "pond number 1 " }).first().click();
    await page.getByRole("button", { name: /^Options for/ }).click();
  },
};
