/*
 * Shows the pictures for empty screens, the scenes built around them in several layouts, and the
 * skeletons for loading. KINDS comes from the keys of PICTURES, so a picture added there turns up
 * here by itself. Only PageScene has state; the other specimens are given fixed props.
 */
import { useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { Art, type SceneKind } from "../../foundation/scenes/Art";
import { EmptyScene, SceneLink } from "../../foundation/scenes/EmptyScene";
import { PICTURES } from "../../foundation/scenes/pictures";
import { ListSkeleton, MessagesSkeleton } from "../../foundation/scenes/Skeletons";
import { Captioned, Specimen } from "../Specimen";

/**
 * Object.keys is typed as string[] whatever the object, so the cast is needed to use the keys as
 * kinds.
 */
const KINDS = Object.keys(PICTURES) as SceneKind[];

/**
 * Lets the actions change the picture in place: it starts with friends, Add a friend leads to
 * hello, Add another to group, and Start again back to friends. Title and text stay as they are,
 * so kind is the one thing that changes.
 */
function PageScene() {
  const [kind, setKind] = useState<SceneKind>("friends");
  return (
    <EmptyScene
      kind={kind}
      title="Every glow starts with one friend"
      text="Send your invite link. You’ll automatically be friends as soon as they join."
      actions={
        <>
          <Button onClick={() => setKind("hello")}>Add a friend</Button>
          <Button look="quiet" onClick={() => setKind("group")}>
            Add another
          </Button>
          <SceneLink onClick={() => setKind("friends")}>Start again</SceneLink>
        </>
      }
    />
  );
}

export function Section() {
  return (
    <>
      <Specimen title="Pictures">
        {KINDS.map((kind) => (
          <Captioned key={kind} caption={kind}>
            <Art kind={kind} />
          </Captioned>
        ))}
      </Specimen>
      <Specimen title="As a page">
        <PageScene />
      </Specimen>
      <Specimen title="Small, by night, and as a card">
        <EmptyScene
          kind="hello"
          layout="small"
          title="No chats yet"
          text="Messages and group chats with friends will show up here."
        />
        <div style={{ background: "var(--code-panel)", borderRadius: "var(--radius)" }}>
          <EmptyScene
            kind="caughtUp"
            layout="small"
            night
            title="You’re all caught up"
            text="Every message is read. Your fireflies are safe in the jar for now."
          />
        </div>
        <EmptyScene kind="hello" layout="card" title="Say hi to Theo 👋" text="It starts here." />
      </Specimen>
      <Specimen title="While loading" column>
        <ListSkeleton rows={3} label="Loading chats" />
        <MessagesSkeleton />
      </Specimen>
    </>
  );
}
