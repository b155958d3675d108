import { useEffect, useEffectEvent, useState } from "react";
import type { WatchPreview } from "../../../../bridge/records/Watch";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { watchLinkFrom } from "../links";

const ASK_AFTER_MS = 350;

interface Answer {
  key: string;
  preview?: WatchPreview;
  problem?: string;
}

/** What lies behind a pasted link, if it leads to a video. */
export function useLinkPreview(text: string) {
  const [answer, setAnswer] = useState<Answer | null>(null);
  const link = watchLinkFrom(text);
  const key = link && `${link.site}:${link.videoId}`;

  const askFor = useEffectEvent((wanted: string) => {
    const asking = answerOf(nimbro.watch.preview(text));
    return whileWanted(asking, (result) => {
      if (result?.ok) setAnswer({ key: wanted, preview: result.data });
      else if (result) setAnswer({ key: wanted, problem: result.message });
    });
  });

  useEffect(() => {
    if (!key) return;
    let forget = () => {};
    const timer = setTimeout(() => {
      forget = askFor(key);
    }, ASK_AFTER_MS);
    return () => {
      clearTimeout(timer);
      forget();
    };
  }, [key]);

  const { preview, problem }: Partial<Answer> = (answer?.key === key && answer) || {};
  return { link, preview, problem, isLooking: !preview && !problem };
}
