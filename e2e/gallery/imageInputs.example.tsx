import { useState, type ReactNode } from "react";
import { photo } from "../../backend/records/photo.ts";
import type { Media } from "../../src/core/records/media.ts";
import { Form, useField } from "../../src/core/state/Form.ts";
import { ImageInput } from "../../src/features/media/inputs/ImageInput.tsx";
import { PhotosField } from "../../src/features/media/inputs/PhotosField.tsx";

interface Values {
  readonly medias: readonly Media[];
  readonly images: readonly File[];
}

const medias = Array.from({ length: 7 }, (_, at): Media => {
  return { id: `m${at}`, type: "PHOTO", urls: photo(`water-input-${at}`, 800, 600) };
});

/** The photos of a new record, and those of one that already has some. */
export default function ImageInputs(): ReactNode {
  const [added] = useState(() => new Form<Values>());
  const [edited] = useState(() => new Form<Values>({ initial: { medias } }));
  return (
    <div className="flex grow flex-col gap-8 overflow-y-auto p-4 pt-safe">
      <ImageInput title="Ảnh minh họa" {...useField(added, "images")} />
      <PhotosField medias={useField(edited, "medias")} images={useField(edited, "images")} hintText="Tối đa 10 ảnh" />
    </div>
  );
}
