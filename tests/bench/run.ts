// `npm run bench`: takes every measure in `measures/`, or those whose file has the given word in its
// name, and fails when a figure is over its budget. Budgets grow on a busy machine, but an idle one
// tells more.
import { readdirSync } from "node:fs";
import { availableParallelism, loadavg } from "node:os";
import { join } from "node:path";
import { openStage } from "../app/support/stage";
import { buildEmptyPage } from "./emptyPage";
import type { Figure, Measure } from "./measure";
import { measurePace } from "./pace";
import { fitBudget, isWithinBudget, tableOf } from "./table";

const [word = ""] = process.argv.slice(2);
const files = readdirSync(join(import.meta.dirname, "measures")).filter((file) =>
  file.includes(word),
);
if (files.length === 0) {
  console.error(`No measure has "${word}" in its name.`);
  process.exit(1);
}

console.log(`${availableParallelism()} cores, with a load of ${loadavg()[0]?.toFixed(1)}`);
const emptyPage = await buildEmptyPage();
const figures: Figure[] = [];

for (const file of files) {
  console.log(`Measuring ${file} ...`);
  const { measure }: { measure: Measure } = await import(`./measures/${file}`);
  // Motion without an end ties each frame to the screen's beat: every time would hold a wait for it.
  const stage = await openStage({ restful: true });
  try {
    const pace = await measurePace(stage, emptyPage);
    const me = stage.server.addPerson({ username: "wren" });
    const taken = await measure({ ...stage, me, emptyPage });
    figures.push(...taken.map((figure) => fitBudget(figure, pace)));
  } finally {
    await stage.close();
  }
}

console.log(`\n${tableOf(figures)}`);
// Not left to end by itself: a media connection can go on reporting after it was closed.
process.exit(figures.every(isWithinBudget) ? 0 : 1);
