import type { Scene } from "../../../../bridge/records/tabletop/Scene";
import { fileUrl } from "../../basics/client";
import type { ThemeLook } from "../../basics/map/looks";

interface Props {
  scene: Pick<Scene, "widthPx" | "heightPx" | "backgroundFileId">;
  theme: ThemeLook;
}

/** What lies below all pieces of a map, and as far as it goes. */
export const MapArea = ({ scene, theme }: Props) => {
  const { widthPx: width, heightPx: height, backgroundFileId } = scene;
  return (
    <>
      <rect width={width} height={height} fill={theme.swatches[0]} fillOpacity={0.24} />
      {backgroundFileId && (
        <image
          href={fileUrl(backgroundFileId)}
          width={width}
          height={height}
          preserveAspectRatio="none"
        />
      )}
    </>
  );
};
