// A step of the character builder by itself, with somebody's choices so far.
import { render } from "@testing-library/react";
import { type ReactNode, useEffect, useState } from "react";
import {
  type BuildState,
  newBuild,
  type StepProps,
} from "../../pages/tabletop/characters/builder/buildState";
import { type WorkedStepProps, workOut } from "../../pages/tabletop/characters/builder/workOut";
import type { SrdBuilderData } from "../../pages/tabletop/rules/reference";
import { builderData } from "../rulesReference";
import { settle } from "./host";

interface Props {
  draw: (step: WorkedStepProps) => ReactNode;
  choices: Partial<BuildState>;
  data: SrdBuilderData;
  onDraw: (step: WorkedStepProps) => void;
}

function Step({ draw, choices, data, onDraw }: Props) {
  const [build, setBuild] = useState<BuildState>({ ...newBuild(1), ...choices });
  const set: StepProps["set"] = (change) =>
    setBuild((now) => ({ ...now, ...(typeof change === "function" ? change(now) : change) }));
  const step = { data, build, set, worked: workOut(data, build, []) };
  useEffect(() => onDraw(step));
  return draw(step);
}

/** `set` is as another step would call it. */
export function showStep(
  draw: Props["draw"],
  choices: Partial<BuildState> = {},
  data = builderData(),
) {
  let newest: WorkedStepProps | undefined;
  const keep = (step: WorkedStepProps) => {
    newest = step;
  };
  render(<Step draw={draw} choices={choices} data={data} onDraw={keep} />);
  return {
    build: () => newest?.build,
    set: (changes: Partial<BuildState>) => settle(() => newest?.set(changes)),
  };
}
