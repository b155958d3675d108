import { memo } from "react";
import type { User } from "../../../bridge/records/User";
import { Firefly } from "../../foundation/brand/Firefly";
import { added } from "../features/all";
import { ChatSearch } from "./ChatSearch";
import { MainTabs } from "./MainTabs";
import { MePanel } from "./MePanel";
import { Scroller } from "./Scroller";
import { SettingsMenu } from "./SettingsMenu";
import styles from "./Sidebar.module.css";

const TABS = added("tabs");
const PIECES = added("sidebar");

interface Props {
  me: User;
  signingOut?: boolean;
  onLogout: () => void;
}

export const Sidebar = memo(function Sidebar({ me, signingOut, onLogout }: Props) {
  return (
    <aside className={styles.sidebar}>
      <div className={`${styles.top} drag-area`}>
        <span data-perch>
          <Firefly width={44} />
        </span>
        <ChatSearch />
      </div>
      <MePanel me={me}>
        <SettingsMenu signingOut={signingOut} onLogout={onLogout} />
      </MePanel>
      <MainTabs tabs={TABS} />
      <Scroller>
        {PIECES.map(([name, Piece]) => (
          <Piece key={name} me={me} />
        ))}
      </Scroller>
    </aside>
  );
});
