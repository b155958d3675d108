/*
 * Draws the page about the app: its version with a button for the release notes, links to help and
 * legal texts, and the credits. The only state is the list of notes in `App`, where an empty list
 * means that the notes dialog is closed. Links go through two small helpers that both open a new
 * window and send no referrer.
 */
import { type ReactNode, useState } from "react";
import { useAppSettings } from "../../foundation/appSettings";
import { Meadow } from "../../foundation/brand/Garden";
import { Wordmark } from "../../foundation/brand/Wordmark";
import { Button } from "../../foundation/controls/Button";
import { Item } from "../../foundation/rows/Item";
import { Card, CardList, Section, Sections, SmallPrint } from "../../foundation/rows/Section";
import { PRIVACY_URL, SITE_URL, SUPPORT_EMAIL, TERMS_URL } from "../../foundation/site";
import type { WhatsNewEntry } from "../basics/news/notes";
import { allWhatsNew } from "../basics/news/unseen";
import { OutsideIcon } from "../icons";
import styles from "./AboutSettings.module.css";
import { CREDITS } from "./credits";
import { WhatsNew } from "./WhatsNew";

/**
 * The last help link shows just the host of SITE_URL, without scheme or path. `new URL` throws on
 * a relative address, so that constant has to be absolute. Credits are keyed by name, which must
 * therefore stay unique.
 */
export const AboutSettings = () => (
  <Sections>
    <App />
    <Section title="Help and legal">
      <Card>
        <HelpLink href={TERMS_URL}>Terms of Service</HelpLink>
        <HelpLink href={PRIVACY_URL}>Privacy Policy</HelpLink>
        <HelpLink
          href={`mailto:${SUPPORT_EMAIL}`}
          about={`${SUPPORT_EMAIL}: questions, problems, or reporting someone`}
        >
          Contact support
        </HelpLink>
        <HelpLink href={SITE_URL}>{new URL(SITE_URL).host}</HelpLink>
      </Card>
    </Section>
    <Section title="Credits">
      <CardList>
        {CREDITS.map(({ name, url, line, license, licenseUrl }) => (
          <li key={name}>
            <Item
              name={<TextLink href={url}>{name}</TextLink>}
              actions={<TextLink href={licenseUrl}>{license}</TextLink>}
            >
              <p>{line}</p>
            </Item>
          </li>
        ))}
      </CardList>
      <SmallPrint>
        GIFs: Powered by GIPHY. Game info by IGDB. Steam, Twitch, Kick and YouTube accounts and
        alerts come from those services; Nimbro isn’t endorsed by them. YouTube Live alerts use
        YouTube API Services:{" "}
        <TextLink href="https://www.youtube.com/t/terms">YouTube Terms of Service</TextLink>,{" "}
        <TextLink href="https://policies.google.com/privacy">Google Privacy Policy</TextLink>.
      </SmallPrint>
      <SmallPrint>Nimbro’s sounds and firefly artwork were made for Nimbro.</SmallPrint>
    </Section>
  </Sections>
);

function App() {
  // Undefined until there are settings that carry a version; the text then reads "Version …".
  const version = useAppSettings((settings) => settings?.version);
  // Filled at the press of the button and emptied on closing. WhatsNew draws nothing for an empty
  // list, so no separate flag is needed, and a press that finds no notes opens nothing.
  const [news, setNews] = useState<WhatsNewEntry[]>([]);
  return (
    <div className={styles.app}>
      <div className={styles.cover}>
        <Meadow />
        <Wordmark height={44} />
      </div>
      <div className={styles.words}>
        <p>Version {version ?? "…"}</p>
        <p>A brighter kind of together.</p>
      </div>
      <Button small look="quiet" onClick={() => setNews(allWhatsNew())}>
        What’s new
      </Button>
      <WhatsNew notes={news} onClose={() => setNews([])} />
    </div>
  );
}

/**
 * A missing or empty `about` leaves out the small text altogether. `noreferrer` also implies
 * `noopener`, so the opened page gets no handle on this window.
 */
function HelpLink(props: { href: string; about?: string; children: string }) {
  const { href, about, children } = props;
  return (
    <a className={styles.help} href={href} target="_blank" rel="noreferrer">
      <span>
        {children}
        {about && <small>{about}</small>}
      </span>
      <OutsideIcon size={16} />
    </a>
  );
}

/**
 * For links inside running text or a row: no icon, and any node as its content, where HelpLink
 * takes only a string.
 */
const TextLink = ({ href, children }: { href: string; children: ReactNode }) => (
  <a className={styles.link} href={href} target="_blank" rel="noreferrer">
    {children}
  </a>
);
