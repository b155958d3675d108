import { useLayoutEffect } from "react";
import type { PrefsProps } from "../../chat/list/sections/prefs";
import { Section as ChatSection } from "../../chat/list/sections/Section";
import styles from "../../chat/list/sections/Section.module.css";
import { ConstellationIcon } from "../../constellations/basics/ConstellationIcon";
import { StarIcon } from "../../foundation/icons/editing";
import { added } from "../../home/features/all";
import { Chats } from "../../home/sidebar/Chats";
import { Sidebar } from "../../home/sidebar/Sidebar";
import { Tab } from "../../home/sidebar/Tab";
import { useSocial } from "../../people/basics/social";
import { Specimen } from "../Specimen";
import { fillStores, ME } from "../sampleChats";
import { fillSocial } from "../sampleFriends";

const nothing = () => {};

const CONSTELLATIONS = [
  ["Night walkers", "ember"],
  ["Quiet hills", "violet"],
  ["Moss Maps", "green"],
  ["Lantern makers", "lagoon"],
] as const;

const ConstellationsTab = () => (
  <Tab onClick={nothing}>
    <StarIcon size={20} />
    Constellations
  </Tab>
);

const Constellations = (prefs: PrefsProps) => (
  <ChatSection section="cx" news={null} {...prefs}>
    <div style={{ display: "flex", gap: 10, padding: "4px 12px" }}>
      {CONSTELLATIONS.map(([name, color]) => (
        <ConstellationIcon key={name} id={name} {...{ name, color }} iconVersion={null} size={40} />
      ))}
    </div>
    <p className={styles.note}>No new mentions in your constellations.</p>
  </ChatSection>
);

const TABS = added("tabs", { constellations: ConstellationsTab });
const PIECES = [
  ...new Map(added("sidebar")).set("chats", ({ me }) => (
    <Chats me={me} Constellations={Constellations} />
  )),
];

export function Section() {
  useLayoutEffect(() => {
    fillStores(40);
    fillSocial();
    useSocial.setState({ birthdays: [] });
  }, []);
  return (
    <Specimen title="With what constellations will add, in the lowest window">
      <div style={{ display: "grid", gridTemplate: "700px / 300px" }}>
        <Sidebar me={ME} tabs={TABS} pieces={PIECES} onLogout={nothing} />
      </div>
    </Specimen>
  );
}
