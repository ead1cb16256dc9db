import { useState, type ReactNode } from "react";
import IconFlag from "~icons/tabler/flag";
import IconLink from "~icons/tabler/link";
import { photo } from "../../backend/records/photo.ts";
import type { TargetSearchType } from "../../src/core/enumerations.ts";
import type { UserSimple } from "../../src/core/records/users.ts";
import { PagedList, type LoadPage } from "../../src/core/state/PagedList.ts";
import { FilterSelectionBox } from "../../src/features/search/FilterSelectionBox.tsx";
import { SortSelectionBox } from "../../src/features/search/SortSelectionBox.tsx";
import { chooseFromSheet } from "../../src/widgets/sheets/chooseFromSheet.tsx";

const NAMES = ["Nguyễn Thị Ánh Tuyết", "Hội Chữ thập đỏ huyện Hướng Hóa", "Trần Văn Bình", "Đỗ Quyên"];
const PAGE = 20;

const people = Array.from({ length: location.search.includes("nobody") ? 0 : 45 }, (_, index): UserSimple => ({
  id: `${index}`,
  fullname: `${NAMES[index % NAMES.length]}${index < NAMES.length ? "" : ` ${index}`}`,
  username: index % 4 === 3 ? null : `ban.dong.hanh.${index === 1 ? "cung.moi.nguoi" : index}`,
  profilePhoto: photo(`avatar-${index}-${NAMES[index % NAMES.length]}`, 400, 400),
  followed: true,
  verified: index % 4 === 1,
  blocked: false,
  incognito: false,
}));

let failuresLeft = location.search.includes("fails") ? 1 : 0;

const search =
  (text: string): LoadPage<UserSimple, string> =>
  async (cursor) => {
    const from = Number(cursor ?? 0);
    if (from > 0 && failuresLeft-- > 0) throw new Error("The next page fails once");
    const found = people.filter((person) => person.fullname.includes(text));
    const next = from + PAGE < found.length ? `${from + PAGE}` : undefined;
    return { items: found.slice(from, from + PAGE), next };
  };

const accounts = new PagedList(search(""));
void accounts.reload();

export default function ListSheets(): ReactNode {
  const [told, setTold] = useState<unknown[]>([]);
  const [selectedIds, setSelectedIds] = useState<readonly string[]>([]);
  const [searchType, setSearchType] = useState<TargetSearchType>();
  const tell = (...what: unknown[]) => setTold((before) => [...before, what.join(" ")]);

  const openMenu = async () => {
    const data = [
      { id: "copy", title: "Sao chép đường dẫn tới trang", icon: <IconLink /> },
      {
        id: "report",
        title: "Báo cáo vi phạm của tài khoản này",
        icon: <IconFlag />,
        subtitle: "Chúng tôi giữ kín tên bạn",
      },
    ];
    tell("menu", await chooseFromSheet({ name: "Trang cá nhân", data }));
  };

  return (
    <div className="p-4">
      <div className="flex gap-3">
        <SortSelectionBox
          searchType={searchType}
          onConfirm={(order) => {
            setSearchType(order);
            tell("sort", order);
          }}
          onReset={() => setSearchType(undefined)}
        />
        <FilterSelectionBox
          accounts={accounts}
          selectedIds={selectedIds}
          onConfirm={(ids) => {
            setSelectedIds(ids);
            tell("filter", ...ids);
          }}
          onReset={() => setSelectedIds([])}
          onSearch={(text) => {
            tell("search", `"${text}"`);
            void accounts.reload(search(text));
          }}
        />
      </div>
      <button type="button" className="min-h-10" onClick={openMenu}>
        Mở menu
      </button>
      <p role="status">{told.join("; ")}</p>
    </div>
  );
}
