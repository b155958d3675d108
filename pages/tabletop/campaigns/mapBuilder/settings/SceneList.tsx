import { Tag } from "../../../../foundation/controls/Badge";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { reveal } from "../../../../foundation/reveal";
import { useCf } from "../../../basics/cf";
import { PanelPart } from "../../../table/PanelPart";
import { type OpenSceneStore, useIfOpen } from "../openScene";
import { SceneActions } from "./SceneActions";
import styles from "./SceneList.module.css";

interface Props {
  /** Another scene is on its way: the open one rests. */
  isFetching: boolean;
  /** A new one is being made. */
  isMaking: boolean;
  onOpen: (id: string) => void;
  onMake: () => void;
  onDelete: (open: OpenSceneStore) => Promise<void>;
}

/** The maps of the campaign. It stays while one takes the place of another. */
export function SceneList({ isFetching, isMaking, onOpen, onMake, onDelete }: Props) {
  const scenes = useCf(({ t }) => t.scenes);
  const activeId = useCf(({ t }) => t.campaign.activeSceneId);
  const openId = useIfOpen((open) => open?.scene.id);
  const make = (
    <Button look="quiet" small disabled={isMaking} aria-busy={isMaking} onClick={onMake}>
      + New scene
    </Button>
  );
  return (
    <div className={styles.scenes}>
      <PanelPart title="Scenes in this campaign" aside={make}>
        <ol className={styles.list}>
          {scenes.map(({ id, name }, at) => (
            <li key={id} ref={id === openId ? reveal : undefined}>
              <button
                type="button"
                className={styles.scene}
                aria-current={id === openId}
                title={name}
                onClick={() => onOpen(id)}
              >
                <span>
                  <EmojiText text={`${at + 1} · ${name}`} />
                </span>
                {id === openId && <span>{" · editing"}</span>}{" "}
                {id === activeId && <Tag>Players see this</Tag>}
              </button>
            </li>
          ))}
        </ol>
        {openId && (
          <div inert={isFetching} className={styles.actions}>
            <SceneActions key={openId} onDelete={onDelete} />
          </div>
        )}
      </PanelPart>
    </div>
  );
}
