interface PhotoObject {
  readonly url: string;
  readonly dimension: { readonly width: number; readonly height: number } | null;
}

export type PhotoRecord = Record<"small" | "medium" | "large", PhotoObject>;

/** A picture in three sizes, drawn on request by /server/pictures. */
export function photo(name: string, width = 600, height = 600): PhotoRecord {
  const size = (scale: number) => {
    const dimension = { width: Math.round(width * scale), height: Math.round(height * scale) };
    return {
      url: `/server/pictures/${encodeURIComponent(name)}/${dimension.width}x${dimension.height}.jpg`,
      dimension,
    };
  };
  return { small: size(0.25), medium: size(0.5), large: size(1) };
}

/** An uploaded picture, which stays as it is in every size. */
export function uploaded(url: string): PhotoRecord {
  const picture = { url, dimension: null };
  return { small: picture, medium: picture, large: picture };
}
