import { type ComponentType, useEffect } from "react";
import { create } from "zustand";
import type { PickerProps } from "./picker/Panel";

// Not `lazy`: Suspense holds back what it has waited for by 300 ms.
const useCode = create<{ Panel?: ComponentType<PickerProps> }>(() => ({}));

/** The panel in which one picks an emoji. Its code is loaded when it is first opened. */
export function EmojiPicker(props: PickerProps) {
  const Panel = useCode((code) => code.Panel);
  useEffect(() => {
    void import("./picker/Panel").then(({ Panel }) => useCode.setState({ Panel }));
  }, []);
  return Panel && <Panel {...props} />;
}
