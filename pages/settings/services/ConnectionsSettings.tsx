import { useEffect, useState } from "react";
import { LINKED_SITES, type LinkedSite } from "../../../bridge/records/LinkedAccount";
import { Note } from "../../foundation/controls/Note";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { useBusy } from "../../foundation/useBusy";
import { useProblem } from "../../foundation/useProblem";
import { SITE_LOOK } from "../../people/basics/friendsLive";
import { Card, Section, Sections } from "../rows/Section";
import {
  followLinkedAccounts,
  isLinked,
  steamIn,
  streamsIn,
  syncSteam,
  unlink,
  useLinkedAccounts,
} from "./connections/accounts";
import styles from "./connections/connections.module.css";
import { LiveAlerts } from "./connections/LiveAlerts";
import { SiteToLink } from "./connections/SiteToLink";
import { Steam } from "./connections/Steam";
import { StreamItem } from "./connections/StreamItem";
import { syncNotice } from "./connections/texts";

const CHANNEL_LOSS = "Friends won't hear when you go live there any more.";
const STEAM_LOSS = "Steam's games and playtime leave My games (time Nimbro counted itself stays).";

/** The accounts on other sites, where one streams and plays. */
export function ConnectionsSettings() {
  const { linked, problem: notLoaded } = useLinkedAccounts();
  const { problem: refused, tell } = useProblem();
  const [notice, setNotice] = useState<string | null>(null);
  /** The site that is open in the browser, to sign in there. */
  const [awaited, setAwaited] = useState<LinkedSite | null>(null);
  /** The site that the person is asked about. A new object for each question. */
  const [question, setQuestion] = useState<{ site: LinkedSite } | null>(null);
  const [syncing, runSync] = useBusy();
  const [unlinking, runUnlink] = useBusy();
  useEffect(followLinkedAccounts, []);

  if (awaited && isLinked(linked, awaited)) {
    setAwaited(null);
    setNotice(`${SITE_LOOK[awaited].name} is linked.`);
  }
  if (question && !isLinked(linked, question.site)) setQuestion(null);

  function clearProblem(): void {
    tell(null);
    useLinkedAccounts.setState({ problem: null });
  }

  /** Before an account comes or goes: what was said of the last one may not hold any more. */
  function startAfresh(): void {
    clearProblem();
    setNotice(null);
  }

  const sync = () =>
    runSync(async (isWanted) => {
      clearProblem();
      const synced = await syncSteam(tell);
      if (synced && isWanted()) setNotice(syncNotice(synced));
    });

  const problem = refused ?? notLoaded;
  const streams = streamsIn(linked);
  const steam = steamIn(linked);
  const unlinked = LINKED_SITES.filter((site) => !isLinked(linked, site));

  return (
    <Sections>
      <Section
        title="Connections"
        about="Link where you stream and play. Nimbro tells your friends when you go live and fills in My games. It never posts anything."
      >
        {notice && <Note ok text={notice} />}
        {problem && <Note text={problem} />}
        {!linked && !problem && <p className={styles.aside}>Loading…</p>}
        {streams.length > 0 && (
          <Card>
            {streams.map((account) => (
              <StreamItem
                key={account.provider}
                account={account}
                onUnlink={() => setQuestion({ site: account.provider })}
              />
            ))}
          </Card>
        )}
      </Section>
      {streams[0] && <LiveAlerts settings={streams[0].settings} tell={tell} />}
      {steam && (
        <Steam
          account={steam}
          syncing={syncing}
          busy={unlinking}
          onSync={sync}
          onUnlink={() => setQuestion({ site: "steam" })}
          tell={tell}
        />
      )}
      {linked && unlinked.length > 0 && (
        <Section title={linked.accounts.length > 0 ? "NOT LINKED YET" : "LINK AN ACCOUNT"}>
          {unlinked.map((site) => (
            <SiteToLink
              key={site}
              site={site}
              isAvailable={linked.available[site]}
              isAwaited={site === awaited}
              onStart={startAfresh}
              onOpened={() => setAwaited(site)}
              tell={tell}
            />
          ))}
        </Section>
      )}
      {linked && (
        <p className={styles.aside}>
          Nimbro only reads your channel name, whether you're live, and (Steam) your games and
          playtime. It never posts or chats on your channel, and keeps no Twitch, Kick or Steam
          password or sign-in.
        </p>
      )}
      {question && (
        <ConfirmDialog
          danger
          title={`Unlink ${SITE_LOOK[question.site].name}?`}
          message={`${question.site === "steam" ? STEAM_LOSS : CHANNEL_LOSS} You can link it again any time.`}
          confirmLabel="Unlink"
          busy={unlinking || syncing}
          onConfirm={() =>
            runUnlink(async () => {
              startAfresh();
              await unlink(question.site, tell);
              setQuestion((now) => (now === question ? null : now));
            })
          }
          onCancel={() => setQuestion(null)}
        />
      )}
    </Sections>
  );
}
