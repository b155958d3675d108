import { useEffect, useState } from "react";
import type { Sticker } from "../../../bridge/records/Sticker";
import { STICKER_PHOTO_MAX } from "../../../bridge/uploads";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { UNREADABLE_PHOTO } from "../../foundation/photos/readPhoto";

/** The list and what was done to it since are kept apart: their answers may come in any order. */
export function useMyStickers() {
  const [listed, setListed] = useState<Sticker[]>();
  const [made, setMade] = useState<Sticker[]>([]);
  const [removed, setRemoved] = useState<string[]>([]);
  const [problem, setProblem] = useState<string | null>(null);
  const [isMaking, run] = useBusy();

  useEffect(
    () =>
      whileWanted(answerOf(nimbro.stickers.list()), (answer) => {
        if (answer?.ok) setListed(answer.data);
        else if (answer) setProblem(answer.message);
      }),
    [],
  );

  const make = (photo: File) =>
    run(async () => {
      setProblem(null);
      // No more than it takes for the host to refuse a file that is too large.
      const bytes = await photo
        .slice(0, STICKER_PHOTO_MAX + 1)
        .arrayBuffer()
        .catch(() => null);
      if (!bytes) return setProblem(UNREADABLE_PHOTO);
      const answer = await answerOf(nimbro.stickers.make(bytes), setProblem);
      if (answer?.ok) setMade((old) => [answer.data, ...old]);
    });

  /** One that the server keeps is back at the next visit. */
  function remove(id: string): void {
    setRemoved((old) => [...old, id]);
    void answerOf(nimbro.stickers.remove(id), setProblem);
  }

  const older = listed?.filter(({ id }) => !made.some((sticker) => sticker.id === id)) ?? [];
  return {
    /** The newest first. */
    stickers: [...made, ...older].filter(({ id }) => !removed.includes(id)),
    isListed: listed !== undefined,
    problem,
    isMaking,
    make,
    remove,
  };
}
