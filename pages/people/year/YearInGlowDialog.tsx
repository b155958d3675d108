import { Dialog } from "../../foundation/dialogs/Dialog";

export function YearInGlowDialog({ onClose }: { onClose: () => void }) {
  return <Dialog aria-label="Year in Glow" onClose={onClose} />;
}
