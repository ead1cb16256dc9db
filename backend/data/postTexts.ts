/** Short words on a coloured ground. */
export const SAYINGS = [
  "Cảm ơn vì hôm nay vẫn còn sức để giúp một ai đó.",
  "Cho đi không làm ta nghèo đi, chỉ làm đường về nhà ngắn lại.",
  "Tối nay có ai còn thức cùng đoàn xe không?",
  "Vừa nhận tin: con đã qua cơn nguy kịch rồi mọi người ơi! ❤️",
  "Một hộp cơm hôm nay, một nụ cười cả ngày.",
  "Mưa rồi. Mong các bản trên cao bình an.",
  "Tuyển 5 bạn biết lái xe bán tải cho chuyến đi cuối tuần. Có cơm, có áo, không có lương 😄",
  "Sinh nhật mình năm nay xin không nhận quà. Ai thương thì góp cho các em một cuốn vở nhé.",
  "Người ta hỏi: làm mãi có hết người nghèo không? Không. Nhưng em bé hôm qua thì hết đói.",
  "Từng khoản nhỏ của cả nhà đều đã đến nơi. Xin cúi đầu cảm ơn.",
  "Ai ở gần bệnh viện tỉnh có nhóm máu O- không? Nhắn mình với!",
  "Chủ nhật này nghỉ một hôm. Ôm con đi chơi rồi thứ hai mình lại đi tiếp.",
  "Một năm nhìn lại: 31 thư viện, 4 cây cầu, 19 mái nhà, và rất nhiều lần lạc đường. Cảm ơn những người đã đi cùng, những người đứng phía sau, những người chưa từng gặp mặt mà vẫn gửi về từng khoản nhỏ đều đặn mỗi tháng. Chúc cả nhà năm mới khỏe mạnh, bình an và luôn còn chỗ trong tim cho một người lạ.",
  "Xin một lời chúc cho em.",
  "Hẹn gặp lại ở bản!",
];

/** What goes with a video. */
export const CLIPS = [
  "30 giây ở {}: tiếng trống vào lớp trong ngôi trường mới.",
  "Mọi người hỏi đường vào {} thế nào. Đây ạ, và đây là đoạn dễ đi nhất.",
  "Các em hát tặng cả nhà. Nhớ bật tiếng nhé!",
  "Quay vội lúc nước lên. Cả đoàn an toàn, mọi người yên tâm.",
  "Một ngày của bếp, gói trong chưa đầy một phút.",
  "Khoảnh khắc em nhìn rõ mặt mẹ lần đầu tiên.",
  null,
  "Chú bộ đội cõng cụ bà qua suối ở {}. Xem đến cuối nhé.",
];

/** Pages that people pass on. */
export const LINKS = [
  {
    text: "Bài viết rất hay về cách một xã nghèo tự giữ rừng. Đọc mười phút, nghĩ cả ngày.",
    title: "Những người giữ rừng không lương",
    description: "Mười hai năm, 48 hộ dân thay nhau đi tuần 900 hecta rừng đầu nguồn.",
    page: "giu-rung",
    scene: "forest",
  },
  {
    text: "Dự báo cho miền Trung tuần này. Ai có người nhà ở vùng trũng thì nhắc giúp nhé.",
    title: "Mưa lớn diện rộng từ thứ Tư đến thứ Sáu",
    description: "Tổng lượng mưa phổ biến 200–350 mm, đề phòng lũ quét và sạt lở đất.",
    page: "du-bao-mua-lon",
    scene: "flood",
  },
  {
    text: null,
    title: "Cẩm nang sơ cứu khi trẻ bị đuối nước",
    description: "Sáu bước cần nhớ, có hình minh họa, in ra được để dán ở lớp học.",
    page: "so-cuu-duoi-nuoc",
    scene: "water",
  },
  {
    text: "Sao kê tháng này của nhóm đây ạ. Ai thấy dòng nào khó hiểu thì hỏi ngay dưới bài.",
    title: "Báo cáo thu chi tháng của Quỹ",
    description: "Toàn bộ 1.204 giao dịch, kèm ảnh hóa đơn.",
    page: "bao-cao-thu-chi",
    scene: "books",
  },
  {
    text: "Mình hay được hỏi tặng quần áo cũ thế nào cho đúng. Có bài này viết kỹ lắm, từ cách giặt, gấp, phân loại đến chuyện vì sao không nên gửi áo mỏng lên vùng cao: https://example.org/tang-quan-ao-cu",
    title: "Tặng quần áo cũ: năm điều nên biết",
    description: null,
    page: "tang-quan-ao-cu",
    scene: "clothes",
  },
  {
    text: "Đăng ký hiến máu Chủ nhật Đỏ tại đây nhé mọi người.",
    title: "Đăng ký hiến máu tình nguyện",
    description: "Chọn ngày, giờ và điểm hiến gần bạn nhất.",
    page: "hien-mau",
    scene: "hospital",
  },
  {
    text: "Danh sách ký nhận của cả ba bản, ai cần tra cứu thì xem ở đây.",
    title: "Danh sách ký nhận quà Tết",
    description: null,
    page: "danh-sach-ky-nhan",
    scene: null,
  },
] as const;

