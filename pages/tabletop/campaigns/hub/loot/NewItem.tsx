import { type SubmitEvent, useState } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { pieceId } from "../../../basics/ids";
import { LineBox } from "../../../table/LineBox";
import { useHubCopy } from "../hubCopy";
import styles from "./LootItems.module.css";

const NAME_MAX = 80;

/** Its field is free for the next one at once. A name that was refused comes back to it. */
export function NewItem() {
  const { addToLoot } = useHubCopy();
  const [typed, type] = useState("");
  const [busy, run] = useBusy();
  const name = typed.trim();

  function add(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) return;
    void run(async () => {
      type("");
      const isTaken = await addToLoot({ id: pieceId("l"), name, qty: 1, notes: "" });
      if (!isTaken) type((next) => next || name);
    });
  }
  return (
    <form className={styles.add} onSubmit={add}>
      <LineBox
        label="New item"
        placeholder="Add an item (Potion of healing)"
        maxLength={NAME_MAX}
        data-written={name !== ""}
        value={typed}
        onChange={type}
      />
      <Button type="submit" look="quiet" small disabled={busy || !name} aria-busy={busy}>
        Add
      </Button>
    </form>
  );
}
