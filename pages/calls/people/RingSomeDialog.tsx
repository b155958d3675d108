import type { Conversation } from "../../../bridge/records/Conversation";

interface Props {
  group: Conversation;
  onStart: (video: boolean, userIds: string[]) => void;
  onClose: () => void;
}

/** Whom of a group to ring. */
export function RingSomeDialog(_props: Props) {
  return null;
}
