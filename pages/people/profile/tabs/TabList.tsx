import type { ReactNode } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useShowAfterDelay } from "../../../foundation/scenes/Skeletons";
import styles from "./TabList.module.css";

interface Props<Data, Item> {
  /** Null while it is on its way. */
  answer: ApiResult<Data> | null;
  itemsOf: (data: Data) => readonly Item[];
  /** What stands in place of an empty list. */
  none: string;
  /** Under the list: who sees what of this. */
  note?: string;
  children: (item: Item, index: number) => ReactNode;
}

/** What a tab of the profile card lists, if the person shows it. */
export function TabList<Data extends { shown: boolean }, Item>(props: Props<Data, Item>) {
  const { answer, itemsOf, none, note, children } = props;
  if (!answer) return <Loading />;
  if (!answer.ok) {
    return (
      <p role="alert" className={styles.line}>
        <EmojiText text={answer.message} />
      </p>
    );
  }
  const items = itemsOf(answer.data);
  if (!answer.data.shown || items.length === 0) {
    return (
      <p className={styles.line}>{answer.data.shown ? none : "They keep this to themselves."}</p>
    );
  }
  return (
    <>
      <ul className={styles.list}>{items.map(children)}</ul>
      {note && <p className={styles.note}>{note}</p>}
    </>
  );
}

function Loading() {
  return useShowAfterDelay() && <p className={styles.line}>Loading…</p>;
}
