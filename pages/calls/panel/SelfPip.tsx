import type { User } from "../../../bridge/records/User";

export interface SelfPipProps {
  me: User;
  /** Where it lies in the free space, from 0 to 1. */
  x: number;
  y: number;
  /** Folded to a small button. */
  hidden: boolean;
  /** The controls of the call are out of sight, and leave more room. */
  faded: boolean;
  /** The call fills the screen. */
  full: boolean;
  onMove: (x: number, y: number) => void;
  onDrop: (x: number, y: number) => void;
  onHide: () => void;
  onShow: () => void;
}

/** My own camera over a picture that fills the call. */
export function SelfPip(_props: SelfPipProps) {
  return null;
}
