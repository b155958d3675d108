/*
 * Shows the linked accounts, what can be changed on them and the sites still to link. The accounts
 * live in a shared store that is followed while the page is open; the page itself keeps the
 * notice, the site awaited in the browser and the open question. A link is finished elsewhere, so
 * the page learns of it only when the followed accounts come to hold the awaited site. Unlinking
 * goes through a question first, and both syncing and unlinking report refusals through tell.
 */
import { useEffect, useState } from "react";
import { LINKED_SITES, type LinkedSite } from "../../../../bridge/records/LinkedAccount";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Note } from "../../../foundation/controls/Note";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { Row } from "../../../foundation/rows/Row";
import { Card, CardList, Section, Sections, SmallPrint } from "../../../foundation/rows/Section";
import { useProblem } from "../../../foundation/useProblem";
import { SITE_LOOK } from "../../../people/basics/friendsLive";
import {
  followLinkedAccounts,
  isLinked,
  steamIn,
  streamsIn,
  syncSteam,
  unlink,
  useLinkedAccounts,
} from "./accounts";
import { LiveAlertsSection } from "./LiveAlertsSection";
import { SiteCard } from "./SiteCard";
import { SteamCard } from "./SteamCard";
import { StreamItem } from "./StreamItem";
import { syncNotice } from "./texts";

const CHANNEL_LOSS = "Friends won't hear when you go live there any more.";
const STEAM_LOSS = "Steam's games and playtime leave My games (time Nimbro counted itself stays).";

/** The accounts on other sites, where one streams and plays. */
export function ConnectionsSettings() {
  // Two sources of trouble: notLoaded belongs to the store and a good load can clear it, while
  // refused is the answer to something the person did and stays until it is told anew.
  const { data: linked, problem: notLoaded } = useLinkedAccounts();
  const { problem: refused, tell } = useProblem();
  const [notice, setNotice] = useState<string | null>(null);
  /** The site that is open in the browser, to sign in there. */
  const [awaited, setAwaited] = useState<LinkedSite | null>(null);
  /** The site that the person is asked about. A new object for each question. */
  const [question, setQuestion] = useState<{ site: LinkedSite } | null>(null);
  // Separate flags, so that the Steam card can say "Syncing…" for a sync alone. Where the two must
  // not overlap, both are looked at.
  const [syncing, runSync] = useBusy();
  const [unlinking, runUnlink] = useBusy();
  // The function is the effect itself: what it returns ends the following when the page goes.
  useEffect(followLinkedAccounts, []);

  // State is set while rendering, which React allows for a component's own state if it comes to
  // rest. Clearing awaited does that: the next pass skips this block, and the notice appears
  // together with the account.
  if (awaited && isLinked(linked, awaited)) {
    setAwaited(null);
    setNotice(`${SITE_LOOK[awaited].name} is linked.`);
  }
  // The account may go while the question is open, for instance when it was unlinked elsewhere.
  // Then nothing is left to confirm.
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

  // A sync leaves the old notice standing until it has a new one. A failed sync gives null and
  // sets no notice, as syncSteam has told the problem. If the page was left meanwhile, isWanted
  // stops the notice.
  const sync = () =>
    runSync(async (isWanted) => {
      clearProblem();
      const synced = await syncSteam(tell);
      if (synced && isWanted()) setNotice(syncNotice(synced));
    });

  // A refusal goes first, as it answers what the person has just done.
  const problem = refused ?? notLoaded;
  const streams = streamsIn(linked);
  const steam = steamIn(linked);
  // Before the first load this holds every site, so the section below also asks for linked;
  // otherwise it would offer sites that are linked already.
  const unlinked = LINKED_SITES.filter((site) => !isLinked(linked, site));

  return (
    <Sections>
      <Section
        title="Connections"
        about="Link where you stream and play. Nimbro tells your friends when you go live and fills in My games. It never posts anything."
      >
        {notice && <Note ok text={notice} />}
        {problem && <Note text={problem} />}
        {!linked && !problem && (
          <Card>
            <Row label="Loading…" />
          </Card>
        )}
        {streams.length > 0 && (
          <CardList>
            {streams.map((account) => (
              <li key={account.provider}>
                <StreamItem
                  account={account}
                  onUnlink={() => setQuestion({ site: account.provider })}
                />
              </li>
            ))}
          </CardList>
        )}
      </Section>
      {streams[0] && <LiveAlertsSection settings={streams[0].settings} tell={tell} />}
      {steam && (
        <SteamCard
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
            <SiteCard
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
        <SmallPrint>
          Nimbro only reads your channel name, whether you're live, and (Steam) your games and
          playtime. It never posts or chats on your channel, and keeps no Twitch, Kick or Steam
          password or sign-in.
        </SmallPrint>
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
              // Runs before the request, so that a refusal told by unlink is not wiped again.
              startAfresh();
              await unlink(question.site, tell);
              // Compared as objects, not by site. If the person cancels and asks about Steam while
              // Twitch is still being unlinked, the late answer finds another object and leaves
              // the Steam question open. After a refusal the question closes too, and the page
              // shows the problem.
              setQuestion((now) => (now === question ? null : now));
            })
          }
          onCancel={() => setQuestion(null)}
        />
      )}
    </Sections>
  );
}
