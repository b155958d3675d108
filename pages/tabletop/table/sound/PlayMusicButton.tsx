import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useCf } from "../../basics/cf";
import { useMusicPlayer } from "../../basics/sound/musicPlayer";

/**
 * Plays the music, for as long as the table is open. It shows only while the system wants a press before it
 * lets anything sound.
 */
export function PlayMusicButton() {
  const music = useCf(({ t }) => t.music);
  const tracks = useCf(({ t }) => t.tracks);
  const serverOffset = useCf((cf) => cf.serverOffset);
  const { blocked, resume } = useMusicPlayer(music, tracks, serverOffset);
  return (
    blocked && (
      <Button
        small
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          resume();
        }}
      >
        ♫ Play the music
      </Button>
    )
  );
}
