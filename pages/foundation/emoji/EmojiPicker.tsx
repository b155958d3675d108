import { type ComponentType, useEffect, useEffectEvent } from "react";
import { create } from "zustand";
import type { PickerProps } from "./picker/Panel";

// Not `lazy`: Suspense holds back what it has waited for by 300 ms.
const useCode = create<{ Panel?: ComponentType<PickerProps> }>(() => ({}));

async function loadPanel(): Promise<void> {
  const { Panel } = await import("./picker/Panel");
  useCode.setState({ Panel });
}

/** For a button that opens a picker: the time it takes to press it is enough for the loading. */
export function preparesPicker(userId: string) {
  // What fails here is asked for again on opening.
  const prepare = () =>
    Promise.allSettled([
      loadPanel(),
      import("./picker/readAhead").then(({ readAhead }) => readAhead(userId)),
    ]);
  return { onPointerEnter: prepare, onFocus: prepare };
}

/** The panel in which one picks an emoji. Nothing of it is loaded until somebody reaches for it. */
export function EmojiPicker(props: PickerProps) {
  const Panel = useCode((code) => code.Panel);
  // Without a panel nothing could be closed, and the button would stay pressed.
  const giveUp = useEffectEvent((failure: unknown) => {
    props.onClose();
    reportError(failure);
  });
  useEffect(() => void loadPanel().catch(giveUp), []);
  return Panel && <Panel {...props} />;
}
