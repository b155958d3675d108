import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useCf } from "../../../basics/cf";
import { Portrait } from "../../../basics/Portrait";
import { Section } from "../../../characters/Section";
import { Vital } from "../../../characters/sheet/Vital";
import { useHub } from "../hubCopy";
import { countBegun } from "./evenings";
import { LevelUpCharacter } from "./LevelUpCharacter";
import { LevelUpParty } from "./LevelUpParty";
import styles from "./PartyProgress.module.css";

/** How far the party has come, and the ways to its next level. */
export const PartyProgress = ({ openedAt }: { openedAt: number }) => (
  <Section title="Party progress">
    <Tiles openedAt={openedAt} />
    <div className={styles.ways}>
      <LevelUpCharacter />
      <LevelUpParty />
    </div>
    <Party />
  </Section>
);

function Tiles({ openedAt }: { openedAt: number }) {
  const isByXp = useCf(({ t }) => t.campaign.settings.leveling === "xp");
  const level = useHub(({ progress }) => progress.level);
  const played = useHub(
    ({ progress, sessions }) => progress.sessionsBefore + countBegun(sessions, openedAt),
  );
  const quests = useHub(({ quests }) => quests.length);
  const done = useHub(({ quests }) => quests.filter(({ status }) => status === "done").length);
  return (
    <div className={styles.tiles}>
      <Vital value={`Level ${level}`} label={isByXp ? "Experience points" : "Milestones"} />
      <Vital value={played} label="Sessions played" />
      <Vital value={`${done} / ${quests}`} label="Quests done" />
    </div>
  );
}

function Party() {
  const party = useHub((hub) => hub.party);
  if (party.length === 0) return null;
  return (
    <div className={styles.party}>
      <h4>The party</h4>
      <ul aria-label="The party" className={styles.people}>
        {party.map(({ characterId, name, portraitFileId, level }) => (
          <li key={characterId}>
            <Portrait character={{ id: characterId, name, portraitFileId }} size={28} />
            <span>
              <EmojiText text={name} />
            </span>
            {` · ${level}`}
          </li>
        ))}
      </ul>
    </div>
  );
}
