import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useCalls } from "../../../calls/basics/store";
import { Button } from "../../../foundation/controls/Button";
import { FlameIcon } from "../../../tabletop/basics/FlameIcon";
import { openCampfire } from "../../../tabletop/basics/opening";
import { useConstellation } from "../../basics/here";

interface Props {
  nebula: Nebula;
  /** The class of its word, which may be hidden. */
  word: string | undefined;
}

/** Leads to the games of a voice nebula. For who talks there, the table belongs to that call. */
export function CampfireButton({ nebula, word }: Props) {
  const constellation = useConstellation(({ name }) => name);

  function open(): void {
    const { current } = useCalls.getState();
    const isMine = current?.chat.nebula?.nebulaId === nebula.id;
    openCampfire({
      home: { kind: "nebula", id: nebula.conversationId },
      callId: (isMine && current.call?.id) || null,
      placeName: `${constellation} · ${nebula.name}`,
    });
  }

  return (
    <Button
      small
      look="quiet"
      aria-label="Campfire"
      title="Campfire: a tabletop for this voice nebula"
      onClick={open}
    >
      <FlameIcon size={16} />
      <span className={word}>Campfire</span>
    </Button>
  );
}
