// A sheet with more form fields than any that people use, read again and again.

import { button, chooseFile, heading, signIn } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import { characterPdf } from "../../characterPdf";
import { longestFrame } from "../frames";
import { type Measure, repeat } from "../measure";

const FIELDS = 2500;

export const measure: Measure = async ({ server, me, start }) => {
  const gm = server.addPerson({ username: "juniper" });
  const chat = server.addChat({ members: [gm, me], name: "Lanterns" });
  const campaign = server.makeCampaign(gm, chat);
  const { page } = await start();
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);
  await button(page, "Bring or build your character").click();
  await page.getByRole("button", { name: "Import a character sheet PDF" }).click();

  const names = Array.from({ length: FIELDS }, (_, at) => [`Field ${at}`, `Some words ${at}`]);
  const buffer = Buffer.from(await characterPdf(Object.fromEntries(names)));
  const file = { name: "sheet.pdf", mimeType: "application/pdf", buffer };
  const frames = await repeat(async () => {
    const longest = await longestFrame(page, async () => {
      await chooseFile(button(page, "Choose a PDF"), file);
      await heading(page, "Check what we found").waitFor();
    });
    await button(page, "Back").click();
    return longest;
  });

  return [
    {
      what: `reading a PDF of ${FIELDS} form fields: longest frame`,
      unit: "ms",
      samples: frames((longest) => longest),
      budget: { worst: 200 },
    },
  ];
};
