import { useState, type ReactNode } from "react";
import { photo } from "../../backend/records/photo.ts";
import type { Media } from "../../src/core/records/media.ts";
import { Form, useField } from "../../src/core/state/Form.ts";
import { ImageInput } from "../../src/features/media/inputs/ImageInput.tsx";
import { ImageInputAddReportDonateWidget } from "../../src/features/media/inputs/ImageInputAddReportDonateWidget.tsx";
import { MSwitchListTile } from "../../src/widgets/fields/MSwitchListTile.tsx";

const MOST = 10;

const stored = Array.from({ length: 7 }, (_, at): Media => {
  return { id: `m${at}`, type: "PHOTO", urls: photo(`water-input-${at}`, 800, 600) };
});

/** The photos of a new record, and those of one that already has some. */
export default function ImageInputs(): ReactNode {
  const [form] = useState(() => new Form<{ images: readonly File[] }>());
  const [media, setMedia] = useState<readonly Media[]>(stored);
  const [files, setFiles] = useState<readonly File[]>([]);
  const [isEdited, setEdited] = useState(true);
  const left = MOST - media.length - files.length;
  return (
    <div className="flex grow flex-col gap-8 overflow-y-auto p-4 pt-safe">
      <ImageInput title="Ảnh minh họa" {...useField(form, "images")} />
      <MSwitchListTile title="Sửa" value={isEdited} onChanged={setEdited} />
      <ImageInputAddReportDonateWidget
        media={media}
        files={files}
        onFilesChanged={setFiles}
        onMediaRemoved={setMedia}
        buttonText="Thêm ảnh chứng từ"
        hintText="Tối đa 10 ảnh"
        canRemove={isEdited}
        canAdd={left > 0}
        editable={isEdited}
        maxChooseImage={left}
      />
    </div>
  );
}
