import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { Button } from "../../../foundation/controls/Button";
import { useCards } from "../../basics/lists/lists";
import { openConstellation, useAsked } from "../../basics/ways/joining";
import { join, useIsUnderWay } from "./entering";

interface Props {
  entry: DirectoryEntry;
  /** What it reads once I have asked to be let in. */
  asked: string;
}

/** The next step into a public constellation. */
export function JoinButton({ entry, asked }: Props) {
  const { id, visibility } = entry;
  const isBusy = useIsUnderWay(id);
  const hasJoined = useCards((cards) => cards.some((card) => card.id === id)) || entry.joined;
  const hasAsked = useAsked((ids) => ids.has(id)) || entry.requested;
  if (hasJoined) {
    return (
      <Button small look="quiet" onClick={() => openConstellation(id)}>
        Open
      </Button>
    );
  }
  return (
    <Button
      small
      look="quiet"
      disabled={hasAsked || isBusy}
      aria-busy={isBusy}
      onClick={() => join(entry)}
    >
      {hasAsked && asked}
      {!hasAsked && (visibility === "approval" ? "Ask to join" : "Join")}
    </Button>
  );
}
