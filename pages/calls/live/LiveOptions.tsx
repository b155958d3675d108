/*
 * Draws the title field and the notify checkbox, with a line below that tells what the present
 * choice means. It holds no state, so both ways of going live can show it while `GoLiveDialog`
 * keeps the values.
 */
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Field } from "../../foundation/controls/Field";
import styles from "./LiveOptions.module.css";

const TITLE_MAX = 60;

interface Props {
  title: string;
  onTitle: (title: string) => void;
  notify: boolean;
  onNotify: (notify: boolean) => void;
}

/**
 * `data-written` goes by the trimmed title, just as `start` does: two spaces count as nothing
 * written.
 */
export const LiveOptions = ({ title, onTitle, notify, onNotify }: Props) => (
  <div className={styles.options}>
    <Field
      label="What are you sharing? (optional)"
      placeholder="Building a castle in Minecraft"
      maxLength={TITLE_MAX}
      data-autofocus
      data-written={title.trim() !== ""}
      value={title}
      onChange={onTitle}
    />
    <Checkbox checked={notify} onChange={onNotify}>
      <span className={styles.words}>
        Notify my friends
        <small>
          {notify
            ? "Friends get a notification that you went live."
            : "No notification. Friends can still see you under Who’s live and drop in."}
        </small>
      </span>
    </Checkbox>
  </div>
);
