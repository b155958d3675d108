// An open table for the pieces that belong to one.
import { act, render } from "@testing-library/react";
import type { ReactNode } from "react";
import { onTestFinished } from "vitest";
import type { CampfireEvent } from "../../bridge/records/events/tabletop";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { CfContext, createCf, type Opened } from "../../pages/tabletop/basics/cf";
import { createTable } from "../../pages/tabletop/basics/table";
import { aUser } from "../records";
import { aTable } from "../tabletopRecords";
import { host, settle } from "./host";
import { ok } from "./mainScreen";

const BEAT_MS = 20;
const aBeat = () => new Promise((resolve) => setTimeout(resolve, BEAT_MS));

/**
 * Draws a piece at the table, once that has loaded. Somebody has signed in before. `tells` lets the server
 * tell of a change; it needs a clock that runs.
 */
export async function openAtTable(
  children: ReactNode,
  table: TableState = aTable(),
  opened: Partial<Opened> = {},
) {
  host.answers("campfire.request", ok(table));
  const ctl = createTable(table.campaign.id);
  onTestFinished(ctl.follow());
  await settle();
  const { t } = ctl.store.getState();
  if (!t) throw new Error("The table has not been loaded.");
  const cf = createCf(ctl, { me: aUser(), callId: null, placeName: null, ...opened }, t);
  const atTable = (piece: ReactNode) => <CfContext value={cf}>{piece}</CfContext>;
  const shown = render(atTable(children));
  let { seq } = table;
  return {
    ...shown,
    cf,
    atTable,
    async tells(name: CampfireEvent["name"], data: object = {}): Promise<void> {
      const event = { campaignId: table.campaign.id, seq: ++seq, ...data };
      await host.sends({ type: "campfire", name, data: event });
      await act(aBeat);
    },
  };
}
