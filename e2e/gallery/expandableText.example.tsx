import { useState, type ReactNode } from "react";
import { ExpandableText } from "../../src/widgets/texts/ExpandableText.tsx";

const STORY =
  "Chị Hồ Thị Nghiêng, 34 tuổi, một mình nuôi ba con nhỏ ở bản Ka Tăng. Trận lũ đêm 27 tháng 9 cuốn trôi căn nhà sàn cùng toàn bộ lúa giống của gia đình. Mọi đóng góp của bạn sẽ được dùng để dựng lại mái nhà trước Tết.";
const ADDRESS =
  "https://example.org/chien-dich/dung-lai-mai-nha-cho-chi-nghieng-o-ban-ka-tang-xa-thuan-huyen-huong-hoa-tinh-quang-tri-truoc-tet-nguyen-dan?nguon=chia-se&ngay=2024-10-02#cap-nhat";

const texts: Record<string, string> = {
  story: STORY,
  short: "Cảm ơn mọi người!",
  fits: "Hai dòng vừa đủ: cảm ơn mọi người đã chung tay giúp gia đình chị Nghiêng nhé.",
  blanks: "\n\nGạo\nMì\nNước\n\n",
  address: `Xem thêm tại ${ADDRESS} nhé cả nhà`,
  lines: "Danh sách:\n\n- Gạo\n- Mì\n- Nước\n\nXin cảm ơn!",
  shouting: "HỘI CHỮ THẬP ĐỎ HUYỆN HƯỚNG HÓA TRÂN TRỌNG CẢM ƠN CÁC NHÀ HẢO TÂM ĐÃ ĐÓNG GÓP TRONG THÁNG NÀY",
  faces: `Vui quá ${"👨‍👩‍👧‍👦🇻🇳❤️".repeat(30)}`,
  families: "👩🏽‍❤️‍💋‍👨🏿👨‍👩‍👧‍👦".repeat(50),
  sentence: `Cảm ơn mọi người nhiều. ${"Gạo. ".repeat(60)}`,
};

export default function ExpandableTexts(): ReactNode {
  const [opened, setOpened] = useState("");
  return (
    <div className="flex flex-col gap-4 overflow-auto p-4">
      {Object.entries(texts).map(([name, text]) => (
        <section key={name} aria-label={name}>
          <ExpandableText text={text} collapsedMaxLines={3} onTapLink={setOpened} />
        </section>
      ))}
      <section aria-label="comment" className="ml-20 rounded-lg bg-fill p-2">
        <ExpandableText text={STORY} prefix="Nguyễn Thị Ánh Tuyết" collapsedMaxLines={2} />
      </section>
      <p role="status">{opened}</p>
    </div>
  );
}
