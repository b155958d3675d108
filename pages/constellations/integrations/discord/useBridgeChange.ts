// One change of the bridge at a time: meanwhile each control for another rests.
import { createContext, use } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { DiscordBridgeInfo } from "../../../../bridge/records/constellations/DiscordBridge";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { useHere } from "../../basics/here";
import { changeBridge } from "./bridge";

export type Send = (constellationId: string) => Promise<ApiResult<DiscordBridgeInfo>>;

/** Around all of those controls, with a `useBusy` for them. */
export const TurnContext = createContext<ReturnType<typeof useBusy> | null>(null);

function useTurn() {
  const turn = use(TurnContext);
  if (!turn) throw new Error("This belongs on the page of the bridge");
  return turn;
}

export const useIsChanging = () => useTurn()[0];

/** What makes a control a stop for Tab, where the arrow keys walk the rows. */
export type Stop = (control: HTMLElement | null) => () => void;

/** For a control with a change of its own. It is `busy` with that: the keyboard goes on from it then. */
export function useBridgeChange<Control extends HTMLElement>(stop?: Stop) {
  const { constellationId } = useHere();
  const [disabled, run] = useTurn();
  const [busy, once] = useBusy();
  const back = useFocusBack<Control>(busy);
  const ref = (control: Control | null) => {
    back.current = control;
    return stop?.(control);
  };
  const change = (send: Send) =>
    void once(() => run(() => changeBridge(constellationId, () => send(constellationId))));
  return { disabled, busy, ref, change };
}
