import { expect } from "vitest";
import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import { messageBox, openChat } from "./support/conversation";
import { journey } from "./support/journey";
import {
  button,
  heading,
  menuItem,
  openGear,
  signIn,
  signOut,
  startAs,
  status,
} from "./support/steps";
import { findInStores } from "./support/stores";

/** Ids, names and sentences. Other texts are mostly words of the program's own, as "friends". */
const TELLING = /^(?=.*[\d ]).{8}/s;

function tellingTexts(value: unknown): Set<string> {
  const texts = new Set<string>();
  JSON.stringify(value, (_, each) => {
    if (typeof each === "string" && TELLING.test(each)) texts.add(each);
    return each;
  });
  return texts;
}

const constellation = { id: "7a6e0c52-0000-4000-8000-000000000001", name: "Otters", public: true };
const emoji = [{ id: "7a6e0c52-0000-4000-8000-000000000002", name: "lynx", outside: true }];

journey("no store of the page knows anything of the last person", async (stage) => {
  const { server } = stage;
  const ana = server.addPerson({ username: "ana", displayName: "Ana Heron" });
  const ben = server.addPerson({ username: "ben" });
  const { people } = liveAmongFriends(server, ana);
  server.answerOnce("GET /emoji/mine", 200, {
    sets: [{ constellation, emoji, stickers: [] }],
  });
  const app = await startAs(stage, ana);
  const { page } = app;

  await button(page, "Add friend").click();
  await page.getByRole("dialog").getByText(ana.friendLink).waitFor();
  await page.keyboard.press("Escape");
  await openGear(page);
  await menuItem(page, "My games").click();
  await page.getByRole("dialog").getByText("Cabbage Simulator").waitFor();
  await page.keyboard.press("Escape");
  await openChat(page, "Milo Okafor");
  await openChat(page, "Slow Walkers");
  await messageBox(page).fill("A stoat");
  await button(page, "Emoji").click();
  await page.getByRole("dialog").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("combobox", { name: "Find a friend or chat" }).fill("weasel");
  server.startHang(people.theo);
  await status(page, "is free to hang").waitFor();
  server.sendNotice(ana, "Mind the badger");
  await button(page, "I understand").waitFor();

  const words = ["Heron", "badger", "Otters", "lynx", "Cabbage", "stoat", "weasel", ana.friendLink];
  await expect
    .poll(async () => {
      const found = `${await findInStores(page, words)}`;
      return words.filter((word) => !found.includes(word));
    })
    .toEqual([]);

  // Also whatever else the page has heard, unless the next person hears it too.
  const heard = await app.system.calls();
  await button(page, "I understand").click();
  await signOut(page);
  await signIn(page, ben);
  await heading(page, "Every glow starts with one friend").waitFor();
  const bens = tellingTexts((await app.system.calls()).slice(heard.length));
  const hers = [...tellingTexts(heard)].filter((text) => !bens.has(text));
  expect(await findInStores(page, [...words, ...hers])).toEqual([]);
});
