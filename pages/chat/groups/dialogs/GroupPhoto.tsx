/*
 * The row of a group's settings that shows its photo and lets a member set, change or remove it.
 * Both requests go through one change helper and share one busy state. Whether the group has a
 * photoVersion decides the wording and whether there is a Remove button.
 */
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { useBusy } from "../../../foundation/answers/useBusy";
import { GroupAvatar } from "../../../foundation/avatars/GroupAvatar";
import { Button } from "../../../foundation/controls/Button";
import { PhotoPicker } from "../../../foundation/photos/PhotoPicker";
import type { useProblem } from "../../../foundation/useProblem";
import type { GroupChanges } from "../GroupChanges";
import styles from "./GroupPhoto.module.css";

/**
 * Two ways to report: tell for a picture the picker could not use, attempt for a request that
 * failed.
 */
interface Props extends Pick<ReturnType<typeof useProblem>, "tell" | "attempt"> {
  me: User;
  group: Conversation;
  changes: Pick<GroupChanges, "setPhoto" | "removePhoto">;
}

export function GroupPhoto({ me, group, changes, tell, attempt }: Props) {
  const [busy, run] = useBusy();
  // Shared by both buttons, so a removal can't be started from here while an upload is under way,
  // or the other way round.
  const resting = { small: true, look: "quiet", disabled: busy } as const;
  // Takes a function, not a promise, so the request starts inside run and not before it.
  const change = (request: () => Promise<string | null>) => run(() => attempt(request()));

  return (
    <div className={styles.row}>
      <GroupAvatar me={me} members={group.members} group={group} size={64} ring="var(--surface)" />
      <div className={styles.words}>
        <p className={styles.name}>Group photo</p>
        <p className={styles.line}>
          {group.photoVersion
            ? "Everyone in the group sees it."
            : "Shown as two members’ faces until someone adds one."}
        </p>
      </div>
      <PhotoPicker
        still
        onPick={({ data }) => change(() => changes.setPhoto(group, data))}
        onError={(problem) => tell(problem ?? null)}
      >
        {(open) => (
          <Button {...resting} aria-busy={busy} onClick={open}>
            {group.photoVersion ? "Change photo" : "Add photo"}
          </Button>
        )}
      </PhotoPicker>
      {group.photoVersion && (
        <Button {...resting} onClick={() => change(() => changes.removePhoto(group))}>
          Remove
        </Button>
      )}
    </div>
  );
}
