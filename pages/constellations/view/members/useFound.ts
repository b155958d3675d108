import { useRef, useState } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { createHearing } from "../../../foundation/answers/lateAnswers";
import { useAnswerTo, withPage } from "../../../foundation/answers/useAnswerTo";
import { useBusy } from "../../../foundation/answers/useBusy";
import { api } from "../../basics/client";
import { useHere } from "../../basics/here";

const PAUSE_MS = 250;

interface Page {
  members: Member[];
  next: string | null;
}

type Step = (page: Page) => Page;

/** What has become of a member; null for one who has gone. */
export type MemberNews = Partial<Member> | null;

const withNews =
  (userId: string, news: MemberNews): Step =>
  (page) => ({
    ...page,
    members: page.members.flatMap((member) => {
      if (member.user.id !== userId) return member;
      return news ? { ...member, ...news } : [];
    }),
  });

const joined = (list: Page, { members, next }: Page): Page => ({
  members: withPage(list.members, members, ({ user }) => user.id),
  next,
});

/** Members whom the server looks up, page by page: by their name, or everybody. */
export function useFound() {
  const { constellationId } = useHere();
  /** Empty for everybody; null while nobody is looked for. */
  const [typed, setTyped] = useState<string | null>(null);
  const field = useRef<HTMLInputElement>(null);
  const [{ note, during }] = useState(() => createHearing<Step>());
  const [isLoading, run] = useBusy();

  async function load(words: string, after?: string | null) {
    const [answer, news] = await during(api.members(constellationId, words, after));
    if (!answer.ok) return answer;
    return { ...answer, data: news.reduce((page, step) => step(page), answer.data) };
  }

  const words = typed?.trim() ?? null;
  const { answer, answerTo, problem, isAsking, addPage, change } = useAnswerTo(
    words,
    (asked) => load(asked),
    words ? PAUSE_MS : 0,
  );

  return {
    field,
    typed,
    /** Without words it ends, also for everybody. */
    search: (text: string) => setTyped(text.trim() ? text : null),
    browse(): void {
      setTyped("");
      field.current?.focus();
    },

    /** Null until there is an answer. */
    list: answer?.members ?? null,
    next: answer?.next ?? null,
    answerTo,
    problem,
    isAsking,
    isLoading,
    more: () => void run(() => addPage(load(answerTo ?? "", answer?.next), joined)),

    /** The list is not loaded again for what I do to somebody: it takes that in. */
    hear(userId: string, news: MemberNews): void {
      const step = withNews(userId, news);
      note(step);
      change(step);
    },
  };
}

export type Found = ReturnType<typeof useFound>;
