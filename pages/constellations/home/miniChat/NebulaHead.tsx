import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import type { Detail } from "../../basics/details";
import { SpeakerIcon, StarIcon } from "../../basics/icons";
import { isPinned, togglePin, usePins } from "../../basics/lists/lists";

interface Props {
  detail: Detail | undefined;
  nebula: Nebula | undefined;
}

/** Its kind, and whose it is. */
export function NebulaPicture({ detail, nebula }: Props) {
  const Kind = nebula?.kind === "voice" ? SpeakerIcon : StarIcon;
  return (
    <>
      <Kind size={18} />
      {detail && (
        <ConstellationIcon
          id={detail.id}
          name={detail.name}
          color={detail.color}
          iconVersion={detail.iconVersion}
          size={18}
        />
      )}
    </>
  );
}

export function PinButton({
  constellationId,
  nebula,
}: {
  constellationId: string;
  nebula: Nebula;
}) {
  const pinned = usePins((pins) => isPinned(pins, nebula.id));
  return (
    <IconButton
      label={pinned ? "Unpin from dock" : "Pin to dock"}
      title={pinned ? "Pinned to your dock (click to unpin)" : "Pin to your dock"}
      aria-pressed={pinned}
      onClick={({ detail }) => detail < 2 && void togglePin(constellationId, nebula)}
    >
      <ListPinIcon size={18} />
    </IconButton>
  );
}
