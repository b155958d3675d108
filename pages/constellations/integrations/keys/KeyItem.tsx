import type { ApiKey } from "../../../../bridge/records/constellations/Integrations";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { useConstellation, useHere } from "../../basics/here";
import { change, reveal } from "../basics/changes";
import { integrations } from "../basics/integrations";
import { SHOWN_ONCE } from "../basics/secrets";
import { apiKeyShown } from "../basics/words";
import { Confirm } from "../sheets/Confirm";
import { useSheets } from "../sheets/useSheets";
import { BotGlyph } from "./BotGlyph";
import { KeyDialog } from "./KeyDialog";
import styles from "./KeyItem.module.css";
import { abilityTexts, pastText, roleText } from "./words";

interface Props {
  apiKey: ApiKey;
  /** When that was told. */
  now: number;
}

export function KeyItem({ apiKey, now }: Props) {
  const { constellationId } = useHere();
  const detail = useConstellation((each) => each);
  const { open, opener, during, close } = useSheets<"edit" | "reset" | "delete">();
  useTimeZone();
  const { id, name, prefix } = apiKey;

  return (
    <article className={styles.key}>
      <BotGlyph />
      <header>
        <h3>
          <EmojiText text={name} />
        </h3>
        <Tag tone="neutral">BOT</Tag>
        <span>
          <EmojiText text={roleText(apiKey, detail)} />
        </span>
      </header>
      <div className={styles.actions}>
        <Button small look="quiet" aria-label={`Edit ${name}`} {...opener("edit")}>
          Edit
        </Button>
        <Button small look="quiet" aria-label={`Reset key of ${name}`} {...opener("reset")}>
          Reset key
        </Button>
        <Button small look="wary" aria-label={`Delete ${name}`} {...opener("delete")}>
          Delete
        </Button>
      </div>
      <p>
        <code>{apiKeyShown(prefix)}</code> · <EmojiText text={pastText(apiKey, now)} />
      </p>
      <ul>
        {abilityTexts(apiKey, detail).map((text) => (
          <li key={text}>
            <EmojiText text={text} />
          </li>
        ))}
      </ul>

      {open === "edit" && (
        <KeyDialog
          editing={apiKey}
          onSend={(fields, password) =>
            during(
              change(
                constellationId,
                integrations.changeKey(constellationId, id, fields, password),
              ),
            )
          }
          onClose={close}
        />
      )}
      {open === "reset" && (
        <Confirm
          title={`Reset the key for ${name}?`}
          text="The old key stops working straight away. You’ll get a new one to paste into your server."
          action="Reset key"
          needsPassword
          task={(password) =>
            during(
              reveal(
                constellationId,
                integrations.resetKey(constellationId, id, password),
                ({ secret }) => ({
                  title: "Copy your new key now",
                  what: SHOWN_ONCE,
                  secret,
                }),
              ),
            )
          }
          onClose={close}
        />
      )}
      {open === "delete" && (
        <Confirm
          title={`Delete ${name}?`}
          text="The key stops working and its bot leaves the constellation. Its messages stay."
          action="Delete"
          danger
          task={() => during(change(constellationId, integrations.deleteKey(constellationId, id)))}
          onClose={close}
        />
      )}
    </article>
  );
}
