import type { ReactNode } from "react";

interface Props {
  title?: string;
  subtitle?: string;
  confirmLabel?: string;
  /** More choices, under the heading. */
  extra?: ReactNode;
  /** "when-separate" begins with sound only where that leaves out Nimbro's own. */
  soundDefault?: "when-separate" | "on";
  onPick: (sourceId: string, withSound: boolean) => void;
  onClose: () => void;
}

/** Asks which screen or window to share, and whether with its sound. */
export function ScreenPicker(_props: Props) {
  return null;
}
