import { useState } from "react";
import type { Webhook } from "../../../../bridge/records/constellations/Integrations";
import { Button } from "../../../foundation/controls/Button";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { keysAndHooks } from "../basics/lists";
import { HookDialog } from "./HookDialog";
import { HookItem } from "./HookItem";
import styles from "./WebhooksSection.module.css";

const TITLE = "Webhooks";

/** How outside servers write here, and are told of what happens. */
export function WebhooksSection() {
  const lists = usePageCopy(keysAndHooks);
  const [making, make] = useState<Webhook["kind"] | null>(null);
  return (
    <Section
      title={TITLE}
      action={
        <div className={styles.ways}>
          <Button small look="quiet" onClick={() => make("incoming")}>
            + Incoming
          </Button>
          <Button small look="quiet" onClick={() => make("outgoing")}>
            + Outgoing
          </Button>
        </div>
      }
    >
      <div tabIndex={-1} className={styles.all}>
        {lists?.hooks.length === 0 && <Empty>No webhooks yet.</Empty>}
        {lists && lists.hooks.length > 0 && (
          <CardList aria-label={TITLE}>
            {lists.hooks.map((hook) => (
              <li key={hook.id}>
                <HookItem hook={hook} now={lists.loadedAt} />
              </li>
            ))}
          </CardList>
        )}
      </div>
      {making && <HookDialog kind={making} onClose={() => make(null)} />}
    </Section>
  );
}
