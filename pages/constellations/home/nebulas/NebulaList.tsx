import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { Button } from "../../../foundation/controls/Button";
import { useDetail } from "../../basics/details";

interface Props {
  constellationId: string;
  /** One was pressed. */
  onPick: (nebula: Nebula) => void;
  /** Leads up to the constellation. */
  onOpenFull: () => void;
  onClose: () => void;
}

/** The nebulas of one constellation, for the main window. Whoever shows it gives it its place. */
export function NebulaList({ constellationId, onPick, onOpenFull, onClose }: Props) {
  const nebulas = useDetail(constellationId, (detail) => detail.nebulas);
  return (
    <section>
      {nebulas?.map((nebula) => (
        <Button key={nebula.id} onClick={() => onPick(nebula)}>
          {nebula.name}
        </Button>
      ))}
      <Button onClick={onOpenFull}>Open in Constellations</Button>
      <Button onClick={onClose}>Close</Button>
    </section>
  );
}
