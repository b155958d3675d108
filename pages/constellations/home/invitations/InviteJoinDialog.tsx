import { Dialog } from "../../../foundation/dialogs/Dialog";

interface Props {
  code: string;
  /** Leads up to it. */
  onOpen: (constellationId: string) => void;
  onClose: () => void;
}

/** For a link to an invite that was opened outside Nimbro. */
export function InviteJoinDialog({ code, onClose }: Props) {
  return (
    <Dialog aria-label="Constellation invite" onClose={onClose}>
      {code}
    </Dialog>
  );
}
