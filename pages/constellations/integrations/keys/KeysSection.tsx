import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { useHere } from "../../basics/here";
import { reveal } from "../basics/changes";
import { integrations } from "../basics/integrations";
import { keysAndHooks } from "../basics/lists";
import { SHOWN_ONCE } from "../basics/secrets";
import { KeyDialog } from "./KeyDialog";
import { KeyItem } from "./KeyItem";

const TITLE = "Bots & API keys";

/** The bots that outside servers bring, and what they may do. */
export function KeysSection() {
  const { constellationId } = useHere();
  // The webhooks come in the same answer. Their section, which stands below, keeps it current for both.
  const loaded = keysAndHooks.useKept(constellationId).data;
  const [isMaking, setMaking] = useState(false);

  return (
    <Section
      title={TITLE}
      action={
        <Button small look="quiet" onClick={() => setMaking(true)}>
          + New API key
        </Button>
      }
    >
      {loaded?.keys.length === 0 && (
        <Empty>No keys yet. Make one for your game server's whitelist script or a bot.</Empty>
      )}
      {loaded && loaded.keys.length > 0 && (
        <CardList aria-label={TITLE} tabIndex={-1}>
          {loaded.keys.map((key) => (
            <li key={key.id}>
              <KeyItem apiKey={key} now={loaded.loadedAt} />
            </li>
          ))}
        </CardList>
      )}
      {isMaking && (
        <KeyDialog
          onSend={(fields, password, lifetime) =>
            reveal(
              constellationId,
              integrations.makeKey(constellationId, { ...fields, lifetime }, password),
              ({ secret }) => ({
                title: "Copy your key now",
                what: `${SHOWN_ONCE} Paste it into your server’s config (for the Nimbro Whitelist script: Config.ApiKey). Lost it? Reset the key.`,
                secret,
              }),
            )
          }
          onClose={() => setMaking(false)}
        />
      )}
    </Section>
  );
}
