// What the builder asks of a campaign. Without an answer, it does without.
import { useEffect, useState } from "react";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { loadHomebrew, loadHub } from "../../basics/campaignExtras";
import { levelWithin } from "../../rules/numbers";

export function useHomebrew(campaignId: string): readonly HomebrewEntry[] {
  const [entries, setEntries] = useState<readonly HomebrewEntry[]>([]);
  useEffect(
    () =>
      whileWanted(answerOf(loadHomebrew(campaignId)), (answer) => {
        if (answer?.ok) setEntries(answer.data);
      }),
    [campaignId],
  );
  return entries;
}

export function usePartyLevel(campaignId: string): number {
  const [level, setLevel] = useState(1);
  useEffect(
    () =>
      whileWanted(answerOf(loadHub(campaignId)), (answer) => {
        if (answer?.ok) setLevel(levelWithin(Math.floor(answer.data.progress.level)));
      }),
    [campaignId],
  );
  return level;
}
