import {
  type LocalParticipant,
  type LocalTrack,
  type LocalTrackPublication,
  ParticipantEvent,
  type TrackPublishOptions,
} from "livekit-client";

/**
 * Publishes a track until its `life` is aborted, which may be before anybody has seen it. That is
 * aborted too when the track ends by itself, or can't be published.
 */
export async function publishWhile(
  life: AbortController,
  local: LocalParticipant,
  track: LocalTrack,
  options?: TrackPublishOptions,
): Promise<void> {
  const { signal } = life;
  const isOver = () => track.mediaStreamTrack.readyState === "ended";

  function end(): void {
    track.stop();
    const published = [...local.trackPublications.values()];
    if (published.some((publication) => publication.track === track)) {
      local.unpublishTrack(track).catch(() => {});
    }
  }
  // The client would wait for its publication then, and leave a refusal to nobody.
  track.mediaStreamTrack.addEventListener("ended", (event) => {
    event.stopImmediatePropagation();
    life.abort();
  });
  // When the line comes back, each track is published anew: those go on.
  const look = (unpublished: LocalTrackPublication) => {
    if (unpublished.track === track && isOver()) life.abort();
  };
  local.on(ParticipantEvent.LocalTrackUnpublished, look);
  signal.addEventListener("abort", () => {
    local.off(ParticipantEvent.LocalTrackUnpublished, look);
    end();
  });

  try {
    await local.publishTrack(track, options);
  } catch (error) {
    if (signal.aborted) return;
    life.abort();
    throw error;
  }
  if (isOver()) life.abort();
  if (signal.aborted) end();
}
