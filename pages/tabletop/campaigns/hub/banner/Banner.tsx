import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { type CfContextValue, useCf } from "../../../basics/cf";
import { fileUrl } from "../../../basics/client";
import { RULES_LABEL, rulesOf } from "../../../rules/rulesSets";
import { useHub } from "../hubCopy";
import styles from "./Banner.module.css";
import { Landscape } from "./Landscape";

const gameMasters = ({ t }: CfContextValue): string =>
  t.members
    .filter(({ role }) => role === "gm")
    .map(({ user }) => user?.displayName || "Someone")
    .join(", ");

/** What the campaign is called and about, before a picture of its own. */
export function Banner() {
  const id = useCf(({ t }) => t.campaign.id);
  const name = useCf(({ t }) => t.campaign.name);
  const rules = useCf(({ t }) => rulesOf(t.campaign.settings));
  const names = useCf(gameMasters);
  const pitch = useHub((hub) => hub.pitch);
  const fileId = useHub((hub) => hub.bannerFileId);
  const people = useHub(({ party }) => party.length);
  return (
    <div className={styles.banner}>
      {fileId ? (
        <img src={fileUrl(fileId)} alt="" />
      ) : (
        <Landscape campaignId={id} people={people} />
      )}
      <div className={styles.words}>
        <p className={styles.line}>
          <span>{RULES_LABEL[rules]}</span>
          <EmojiText text={`Game master: ${names}`} />
        </p>
        <h2>
          <EmojiText text={name} />
        </h2>
        {pitch && (
          <p className={styles.pitch}>
            <EmojiText text={pitch} />
          </p>
        )}
      </div>
    </div>
  );
}
