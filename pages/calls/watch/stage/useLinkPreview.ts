import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { nimbro } from "../../../foundation/bridge";
import { watchLinkFrom } from "../links";

const ASK_AFTER_MS = 350;

/** What lies behind a pasted link, if it leads to a video. */
export function useLinkPreview(text: string) {
  const link = watchLinkFrom(text);
  const key = link && `${link.site}:${link.videoId}`;
  const ask = () => nimbro.watch.preview(text);
  const { asked, answer, answerTo, isAsking, problem } = useAnswerTo(key, ask, ASK_AFTER_MS);
  return {
    link,
    preview: answerTo === key ? answer : null,
    problem: asked === key ? problem : null,
    isLooking: isAsking,
  };
}
