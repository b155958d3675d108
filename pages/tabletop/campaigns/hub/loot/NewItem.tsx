import type { SubmitEvent } from "react";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { useCf } from "../../../basics/cf";
import { pieceId } from "../../../basics/ids";
import { LineBox } from "../../../table/LineBox";
import { useHubCopy } from "../hubCopy";
import styles from "./LootItems.module.css";

const NAME_MAX = 80;

/** Its field is free for the next one at once. A name that was refused comes back to it. */
export function NewItem() {
  const { addToLoot } = useHubCopy();
  const campaignId = useCf(({ ctl }) => ctl.campaignId);
  const draft = useDraft({ typed: "", sent: "" }, `loot ${campaignId}`);
  const { fields, change, isSending } = draft;
  const [, run] = useBusy();
  const shown = fields.typed || (isSending ? "" : fields.sent);
  const name = shown.trim();

  function add(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) return;
    void run(() => {
      change({ typed: "", sent: name });
      return draft.whileSending(addToLoot({ id: pieceId("l"), name, qty: 1, notes: "" }));
    });
  }
  return (
    <form className={styles.add} onSubmit={add}>
      <LineBox
        label="New item"
        placeholder="Add an item (Potion of healing)"
        maxLength={NAME_MAX}
        data-written={name !== ""}
        value={shown}
        onChange={(typed) => change(isSending ? { typed } : { typed, sent: "" })}
      />
      <Button type="submit" look="quiet" small disabled={isSending || !name} aria-busy={isSending}>
        Add
      </Button>
    </form>
  );
}
