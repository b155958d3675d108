import type { User } from "../../../bridge/records/User";
import { Dialog } from "../../foundation/dialogs/Dialog";

export interface ReportedMessage {
  id: string;
  conversationId: string;
  /** Its text in one line, or what it carries. */
  preview: string;
}

interface Props {
  /** Who is reported, or who sent the message. */
  person: User;
  message: ReportedMessage | null;
  canBlock: boolean;
  /** The moderators of a constellation see it too. */
  toModerators?: boolean;
  onClose: () => void;
  onDone: (blocked: boolean) => void;
}

export function ReportDialog({ onClose }: Props) {
  return (
    <Dialog aria-label="Report" onClose={onClose}>
      Report
    </Dialog>
  );
}
