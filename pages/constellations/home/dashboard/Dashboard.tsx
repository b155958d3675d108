import { useDeferredValue, useEffect, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { Button } from "../../../foundation/controls/Button";
import { LinkOutIcon, PlusIcon } from "../../../foundation/icons/editing";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useLayer } from "../../../foundation/layers/useLayer";
import { constellationSlots } from "../../basics/slots";
import { forgetRequests, openCreateJoin } from "../../basics/ways/joining";
import { leave } from "../../basics/ways/phase";
import { DashboardSky } from "../art/DashboardSky";
import { Adventure } from "./Adventure";
import styles from "./Dashboard.module.css";
import { Directory } from "./Directory";
import { Header } from "./Header";
import { Invites } from "./Invites";
import { MyConstellations } from "./MyConstellations";
import { isSearch, NO_SEARCH, type Search } from "./useDirectory";

/** All my constellations, and the ways to more of them. */
export function Dashboard({ me }: { me: User }) {
  const [search, setSearch] = useState(NO_SEARCH);
  const [isBrowsing, setIsBrowsing] = useState(false);
  const isSearching = isSearch(search);
  const { YourBans } = constellationSlots;
  // What lies further down is drawn a moment later: all at once would hold up the flight.
  const isThere = useDeferredValue(true, false);
  // Under whatever else is open up there.
  useLayer({ beside: true, onClose: leave });
  useEffect(() => forgetRequests, []);

  const browse = () => setIsBrowsing(true);
  function narrow(changes: Partial<Search>): void {
    setSearch({ ...search, ...changes });
    browse();
  }

  return (
    <main className={styles.dashboard}>
      <DashboardSky />
      {search.words && <OnEscape onEscape={() => setSearch({ ...search, words: "" })} />}
      <Header
        me={me}
        words={search.words}
        onSearch={(words) => setSearch({ ...search, words })}
        onBrowse={browse}
      />
      <div className={styles.page}>
        <div className={styles.title}>
          <h1>Your constellations</h1>
          <p>Communities you belong to.</p>
          <div className={styles.actions}>
            <Button look="quiet" onClick={() => openCreateJoin("join")}>
              <LinkOutIcon />
              Join with an invite
            </Button>
            <Button onClick={() => openCreateJoin("create")}>
              <PlusIcon />
              Create a constellation
            </Button>
          </div>
        </div>
        <MyConstellations
          words={search.words.trim()}
          isSearching={isSearching}
          onBrowse={isBrowsing ? undefined : browse}
        />
        {!isSearching && YourBans && <YourBans />}
        {!isSearching && <Invites />}
        {(isBrowsing || isSearching) && <Directory search={search} onSearch={narrow} />}
        {!isBrowsing && !isSearching && isThere && <Adventure onBrowse={narrow} />}
      </div>
    </main>
  );
}
