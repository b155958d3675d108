import { useState } from "react";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { api } from "../../basics/client";
import { inviteCodeFrom } from "../../basics/ways/inviteCodes";

const PAUSE_MS = 250;

/** The link or code that somebody types or pastes, and where it leads. */
export function useInvite() {
  const [text, setText] = useState("");
  const code = inviteCodeFrom(text);
  const { asked, answer, answerTo, problem } = useAnswerTo(code, api.linkPreview, PAUSE_MS);
  const unfit = text.trim() && !code ? "That doesn't look like a Nimbro invite." : null;
  return {
    text,
    setText,
    code,
    /** Null until it is known of this very code. */
    preview: code && answerTo === code ? (answer?.constellation ?? null) : null,
    problem: code && asked === code ? problem : unfit,
  };
}
