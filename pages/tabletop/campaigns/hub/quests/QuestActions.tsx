import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type { Quest, QuestStatus } from "../../../../../bridge/records/tabletop/Hub";
import { nothing } from "../../../../../bridge/shape";
import { Button } from "../../../../foundation/controls/Button";
import { Select } from "../../../../foundation/controls/Select";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { api } from "../../../basics/client";
import { useHubCopy } from "../hubCopy";
import styles from "./QuestActions.module.css";

const STATUSES: readonly { value: QuestStatus; label: string }[] = [
  { value: "open", label: "Open" },
  { value: "done", label: "Done" },
  { value: "failed", label: "Failed" },
];

interface Props {
  quest: Quest;
  titleId: string;
}

/** What its game master makes of a quest. */
export function QuestActions({ quest: { id, title, hidden, status }, titleId }: Props) {
  const hub = useHubCopy();
  const path = `/campfire/quests/${id}`;

  function alter(edit: (quest: Quest) => Quest | [], send: () => Promise<ApiResult<null>>): void {
    void hub.change(
      `quest ${id}`,
      (now) => ({
        ...now,
        quests: now.quests.flatMap((quest) => (quest.id === id ? edit(quest) : quest)),
      }),
      send,
    );
  }
  const change = (changes: Partial<Pick<Quest, "status" | "hidden">>) =>
    alter(
      (quest) => ({ ...quest, ...changes }),
      () => api.patch(path, nothing, changes),
    );

  function remove(button: HTMLElement): void {
    const item = button.closest("li");
    const next = item?.nextElementSibling ?? item?.previousElementSibling;
    passFocusUp(button);
    // A second Enter does no harm there.
    next?.querySelector("select")?.focus();
    alter(
      () => [],
      () => api.del(path, nothing),
    );
  }

  return (
    <div className={styles.actions}>
      <Select
        aria-label={`${title}: status`}
        options={STATUSES}
        value={status}
        actsAtOnce
        onChange={(next) => change({ status: next })}
      />
      <Button
        look="quiet"
        small
        aria-describedby={titleId}
        onClick={({ detail }) => detail < 2 && change({ hidden: !hidden })}
      >
        {hidden ? "Show players" : "Hide"}
      </Button>
      <Button
        look="quiet"
        small
        aria-describedby={titleId}
        onClick={({ currentTarget }) => remove(currentTarget)}
      >
        Remove
      </Button>
    </div>
  );
}
