import { useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import { Button } from "../../../foundation/controls/Button";
import { giveUpWords } from "../../../foundation/layers/ways";
import { useShowAfterDelay } from "../../../foundation/scenes/Skeletons";
import { useCf, useCfStore } from "../../basics/cf";
import { FlameIcon } from "../../basics/FlameIcon";
import { InPlaceOfTable } from "../../table/InPlaceOfTable";
import { Banner } from "./banner/Banner";
import styles from "./Hub.module.css";
import { HubTabs } from "./HubTabs";
import { createHub, HubContext } from "./hubCopy";
import type { HubTab } from "./tabs";

interface Props {
  onClose: () => void;
  onSettings: () => void;
}

/** The campaign's own page, between its evenings. */
export function Hub(props: Props) {
  const role = useCf(({ t }) => t.myRole);
  const [tabId, openTab] = useState<HubTab>("overview");
  // Game masters are told more. What they write must not be made of what a player was told.
  return <HubPage key={role} {...props} tabId={tabId} onTab={openTab} />;
}

interface PageProps extends Props {
  tabId: HubTab;
  onTab: (id: HubTab) => void;
}

function HubPage({ onClose, onSettings, tabId, onTab }: PageProps) {
  const cf = useCfStore();
  const name = useCf(({ t }) => t.campaign.name);
  const isGm = useCf((table) => table.isGm);
  const [openedAt] = useState(Date.now);
  const [copy] = useState(() => createHub(cf));
  const hasLoaded = useStore(copy.store, ({ data }) => data !== null);
  useEffect(() => copy.follow(), [copy]);
  const page = useRef<HTMLDivElement>(null);
  /** What is being written goes with its tab, and with the hub. */
  const leave = (go: () => void) => page.current && giveUpWords(page.current, go);
  return (
    <HubContext value={copy}>
      <InPlaceOfTable role="dialog" label={hasLoaded ? `${name}: campaign hub` : "Campaign hub"}>
        <div ref={page} data-autofocus tabIndex={-1} className={styles.page}>
          <header className={`drag-area ${styles.head}`}>
            {hasLoaded && <Banner />}
            {/* The same button while it is loading: whoever has come to it stays there. */}
            <div className={styles.ways}>
              {hasLoaded && isGm && (
                <Button look="quiet" small onClick={() => leave(onSettings)}>
                  Campaign settings
                </Button>
              )}
              <Button look="quiet" small onClick={() => leave(onClose)}>
                <FlameIcon size={16} />
                Back to the table
              </Button>
            </div>
          </header>
          {hasLoaded ? (
            <HubTabs openedAt={openedAt} openId={tabId} onOpen={(id) => leave(() => onTab(id))} />
          ) : (
            <Opening />
          )}
        </div>
      </InPlaceOfTable>
    </HubContext>
  );
}

const Opening = () => (
  <p role="status" className={styles.opening}>
    {useShowAfterDelay() && "Opening the campaign…"}
  </p>
);
