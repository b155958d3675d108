import { useId, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { TabBar } from "../../../foundation/controls/TabBar";
import type { EmojiListing } from "../../../foundation/emoji/custom/api";
import { ArrowUpIcon } from "../../../foundation/icons/editing";
import { PhotoPicker } from "../../../foundation/photos/PhotoPicker";
import type { Photo } from "../../../foundation/photos/readPhoto";
import { Empty, SmallPrint } from "../../../foundation/rows/Section";
import { showToast } from "../../../foundation/toast";
import { Loading } from "../basics/Loading";
import { usePageCopy } from "../basics/pageCopy";
import { Cell } from "./Cell";
import styles from "./EmojiPage.module.css";
import { EMOJI, type Kind, STICKER } from "./kinds";
import { listings } from "./listing";
import { NewPicture } from "./NewPicture";

/** What members can put into their messages, and for those who may, the way to more. */
export function EmojiPage() {
  const listing = usePageCopy(listings);
  return listing ? <Listed listing={listing} /> : <Loading />;
}

function Listed({ listing }: { listing: EmojiListing }) {
  const panelId = useId();
  const [kind, setKind] = useState<Kind>(EMOJI);
  const { limits, canManage } = listing;
  const tabs = [EMOJI, STICKER].map((each) => ({
    kind: each,
    id: each.id,
    label: `${each.label} · ${listing[each.id].length} of ${limits[each.id]}`,
  }));
  const open = tabs.find((tab) => tab.kind === kind);
  const list = listing[kind.id];
  const limit = limits[kind.id];
  if (!open) return null;
  return (
    <div className={styles.page}>
      <div className={styles.head}>
        <TabBar
          label="Emoji or stickers"
          tabs={tabs}
          open={open}
          panelId={panelId}
          onOpen={(tab) => setKind(tab.kind)}
        />
        {canManage && <Upload key={kind.id} kind={kind} isFull={list.length >= limit} />}
        <div className={styles.meter}>
          <i style={{ width: `${Math.min(100, (100 * list.length) / Math.max(limit, 1))}%` }} />
        </div>
      </div>
      <div id={panelId} role="tabpanel" aria-label={kind.label} tabIndex={-1}>
        {list.length === 0 ? (
          <Empty>{kind.none}</Empty>
        ) : (
          <ul className={styles.grid} data-kind={kind.kind}>
            {list.map((item) => (
              <Cell key={item.id} kind={kind} item={item} canManage={canManage} />
            ))}
          </ul>
        )}
      </div>
      <SmallPrint>
        PNG, JPG, GIF or WebP. {kind.rules} Every picture is re-saved without its hidden details.
        {!canManage && " People with “Manage emoji & stickers” can add more."}
      </SmallPrint>
    </div>
  );
}

function Upload({ kind, isFull }: { kind: Kind; isFull: boolean }) {
  const [picked, setPicked] = useState<Photo | null>(null);
  return (
    <>
      <PhotoPicker
        whole
        readFile={kind.readFile}
        onPick={setPicked}
        onError={(problem) => problem && showToast(problem)}
      >
        {(open) => (
          <Button small disabled={isFull} onClick={open}>
            <ArrowUpIcon size={16} />
            {kind.upload}
          </Button>
        )}
      </PhotoPicker>
      {picked && <NewPicture kind={kind} picture={picked} onClose={() => setPicked(null)} />}
    </>
  );
}