/** What somebody writes who has nothing to report. */
export const CHATTER = [
  "Về đến nhà rồi. Người thì mệt mà lòng thì vui.",
  "Ảnh cũ, người cũ, chuyện cũ. Mà nhớ thì vẫn mới.",
  "Cuối tuần này có đoàn đi {}, còn ba chỗ trống trên xe. Ai đi không ạ?",
  "Cảm ơn anh tài xế không chịu lấy tiền, chỉ xin đúng một tấm ảnh chung.",
  'Chị bán bún đầu ngõ vừa góp 20 nghìn và dặn: "Đừng ghi tên chị". Vâng, em không ghi ạ.',
  "Lần đầu đi tình nguyện, lần đầu biết nhóm bếp củi. Khói quá!",
  "{} mùa này đẹp lắm.",
  null,
  null,
];

/** Letters that nobody reads to the end without opening them. */
export const LONG_STORIES = [
  `Kể cả nhà nghe chuyến đi {} vừa rồi.

Đoàn xuất phát lúc 22 giờ đêm thứ Sáu, ba xe tải và một xe bán tải chở người. Dự kiến 6 giờ sáng đến nơi, nhưng đến đèo thì sương dày đến mức anh Tình phải đi bộ phía trước soi đèn pin cho xe bò theo. Bốn cây số, đi mất một tiếng rưỡi.

Đến 9 giờ, đường hết. Không phải đường xấu, mà là hết hẳn: trận mưa tuần trước đã lấy đi khoảng hai mươi mét. Bà con trong bản đã đứng chờ sẵn ở bên kia với gùi, với dây, với cả một con ngựa. Không ai bảo ai, mọi người xếp thành một hàng dài, chuyền tay từng thùng áo, từng bao gạo, từng chồng vở. 860 phần quà đi qua tay hơn một trăm người.

Trưa, cô hiệu trưởng nấu cơm. Có gà, có rau cải, có bát nước chấm cay đến chảy nước mắt. Cô kể hồi mới lên đây, lớp có chín em, giờ là bốn mươi ba. Có em đi học phải dậy từ bốn giờ. Mình hỏi các em có mệt không, một bạn trả lời: "Đi học không mệt, ở nhà gùi củi mới mệt".

Lúc trao áo, mình để ý một cậu bé cứ đứng mãi cuối hàng. Hỏi ra mới biết em không có tên trong danh sách, vì em chưa đến tuổi đi học, chỉ theo chị đến chơi. May là bao giờ nhóm cũng mang dư mười chiếc. Chiếc áo rộng thùng thình, em kéo khóa lên tận mũi rồi chạy biến, chắc sợ bị đòi lại.

Chiều về, xe nhẹ tênh mà chẳng ai nói câu nào. Đến thị trấn, anh Tình mới bảo: "Năm sau mình làm cái cầu nhé". Cả xe cười. Nhưng mình biết anh nói thật, vì cây cầu năm ngoái cũng bắt đầu bằng đúng câu ấy.

Danh sách ký nhận, hóa đơn xe, hóa đơn áo đều đã đăng trong mục chi tiêu. Tổng chi 240.800.000 đồng, còn dư 12.450.000 đồng chuyển sang chuyến tháng sau. Ai có câu hỏi, xin cứ để lại bình luận, hoặc đọc thêm ở https://example.org/nhat-ky/chuyen-di-dem-thu-sau-ba-xe-tai-va-mot-con-ngua

Cảm ơn cả nhà đã cho chúng mình được đi.`,
  `Gửi những người đã giúp con tôi,

Tôi không giỏi viết, nhờ cháu gái đánh máy hộ. Ngày 3 tháng trước, bác sĩ nói con tôi phải mổ ngay. Tôi hỏi hết bao nhiêu, bác sĩ nói, tôi ngồi xuống ghế và không đứng lên được nữa.

Tôi làm phụ hồ, vợ tôi bán rau. Cả đời chúng tôi chưa từng thấy số tiền đó. Đêm ấy tôi đã nghĩ đến nhiều chuyện không nên nghĩ.

Hai hôm sau có cô bên câu lạc bộ đến gặp, hỏi chuyện, chụp giấy tờ. Cô bảo cứ yên tâm. Tôi không yên tâm. Tôi nghĩ ai mà cho người lạ nhiều tiền như vậy.

Vậy mà bảy ngày sau thì đủ. Cháu gái đọc cho tôi nghe tên từng người. Có người cho năm triệu, có người cho hai chục nghìn. Có người ghi: "Con mình cũng từng nằm ở đó". Đọc đến đấy thì cháu tôi không đọc được nữa.

Con tôi về nhà hôm qua rồi. Nó đòi ăn xoài. Ở {} mùa này không có xoài, mẹ nó phải đi tận chợ huyện.

Tôi không biết trả ơn thế nào. Nhà tôi có vườn chuối, ai đi ngang xin ghé vào. Tôi cảm ơn.`,
];

/** Words that have no end and no blanks, as when somebody falls asleep on the keyboard. */
export const UNBROKEN = `Hihi${"ha".repeat(180)} vui quá là vui`;
