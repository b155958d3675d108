/*
 * Draws the buttons that a bot has put under its message and sends each press through
 * integrations.clickButton. One useBusy covers the whole row, so while a press is under way all
 * the buttons are disabled and only the pressed one is marked busy. A delivered press puts a mark
 * on its button for a short while, and the bot's reply, if there is one, stands below for longer.
 */
import { useState } from "react";
import type { BotButton } from "../../../../bridge/records/MessageCards";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { showToast } from "../../../foundation/toast";
import { integrations } from "../basics/integrations";
import styles from "./BotButtons.module.css";

const SENT_MS = 1500;
const REPLY_MS = 4000;

/**
 * A style that isn't listed here is drawn as "quiet".
 */
const LOOKS = new Map<string, "glow" | "wary">([
  ["primary", "glow"],
  ["danger", "wary"],
]);

interface Props {
  constellationId: string;
  messageId: string;
  buttons: readonly BotButton[];
}

/** Goes after its time, unless another has taken its place. The same again gets no more time. */
function usePassing(ms: number) {
  const [shown, setShown] = useState<string | null>(null);
  function show(next: string): void {
    setShown(next);
    // The timer isn't cleared, so it looks at what is shown when it fires. With 1500 ms, "a" shown
    // at 0 and "b" at 1000: the timer of "a" finds "b" at 1500 and leaves it until 2500.
    setTimeout(() => setShown((now) => (now === next ? null : now)), ms);
  }
  return [shown, show] as const;
}

/** What a bot offers to press under its message. It may be pressed any number of times. */
export function BotButtons({ constellationId, messageId, buttons }: Props) {
  const [busy, run] = useBusy();
  const [pressed, setPressed] = useState<string | null>(null);
  const [sent, showSent] = usePassing(SENT_MS);
  const [reply, showReply] = usePassing(REPLY_MS);

  async function press(id: string): Promise<void> {
    setPressed(id);
    const call = integrations.clickButton(constellationId, messageId, id);
    const answer = await answerOf(call, showToast);
    // The answer may be missing as well as not ok. In both cases nothing is marked as sent.
    if (!answer?.ok) return;
    const { delivered, message } = answer.data;
    // The call can succeed without the bot having been reached, so this case has words of its own
    // and shows neither mark nor reply.
    if (!delivered) {
      showToast("The bot didn't answer. Try again in a moment.");
      return;
    }
    showSent(id);
    if (message) showReply(message);
  }

  return (
    <div className={styles.bot}>
      <fieldset className={styles.buttons} aria-label="Bot buttons">
        {buttons.map(({ id, label, style }) => (
          <Button
            key={id}
            small
            look={LOOKS.get(style) ?? "quiet"}
            disabled={busy}
            aria-busy={busy && id === pressed}
            onClick={() => run(() => press(id))}
          >
            <span className={styles.label} data-sent={id === sent || undefined}>
              <EmojiText text={label} />
            </span>
            {id === sent && <span className={styles.sent}>Sent ✓</span>}
          </Button>
        ))}
      </fieldset>
      <p role="status" className={styles.reply}>
        {reply && <EmojiText text={reply} />}
      </p>
    </div>
  );
}
