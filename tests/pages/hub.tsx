// The open hub of a campaign for the pieces that belong to one, with a server that keeps it.
import { type ReactNode, useEffect, useState } from "react";
import { useStore } from "zustand";
import type { ApiResult } from "../../bridge/records/ApiResult";
import type { CampaignHub } from "../../bridge/records/tabletop/Hub";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { PACE_MS } from "../../pages/foundation/answers/paced";
import { useCfStore } from "../../pages/tabletop/basics/cf";
import { createHub, HubContext } from "../../pages/tabletop/campaigns/hub/hubCopy";
import { aHub, aTable } from "../tabletopRecords";
import { host, settle } from "./host";
import { ok, pass } from "./mainScreen";
import { openAtTable } from "./tabletop";

type Answer = ApiResult<unknown>;

function InHub({ children }: { children: ReactNode }) {
  const cf = useCfStore();
  const [copy] = useState(() => createHub(cf));
  const hasLoaded = useStore(copy.store, ({ data }) => data !== null);
  useEffect(() => copy.follow(), [copy]);
  return <HubContext value={copy}>{hasLoaded && children}</HubContext>;
}

/**
 * `server.hub` is what each load finds from then on. `server.answer` is for all that changes something: a
 * test sets it to refuse, to wait, or to change the hub.
 */
export async function openInHub(
  children: ReactNode,
  hub: Partial<CampaignHub> = {},
  table: TableState = aTable({ myRole: "gm" }),
) {
  const server = {
    hub: aHub(hub),
    answer: (_method: string, _path: string, _body: unknown): Answer | Promise<Answer> => ok(null),
  };
  const opened = await openAtTable(null, table);
  host.replies("campfire.request", (method, path, body) => {
    const [how, where] = [String(method), String(path)];
    if (how !== "GET") return server.answer(how, where, body);
    return ok(where.endsWith("/hub") ? server.hub : table);
  });
  opened.rerender(opened.atTable(<InHub>{children}</InHub>));
  await settle();
  return {
    ...opened,
    server,
    /** Others change it, and it is loaded anew. Only on a clock that stands still. */
    async becomes(next: Partial<CampaignHub>): Promise<void> {
      server.hub = aHub(next);
      const data = { campaignId: table.campaign.id, seq: 1 };
      await pass(PACE_MS);
      await host.sends({ type: "campfire", name: "campfire:hub", data });
    },
  };
}
