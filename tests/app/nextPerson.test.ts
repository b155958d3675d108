import { expect } from "vitest";
import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import { messageBox, openChat } from "./support/conversation";
import { journey } from "./support/journey";
import { button, heading, signIn, signOut, startAs } from "./support/steps";
import { findInStores } from "./support/stores";

const ID = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/g;

const constellation = { id: "7a6e0c52-0000-4000-8000-000000000001", name: "Otters", public: true };
const emoji = [{ id: "7a6e0c52-0000-4000-8000-000000000002", name: "lynx", outside: true }];

journey("no store of the page knows anything of the last person", async (stage) => {
  const { server } = stage;
  const ana = server.addPerson({ username: "ana", displayName: "Ana Heron" });
  const ben = server.addPerson({ username: "ben" });
  liveAmongFriends(server, ana);
  server.sendNotice(ana, "Mind the badger");
  server.answerOnce("GET /emoji/mine", 200, {
    sets: [{ constellation, emoji, stickers: [] }],
  });
  const app = await startAs(stage, ana);
  const { page } = app;

  await button(page, "Add friend").click();
  await page.getByRole("dialog").getByText(ana.friendLink).waitFor();
  await page.keyboard.press("Escape");
  await openChat(page, "Milo Okafor");
  await openChat(page, "Slow Walkers");
  await messageBox(page).fill("A stoat");
  await button(page, "Emoji").click();
  await page.getByRole("dialog").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("combobox", { name: "Find a friend or chat" }).fill("weasel");

  const words = ["Heron", "badger", "Otters", "lynx", "stoat", "weasel", ana.friendLink];
  await expect
    .poll(async () => {
      const found = `${await findInStores(page, words)}`;
      return words.filter((word) => !found.includes(word));
    })
    .toEqual([]);

  // Also the id of whatever the page has heard of.
  const ids = JSON.stringify(await app.system.calls()).match(ID) ?? [];
  await signOut(page);
  await signIn(page, ben);
  await heading(page, "Every glow starts with one friend").waitFor();
  expect(await findInStores(page, [...words, ...new Set(ids)])).toEqual([]);
});
