import { Loading } from "../../administration/basics/Loading";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { discordBridge } from "./bridge";

/** Where a constellation is linked with a server on Discord. */
export function DiscordBridgePage() {
  const info = usePageCopy(discordBridge);
  if (!info) return <Loading />;
  return null;
}
