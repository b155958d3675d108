import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { useCf, useCfStore } from "../../basics/cf";
import { InPlaceOfTable } from "../../table/InPlaceOfTable";
import { createHub, HubContext } from "./hubCopy";

interface Props {
  onClose: () => void;
  onSettings: () => void;
}

/** The campaign's own page, between its evenings. */
export function Hub({ onClose, onSettings }: Props) {
  const cf = useCfStore();
  const name = useCf(({ t }) => t.campaign.name);
  const [copy] = useState(() => createHub(cf));
  const hasLoaded = useStore(copy.store, ({ data }) => data !== null);
  useEffect(() => copy.follow(), [copy]);
  return (
    <HubContext value={copy}>
      <InPlaceOfTable role="dialog" label={hasLoaded ? `${name}: campaign hub` : "Campaign hub"}>
        {!hasLoaded && <p>Opening the campaign…</p>}
        <button type="button" onClick={onSettings}>
          Campaign settings
        </button>
        <button type="button" onClick={onClose}>
          Back to the table
        </button>
      </InPlaceOfTable>
    </HubContext>
  );
}
