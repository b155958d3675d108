// The members of a constellation of 5,000 people who are all online, in its settings.
import { flyIn } from "../../app/support/constellation";
import { openPage, openSettingsAt } from "../../app/support/constellationSettings";
import { signIn } from "../../app/support/steps";
import { startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { pressToPaint } from "../pressToPaint";
import { typeInto } from "../typing";

/**
 * The owner is one of them, so 4,999 are added below.
 */
const PEOPLE = 5000;
const ROW = "[role=dialog] article";
/** From the page before to the press, for a quick hand. */
const AIM_MS = 300;

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const pond = server.createConstellation(me, { name: "Pond Watch" });
  const people = server.addPeople(PEOPLE - 1);
  // All come online before the page signs in, so their coming is no part of what is timed.
  for (const person of people) server.goOnline(person);
  for (const name of ["Warden", "Newt", "Frog"]) server.addRole(pond, { name });
  // Twenty people have two roles, the next 1,980 have one, and the last 2,999 have none.
  server.addMember(pond, people.slice(0, 20), "Warden", "Frog");
  server.addMember(pond, people.slice(20, 2000), "Newt");
  server.addMember(pond, people.slice(2000));
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await flyIn(page);
  await openSettingsAt(page, "Invites");

  const tab = page
    .getByRole("navigation", { name: "Constellation settings" })
    .getByRole("button", { name: /^Members/ });
  const opened = await repeat(async () => {
    // Every run starts from another page of the settings. Otherwise the rows of the run before
    // would still be there, and the press would have nothing to open.
    await openPage(page, "Invites");
    await tab.hover();
    await page.waitForTimeout(AIM_MS);
    return pressToPaint(page, ROW);
  });

  const field = page.getByLabel("Find someone");
  // The key presses of all ten searches go into one list of samples.
  const keys: number[] = [];
  // Each begins among all of them.
  for (const { displayName } of people.slice(0, 10)) {
    await field.fill("");
    // Typed in lower case and cut to five characters: a name such as "Juniper Moss" would be typed
    // as "junip".
    keys.push(...(await typeInto(field, displayName.toLowerCase().slice(0, 5))));
  }

  return [
    {
      what: "members page with 5,000 people online, from the press to its painted rows",
      unit: "ms",
      samples: opened((time) => time),
      budget: { median: 100 },
    },
    {
      what: "  a key press in its find field",
      unit: "ms",
      samples: keys,
      budget: { median: 16 },
    },
  ];
};
