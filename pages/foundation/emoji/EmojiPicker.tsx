import { type ComponentType, useEffect } from "react";
import { create } from "zustand";
import { loadEmoji } from "./load";
import { readFirstPack } from "./picker/drawings";
import type { PickerProps } from "./picker/Panel";

// Not `lazy`: Suspense holds back what it has waited for by 300 ms.
const useCode = create<{ Panel?: ComponentType<PickerProps> }>(() => ({}));

/** The code first: the panel shows while its data loads. */
async function prepare(): Promise<void> {
  const { Panel } = await import("./picker/Panel");
  useCode.setState({ Panel });
  // The panel asks for them again, and tells of a failure.
  await Promise.allSettled([loadEmoji(), readFirstPack()]);
}

/** For a button that opens a picker: the time it takes to press it is enough for the loading. */
export const PREPARES_PICKER = { onPointerEnter: prepare, onFocus: prepare };

/** The panel in which one picks an emoji. Nothing of it is loaded until somebody reaches for it. */
export function EmojiPicker(props: PickerProps) {
  const Panel = useCode((code) => code.Panel);
  useEffect(() => void prepare(), []);
  return Panel && <Panel {...props} />;
}
