import { useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  IncomingWebhook,
  Webhook,
} from "../../../../bridge/records/constellations/Integrations";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { showToast } from "../../../foundation/toast";
import { useConstellation, useHere } from "../../basics/here";
import { integrations } from "../basics/integrations";
import { loadIntegrations } from "../basics/lists";
import { showOnce } from "../basics/secrets";
import { Confirm, type Question } from "../sheets/Confirm";
import styles from "./HookItem.module.css";
import { lineOf, SHOWN_ONCE, WORDS } from "./words";

interface Props {
  hook: Webhook;
  /** When it was told. */
  now: number;
}

const nebulaName = (nebulas: readonly Nebula[], { nebulaId }: IncomingWebhook) =>
  `#${nebulas.find(({ id }) => id === nebulaId)?.name ?? "nebula"}`;

/** A webhook, how it goes, and what can be done with it. */
export function HookItem({ hook, now }: Props) {
  useTimeZone();
  const { constellationId } = useHere();
  const nebulas = useConstellation((detail) => detail.nebulas);
  const [question, ask] = useState<Question | null>(null);
  const { once, busy: isTesting } = useOnce();
  const [isChanging, runChange] = useBusy();
  const { id, kind, name } = hook;
  const words = WORDS[kind];
  const [line, state, tone] = lineOf(hook, now);
  const title = hook.kind === "incoming" ? `${name} → ${nebulaName(nebulas, hook)}` : hook.url;

  async function test(): Promise<void> {
    const answer = await answerOf(integrations.testHook(constellationId, id), showToast);
    if (answer?.ok && !answer.data.ok)
      showToast(`Your server answered ${answer.data.status || "nothing"} to the test.`);
    if (answer) await loadIntegrations(constellationId);
  }

  /** No next question opens until the list shows what came of this, even when its sheet was closed. */
  function change<Data>(call: Promise<ApiResult<Data>>, show?: (data: Data) => void) {
    const answered = answerOf(call);
    const listed = answered.then(async (answer) => {
      if (answer?.ok) {
        show?.(answer.data);
        await loadIntegrations(constellationId);
      }
      return answer;
    });
    void runChange(() => listed);
    // What it shows takes the place of its sheet at once.
    return show ? answered : listed;
  }

  const turnOn: Question = {
    title: `Turn ${name} back on?`,
    text: "Nimbro starts sending events to it again.",
    action: "Turn on",
    needsPassword: true,
    task: (password) =>
      change(integrations.changeHook(constellationId, id, { enabled: true }, password)),
  };
  const reset: Question = {
    title: `${words.renew.title} ${name}?`,
    text: words.renew.text,
    action: words.renew.action,
    needsPassword: true,
    task: (password) =>
      change(integrations.resetHook(constellationId, id, password), ({ url, secret }) =>
        showOnce(constellationId, {
          title: words.renew.done,
          what: SHOWN_ONCE,
          secret: url ?? secret ?? "",
        }),
      ),
  };
  const drop: Question = {
    title: `Delete ${name}?`,
    text: words.remove,
    action: "Delete",
    danger: true,
    task: () => change(integrations.deleteHook(constellationId, id)),
  };
  const opens = (next: Question) => ({
    small: true,
    "aria-describedby": id,
    disabled: isChanging,
    onClick: () => ask(next),
    children: next.action,
  });

  return (
    <article className={styles.hook}>
      <p className={styles.kind}>{words.kind}</p>
      <h3 id={id}>
        <EmojiText text={title} />
      </h3>
      <p>
        <EmojiText text={line} />
        <span data-tone={tone}>{state}</span>
      </p>
      <div className={styles.actions}>
        {kind === "outgoing" &&
          (hook.disabled ? (
            <Button look="quiet" {...opens(turnOn)} />
          ) : (
            <Button small look="quiet" aria-describedby={id} {...once(test)} aria-busy={isTesting}>
              Send a test
            </Button>
          ))}
        <Button look="quiet" {...opens(reset)} />
        <Button look="wary" {...opens(drop)} />
      </div>
      {question && <Confirm {...question} onClose={() => ask(null)} />}
    </article>
  );
}
