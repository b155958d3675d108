// `npm test`: all that CI runs. A step that fails outside any test counts as one failure.
import { existsSync, readFileSync, rmSync } from "node:fs";
import type { JsonTestResults } from "vitest/reporters";
import { build, cacheFile, run, tools } from "./tools.ts";

const total = { passed: 0, failed: 0 };
/** By name, for the end: a long run has scrolled past them. */
const failures: string[] = [];

/**
 * Adds a failure only if the work added none itself: three failed tests stay three, while a failed
 * build becomes one.
 */
function step(name: string, work: () => boolean): boolean {
  console.log(`\n${name}`);
  const failedBefore = total.failed;
  const wentWell = work();
  if (!wentWell && total.failed === failedBefore) total.failed += 1;
  return wentWell;
}

/**
 * The process id in the report's name keeps runs side by side from overwriting each other's
 * results.
 */
function runTests(...projects: string[]): boolean {
  const report = cacheFile(`tests-${process.pid}.json`);
  const wentWell = run(
    tools.vitest,
    "run",
    ...projects.map((project) => `--project=${project}`),
    "--reporter=default",
    "--reporter=json",
    `--outputFile.json=${report}`,
  );
  // Without a report there is nothing to count, so the answer alone makes the step a failure.
  if (!existsSync(report)) return false;
  const results: JsonTestResults = JSON.parse(readFileSync(report, "utf8"));
  rmSync(report);
  total.passed += results.numPassedTests;
  total.failed += results.numFailedTests;
  for (const { name, assertionResults } of results.testResults) {
    for (const { status, fullName } of assertionResults)
      if (status === "failed") failures.push(`${name}: ${fullName}`);
  }
  // Vitest can also fail with no failed test, as on an unhandled error, so its own answer is
  // passed on.
  return wentWell;
}

step("Checks", () => run("--import", "tsx", "scripts/check.ts"));
const isBuilt = step("Build", build);
step("Unit tests", () => runTests("host", "pages"));
// The journeys are left out after a failed build, which the total already counts.
if (isBuilt) step("Journeys", () => runTests("app"));

if (failures.length > 0) console.log(`\nFailed:\n${failures.join("\n")}`);
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed === 0 ? 0 : 1;
