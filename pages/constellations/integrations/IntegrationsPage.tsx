import { EmojiText } from "../../foundation/emoji/EmojiText";
import { Sections } from "../../foundation/rows/Section";
import { useConstellation } from "../basics/here";
import { ActivitySection } from "./activity/ActivitySection";
import { API_DOCS_URL } from "./basics/addresses";
import styles from "./IntegrationsPage.module.css";
import { KeysSection } from "./keys/KeysSection";
import { ToolsSection } from "./tools/ToolsSection";
import { WebhooksSection } from "./webhooks/WebhooksSection";

/** What works for a constellation without being a person. */
export function IntegrationsPage() {
  const name = useConstellation((detail) => detail.name);
  return (
    <div className={styles.page}>
      <p className={styles.about}>
        Connect your game server, a bot or another app to <EmojiText text={name} />. Keys only work
        for this constellation, Nimbro shows each one once, and every use is in Activity below.{" "}
        <a href={API_DOCS_URL} target="_blank" rel="noreferrer">
          Read the API docs
        </a>
      </p>
      <Sections>
        <ToolsSection />
        <KeysSection />
        <WebhooksSection />
        <ActivitySection />
      </Sections>
    </div>
  );
}
