// A photo is pressed in a chat full of them: for the first time since the page loaded, and again.
import type { Page } from "playwright-core";
import { paint } from "../../../dev/server/media/paint";
import { openChat } from "../../app/support/conversation";
import { arrive, button, signIn } from "../../app/support/steps";
import { addChatWith, startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { pressToPaint } from "../pressToPaint";

const PHOTOS = 40;
const SIZE = { width: 480, height: 320 };
const SHOWN = "[role=dialog] [data-full]";
/** From the pointer reaching a photo to its press. */
const AIM_MS = 300;

async function open(page: Page): Promise<number> {
  await button(page, `Open photo ${PHOTOS}.png`).hover();
  await page.waitForTimeout(AIM_MS);
  const time = await pressToPaint(page, SHOWN);
  await page.locator("[data-full=loaded]").waitFor();
  await page.keyboard.press("Escape");
  await page.locator(SHOWN).waitFor({ state: "detached" });
  return time;
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const { friend, chat } = addChatWith(bench, "Milo", 1);
  for (let number = 1; number <= PHOTOS; number++) {
    const photo = server.upload(friend, chat, `${number}.png`, paint(`${number}`, SIZE));
    server.say(friend, chat, "", { attachments: [photo] });
  }
  const page = await startWithProbe(bench);
  await signIn(page, me);

  const each = await repeat(async () => {
    await page.reload();
    await arrive(page, me);
    await openChat(page, "Milo");
    return { first: await open(page), again: await open(page) };
  });
  return [
    {
      what: "photo viewer: first opening, from the press to its first frame",
      unit: "ms",
      samples: each(({ first }) => first),
      budget: { median: 60 },
    },
    {
      what: "  later openings",
      unit: "ms",
      samples: each(({ again }) => again),
      budget: { median: 60 },
    },
  ];
};
