import { type ComponentType, useLayoutEffect } from "react";
import { create } from "zustand";
import { loadEmoji } from "./load";
import { readFirstPack } from "./picker/drawings";
import type { PickerProps } from "./picker/Panel";

// Not `lazy`: Suspense holds back what it has waited for by 300 ms.
const useCode = create<{ Panel?: ComponentType<PickerProps> }>(() => ({}));

/** Loads code, data and first pictures side by side. */
function prepareEmojiPicker(): void {
  void import("./picker/Panel").then(({ Panel }) => useCode.setState({ Panel }));
  // The panel asks again, and tells of a failure.
  loadEmoji().catch(() => {});
  void readFirstPack();
}

/** For a button that opens a picker: the time it takes to press it is enough for the loading. */
export const PREPARES_PICKER = { onPointerEnter: prepareEmojiPicker, onFocus: prepareEmojiPicker };

/** The panel in which one picks an emoji. Nothing of it is loaded until somebody reaches for it. */
export function EmojiPicker(props: PickerProps) {
  const Panel = useCode((code) => code.Panel);
  useLayoutEffect(prepareEmojiPicker, []);
  return Panel && <Panel {...props} />;
}
