interface Props {
  /** Something else of the call is large: it plays on out of sight. */
  parked: boolean;
}

/** The video that the call watches, with its controls. It shows nothing while nobody watches. */
export function WatchStage(_props: Props) {
  return null;
}
