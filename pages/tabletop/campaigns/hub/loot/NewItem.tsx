import type { SubmitEvent } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { useCf } from "../../../basics/cf";
import { pieceId } from "../../../basics/ids";
import { useForm } from "../../../basics/useForm";
import { LineBox } from "../../../table/LineBox";
import { useHubCopy } from "../hubCopy";
import styles from "./LootItems.module.css";

const NAME_MAX = 80;

/** Its field is free for the next one at once. A name that was refused comes back to it. */
export function NewItem() {
  const { addToLoot } = useHubCopy();
  const campaignId = useCf(({ ctl }) => ctl.campaignId);
  const form = useForm({ typed: "" }, `loot ${campaignId}`);
  const { fields, change } = form;
  const [busy, run] = useBusy();
  const name = fields.typed.trim();

  function add(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) return;
    void run(async () => {
      const adding = form.send(addToLoot({ id: pieceId("l"), name, qty: 1, notes: "" }));
      form.forget(fields);
      if (!(await adding)) change((newest) => ({ typed: newest.typed || name }));
    });
  }
  return (
    <form className={styles.add} onSubmit={add}>
      <LineBox
        label="New item"
        placeholder="Add an item (Potion of healing)"
        maxLength={NAME_MAX}
        data-written={name !== ""}
        value={fields.typed}
        onChange={(typed) => change({ typed })}
      />
      <Button type="submit" look="quiet" small disabled={busy || !name} aria-busy={busy}>
        Add
      </Button>
    </form>
  );
}
