/*
 * Shows forum tags, the settings of a forum and the two lists around followed announcements. The
 * settings edit a draft that lives in Section, and nothing here saves it. The lists get FOLLOWED
 * from the gallery's sample answers.
 */
import { useState } from "react";
import { forumDraftOf, STARTER_TAGS } from "../../constellations/basics/forum/forumDraft";
import { TAG_COLOR_CHOICES } from "../../constellations/basics/forum/tags";
import { FollowersList } from "../../constellations/view/follows/FollowersList";
import { FollowingList } from "../../constellations/view/follows/FollowingList";
import { CloseDaysField } from "../../constellations/view/forum/CloseDaysField";
import { ForumSettingsFields } from "../../constellations/view/forum/ForumSettingsFields";
import { TagChip } from "../../constellations/view/forum/TagChip";
import { FOLLOWED } from "../answers";
import { Captioned, Specimen } from "../Specimen";

/**
 * One tag for all three captioned chips, so that only on and locked tell them apart.
 */
const GUIDE = { name: "Guide", color: "violet" };
const nothing = () => {};

export function Section() {
  // The function form builds the draft on the first render only. tags comes after the spread and
  // so replaces those of forumDraftOf, and it is a copy, so the draft and STARTER_TAGS don't share
  // an array. Changes from ForumSettingsFields are laid over the draft, so fields they leave out
  // keep their values.
  const [draft, setDraft] = useState(() => ({
    ...forumDraftOf({ forum: null }),
    tags: [...STARTER_TAGS],
  }));
  const [days, setDays] = useState(7);
  const nebula = { id: FOLLOWED.nebulaId };
  return (
    <>
      <Specimen title="Tags of a forum">
        {TAG_COLOR_CHOICES.map((color) => (
          <TagChip key={color} tag={{ name: color, color }} />
        ))}
        <Captioned caption="To pick">
          <TagChip tag={GUIDE} on={false} onClick={nothing} />
        </Captioned>
        <Captioned caption="Picked">
          <TagChip tag={GUIDE} onClick={nothing} />
        </Captioned>
        <Captioned caption="For the staff">
          <TagChip tag={GUIDE} on={false} locked onClick={nothing} />
        </Captioned>
      </Specimen>
      <Specimen title="Settings of a forum" column>
        <ForumSettingsFields
          draft={draft}
          onChange={(changes) => setDraft({ ...draft, ...changes })}
        />
        <CloseDaysField what="signals" value={days} onChange={setDays} />
      </Specimen>
      <Specimen title="Announcements that others follow" column>
        <FollowersList
          constellation={{ ...FOLLOWED, me: { owner: true, permissions: [] } }}
          nebula={nebula}
        />
        <FollowingList constellation={FOLLOWED} nebula={nebula} />
      </Specimen>
    </>
  );
}
