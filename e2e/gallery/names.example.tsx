import type { ReactNode } from "react";
import { Name } from "../../src/widgets/texts/Name.tsx";

const LONG = "Hội những người yêu thương trẻ em vùng cao ".repeat(5);

/** Names as people may choose them, among other words and beside them. */
export default function Names(): ReactNode {
  return (
    <div className="flex flex-col gap-4 p-4">
      {[LONG, "Mai \u202Eoàl", "نور"].map((name) => (
        <p key={name} className="text-body">
          <span>Tạo bởi</span> <Name verified>{name}</Name> <span>hôm qua</span>
        </p>
      ))}
      <div className="flex items-center gap-2">
        <Name verified className="font-bold">
          {LONG}
        </Name>
        <button type="button" className="min-h-10 shrink-0">
          Theo dõi
        </button>
      </div>
      <button type="button" className="min-h-10 self-start text-left">
        Tạo bởi <Name verified>{LONG}</Name>
      </button>
      <Name lines={2}>{LONG}</Name>
    </div>
  );
}
