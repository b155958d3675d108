/*
 * Loads the bridge of a constellation and chooses what to show: the loading state, a note that
 * there is no bridge to be had, the linked server, or the way to link one. What the parts below
 * share is held in one place: the turn for changes, handed down through TurnContext, the waiting
 * for the bot, and whether the setup is open.
 */
import { useState } from "react";
import type { DiscordBridgeInfo } from "../../../../bridge/records/constellations/DiscordBridge";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Empty } from "../../../foundation/rows/Section";
import { Loading } from "../../administration/basics/Loading";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { useHere } from "../../basics/here";
import { discordBridge, refreshBridge } from "./bridge";
import { Linked } from "./Linked";
import { NotLinked } from "./NotLinked";
import { DiscordSetup } from "./setup/DiscordSetup";
import { useArrival } from "./useArrival";
import { TurnContext } from "./useBridgeChange";

/** Where a constellation is linked with a server on Discord. */
export function DiscordBridgePage() {
  const info = usePageCopy(discordBridge);
  if (!info) return <Loading />;
  if (info.available) return <Bridge {...info} />;
  return (
    <Empty>
      The Discord bridge isn’t switched on for Nimbro yet. It needs Nimbro’s Discord app, which the
      Nimbro team is setting up.
    </Empty>
  );
}

function Bridge({ bridge, ...channels }: DiscordBridgeInfo & { available: true }) {
  const { constellationId } = useHere();
  const turn = useBusy();
  const [isSettingUp, setSettingUp] = useState(false);
  const arrival = useArrival(bridge, () => setSettingUp(true));
  // Without a bridge there is nothing to set up. Setting state during the render makes React
  // render again before anything is painted, and asking for isSettingUp first keeps that from
  // going on forever.
  if (isSettingUp && !bridge) setSettingUp(false);

  function endSetup(): void {
    setSettingUp(false);
    void refreshBridge(constellationId);
  }

  return (
    <TurnContext value={turn}>
      {bridge ? (
        <Linked
          bridge={bridge}
          {...channels}
          arrival={arrival}
          onSetUp={() => setSettingUp(true)}
        />
      ) : (
        <NotLinked {...arrival} />
      )}
      {isSettingUp && <DiscordSetup onClose={endSetup} />}
    </TurnContext>
  );
}
