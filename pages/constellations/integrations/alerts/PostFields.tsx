import type { AlertPost } from "../../../../bridge/records/constellations/LiveAlerts";
import { Field } from "../../../foundation/controls/Field";
import { useNebulasOf } from "../sheets/choices";
import { NebulaSelect } from "../sheets/NebulaSelect";
import styles from "../sheets/pair.module.css";
import { PingSelect } from "./PingSelect";
import { LIVE_ALERT_MESSAGE_MAX } from "./templates";

/** What a sheet starts with: as it is set, or the first nebula to write in. */
export function useFirstPost(kept: AlertPost | null): AlertPost {
  const [first] = useNebulasOf("text");
  return {
    nebulaId: kept?.nebulaId ?? first?.id ?? null,
    ping: kept?.ping ?? null,
    message: kept?.message ?? "",
  };
}

interface Props {
  post: AlertPost;
  onChange: (changes: Partial<AlertPost>) => void;
  canEveryone: boolean;
  /** What an alert says without words of its own. */
  usual: string;
}

/** Where an alert goes, whom it calls and what it says. */
export function PostFields({ post, onChange, canEveryone, usual }: Props) {
  return (
    <>
      <div className={styles.pair}>
        <NebulaSelect
          label="Post in"
          value={post.nebulaId}
          onChange={(nebulaId) => onChange({ nebulaId })}
        />
        <PingSelect
          value={post.ping}
          onChange={(ping) => onChange({ ping })}
          canEveryone={canEveryone}
        />
      </div>
      <Field
        label="Message"
        placeholder={usual}
        maxLength={LIVE_ALERT_MESSAGE_MAX}
        value={post.message}
        onChange={(message) => onChange({ message })}
      />
    </>
  );
}
