import { memo } from "react";
import type { User } from "../../../bridge/records/User";
import { Firefly } from "../../foundation/brand/Firefly";
import { ChatSearch } from "./ChatSearch";
import { Chats } from "./Chats";
import { MainTabs } from "./MainTabs";
import { MePanel } from "./MePanel";
import { SettingsMenu } from "./SettingsMenu";
import styles from "./Sidebar.module.css";

interface Props {
  me: User;
  signingOut?: boolean;
  onLogout: () => void;
}

export const Sidebar = memo(function Sidebar({ me, signingOut, onLogout }: Props) {
  return (
    <aside className={styles.sidebar}>
      <div className={`${styles.top} drag-area`}>
        <Firefly width={44} />
        <ChatSearch />
      </div>
      <MePanel me={me}>
        <SettingsMenu signingOut={signingOut} onLogout={onLogout} />
      </MePanel>
      <MainTabs />
      <Chats me={me} />
    </aside>
  );
});
