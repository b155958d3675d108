import type { Call } from "../../../bridge/records/Call";
import type { CallChat } from "../basics/records";

interface Props {
  call: Call;
  chat: CallChat;
  /** Answers what went wrong, if anything did. */
  onAdd: (userIds: string[]) => Promise<string | null>;
  onClose: () => void;
}

/** Brings more people into the call that runs. */
export function AddToCall(_props: Props) {
  return null;
}
