import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { useDraft, withoutSent } from "../../foundation/answers/drafts";
import { isEqual } from "../../foundation/answers/reuse";
import { sentWork } from "./sentWork";

/** Under the names that `useDraft` keeps them by. */
const forms = sentWork<object>("form", (older, newer) => ({ ...older, ...newer }));

/**
 * A `useDraft` with a name, whose words are sent when their writer says so:
 *
 *     if (await form.send(save(form.fields))) form.forget(form.fields);
 */
export function useForm<Fields extends object>(loaded: Fields, name: string) {
  const draft = useDraft(loaded, name);
  const { fields } = draft;
  /** As it went out last: refused, it counts no more. */
  const [sent, setSent] = useState<Fields | null>(null);
  const newest = useRef(fields);
  useLayoutEffect(() => {
    newest.current = fields;
  });
  // What has been typed here since is newer.
  const takeBack = useEffectEvent((refused: object) =>
    draft.change({ ...refused, ...withoutSent(fields, loaded) }),
  );
  useEffect(() => forms.follow(name, (refused) => takeBack(refused)), [name]);

  /** For several forms that go out one after another. Its end is told whether the server has taken it. */
  function begin(): (isTaken: boolean) => void {
    const end = forms.send(name, withoutSent(fields, loaded));
    setSent(fields);
    return (isTaken) => {
      if (!isTaken) setSent(null);
      end(isTaken);
    };
  }

  return {
    fields,
    /** There is something that would be lost. */
    isWritten: !isEqual(fields, sent ?? loaded),

    /** With a function, made of the newest fields: for what comes late. */
    change(change: Partial<Fields> | ((newest: Fields) => Partial<Fields>)): void {
      const changes = typeof change === "function" ? change(newest.current) : change;
      newest.current = { ...newest.current, ...changes };
      draft.change(changes);
    },

    forget(gone: Partial<Fields>): void {
      setSent(null);
      draft.forget(gone);
    },

    begin,

    /** Gives back the answer, which tells whether the server has taken it. */
    async send<Answer>(call: Promise<Answer>): Promise<Answer> {
      const end = begin();
      const answer = await call;
      end(Boolean(answer));
      return answer;
    },
  };
}

export type Form<Fields extends object> = ReturnType<typeof useForm<Fields>>;
