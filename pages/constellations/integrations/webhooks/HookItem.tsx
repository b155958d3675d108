import type {
  IncomingWebhook,
  Webhook,
} from "../../../../bridge/records/constellations/Integrations";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { answerOf } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { showToast } from "../../../foundation/toast";
import { useConstellation, useHere } from "../../basics/here";
import { change, reveal } from "../basics/changes";
import { integrations } from "../basics/integrations";
import { loadIntegrations } from "../basics/lists";
import { SHOWN_ONCE } from "../basics/secrets";
import { Confirm, type Question } from "../sheets/Confirm";
import { useSheets } from "../sheets/useSheets";
import styles from "./HookItem.module.css";
import { lineOf, WORDS } from "./words";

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
  const { once, busy: isTesting } = useOnce();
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

  const questions = {
    turnOn: {
      title: `Turn ${name} back on?`,
      text: "Nimbro starts sending events to it again.",
      action: "Turn on",
      needsPassword: true,
      task: (password) =>
        change(
          constellationId,
          integrations.changeHook(constellationId, id, { enabled: true }, password),
        ),
    },
    renew: {
      title: `${words.renew.title} ${name}?`,
      text: words.renew.text,
      action: words.renew.action,
      needsPassword: true,
      task: (password) =>
        reveal(
          constellationId,
          integrations.resetHook(constellationId, id, password),
          ({ url, secret }) => ({
            title: words.renew.done,
            what: SHOWN_ONCE,
            secret: url ?? secret ?? "",
          }),
        ),
    },
    remove: {
      title: `Delete ${name}?`,
      text: words.remove,
      action: "Delete",
      danger: true,
      task: () => change(constellationId, integrations.deleteHook(constellationId, id)),
    },
  } satisfies Record<string, Question>;
  const { open, opener, during, close } = useSheets<keyof typeof questions>();
  const question: Question | null = open && questions[open];
  const opens = (next: keyof typeof questions) => ({
    ...{ small: true, "aria-describedby": id, children: questions[next].action },
    ...opener(next),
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
            <Button look="quiet" {...opens("turnOn")} />
          ) : (
            <Button small look="quiet" aria-describedby={id} {...once(test)} aria-busy={isTesting}>
              Send a test
            </Button>
          ))}
        <Button look="quiet" {...opens("renew")} />
        <Button look="wary" {...opens("remove")} />
      </div>
      {question && (
        <Confirm
          {...question}
          task={(password) => during(question.task(password))}
          onClose={close}
        />
      )}
    </article>
  );
}
