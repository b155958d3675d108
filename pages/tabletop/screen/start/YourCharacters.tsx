import type { CampaignSummary } from "../../../../bridge/records/tabletop/Campaign";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { PlusIcon } from "../../../foundation/icons/editing";
import { fileUrl } from "../../basics/client";
import { IMAGE_ACCEPT, pickFile } from "../../basics/files";
import { givePortrait, type MyCharacter } from "./campaigns";
import styles from "./StartBoard.module.css";

interface Props {
  /** The key of their list. */
  place: string;
  campaigns: readonly CampaignSummary[];
  tell: (problem: string | null) => void;
  onPick: (campaignId: string) => void;
}

/** Who I am in each of the campaigns that I play in. */
export function YourCharacters({ place, campaigns, tell, onPick }: Props) {
  const isOne = campaigns.length === 1;
  return (
    <section className={styles.characters}>
      <h2>Your character</h2>
      <ul>
        {campaigns.map(({ id, name, myCharacter }) => (
          <li key={id} className={styles.character}>
            {myCharacter ? (
              <Character
                place={place}
                campaignId={id}
                character={myCharacter}
                campaign={isOne ? null : name}
                tell={tell}
              />
            ) : (
              <>
                <span className={styles.portrait}>
                  <PlusIcon size={20} />
                </span>
                <p className={styles.words}>
                  <b className={styles.name}>No character yet</b>
                  <span className={styles.line}>
                    <EmojiText
                      text={`${isOne ? "" : `${name}: `}open the table and make one in the Sheet tab.`}
                    />
                  </span>
                </p>
                <Button small look="quiet" onClick={() => onPick(id)}>
                  Open the table
                </Button>
              </>
            )}
          </li>
        ))}
      </ul>
    </section>
  );
}

interface CharacterProps extends Pick<Props, "place" | "tell"> {
  campaignId: string;
  character: MyCharacter;
  /** Where there are several. */
  campaign: string | null;
}

function Character({ place, campaignId, character, campaign, tell }: CharacterProps) {
  const { id, name, portraitFileId, line } = character;
  const [busy, run] = useBusy();

  async function change(): Promise<void> {
    const picture = await pickFile(IMAGE_ACCEPT);
    if (!picture) return;
    tell(null);
    await run(() => givePortrait(place, campaignId, id, picture, tell));
  }

  return (
    <>
      <span className={styles.portrait}>
        {portraitFileId ? (
          <img src={fileUrl(portraitFileId)} alt="" />
        ) : (
          ([...name][0]?.toUpperCase() ?? "?")
        )}
      </span>
      <p className={styles.words}>
        <b className={styles.name}>
          <EmojiText text={name} />
        </b>
        <span className={styles.line}>
          <EmojiText text={[line, campaign].filter(Boolean).join(" · ")} />
        </span>
      </p>
      <Button small look="quiet" disabled={busy} aria-busy={busy} onClick={() => void change()}>
        {busy ? "Uploading…" : portraitFileId ? "Change portrait" : "Upload portrait"}
      </Button>
    </>
  );
}
