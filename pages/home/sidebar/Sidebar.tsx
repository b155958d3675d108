import { type DragEvent, memo } from "react";
import type { User } from "../../../bridge/records/User";
import { carriesNebula, droppedNebula } from "../../constellations/basics/drag";
import { Firefly } from "../../foundation/brand/Firefly";
import { added } from "../features/all";
import { pinDroppedNebula } from "../state/constellations";
import { ChatSearch } from "./ChatSearch";
import { MainTabs } from "./MainTabs";
import { MePanel } from "./MePanel";
import { PinDrop } from "./PinDrop";
import { Scroller } from "./Scroller";
import { SettingsMenu } from "./SettingsMenu";
import styles from "./Sidebar.module.css";

const TABS = added("tabs");
const PIECES = added("sidebar");

/** React also brings the drags over what has been opened from here. */
const isHere = ({ target, currentTarget }: DragEvent) => currentTarget.contains(target as Node);

/** A nebula can be dropped anywhere on the sidebar. */
const drop = {
  onDragOver(event: DragEvent): void {
    if (!isHere(event) || !carriesNebula(event)) return;
    event.preventDefault();
    event.dataTransfer.dropEffect = "copy";
  },
  onDrop(event: DragEvent): void {
    const nebula = isHere(event) && droppedNebula(event);
    if (!nebula) return;
    event.preventDefault();
    pinDroppedNebula(nebula);
  },
};

interface Props {
  me: User;
  signingOut?: boolean;
  onLogout: () => void;
}

export const Sidebar = memo(function Sidebar({ me, signingOut, onLogout }: Props) {
  return (
    <aside className={styles.sidebar} {...drop}>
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
      <PinDrop />
    </aside>
  );
});
