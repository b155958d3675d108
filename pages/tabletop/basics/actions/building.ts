import type { KeptMap, Scene } from "../../../../bridge/records/tabletop/Scene";
import type { Cf } from "../cf";
import { api } from "../client";
import { reuseScene } from "../reuseTable";
import { scene } from "../shapes/scene";

/**
 * Changes what is drawn on the map on show, which the server keeps whole. So `edit` is given the newest map,
 * and runs again on what it has already changed.
 */
export function editMap(cf: Cf, edit: (built: KeptMap) => KeptMap): void {
  const { ctl, t, say } = cf.getState();
  const id = t.scene?.id;
  if (!id) return;
  void ctl.change<Scene>(
    `scene ${id}`,
    {
      show: (now) =>
        now.scene?.id === id
          ? { ...now, scene: { ...now.scene, built: edit(now.scene.built) } }
          : now,
      async send({ scene: newest }) {
        // The table may be on another scene by now, and this one's newest map is not known here.
        if (newest?.id !== id) return null;
        return api.patch(`/campfire/scenes/${id}`, scene, { built: newest.built });
      },
      take: (now, answer) =>
        now.scene?.id === id ? { ...now, scene: reuseScene(now.scene, answer) } : now,
    },
    say,
  );
}
