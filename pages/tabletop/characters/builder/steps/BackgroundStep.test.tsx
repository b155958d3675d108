/*
 * Shows the step with a background of just two abilities and checks what a press on the uneven
 * spread writes to the build.
 */
import { expect, test } from "vitest";
import { showStep } from "../../../../../tests/pages/builderStep";
import { settle } from "../../../../../tests/pages/host";
import { field } from "../../../../../tests/pages/person";
import { aBackground, builderData } from "../../../../../tests/rulesReference";
import { BackgroundStep } from "./BackgroundStep";

// The build starts without a spread of its own, so the bonus can only come from the press,
// although that chip is already the shown one.
test("where a background raises two abilities, a press on the spread that is shown places it", async () => {
  const data = builderData({ backgrounds: [aBackground({ abilities: ["str", "dex"] })] });
  const { build } = showStep(
    (props) => <BackgroundStep {...props} />,
    { backgroundId: "acolyte" },
    data,
  );
  await settle(() => field("+2 and +1").click());
  expect(build()?.bonus).toEqual({ str: 2, dex: 1 });
});
