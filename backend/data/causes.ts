/*
 * Holds the texts and prices from which campaigns get their content, sorted by cause. `campaign`
 * in campaigns.ts looks a cause up by its key, takes its category, and has `story` pick one
 * opening, one reason, one plan and one of the shared closings. These are joined with blank lines,
 * and only then is the place put in wherever {} stands. The key itself also goes into the names of
 * the campaign's pictures, so it is more than a label.
 */
import type { MarkerType } from "../../src/features/situation/enumerations.ts";

/** What people give for. Its name is also the scene that pictures show. */
export interface Cause {
  /**
   * Copied into a campaign when it is made, so a later change to the campaign's own category
   * leaves this one alone. Several causes may share a category: bridge, clothes, water, house and
   * elder all count as "POVERTY_ERADICATION", while meal alone stands for "HUNGER_ERADICATION" and
   * hospital alone for "ANOTHER". The causes together cover all five categories of the list in
   * categories.ts, so a filter by any of them has a cause behind it.
   */
  readonly category: MarkerType;
  /** The beginning of a campaign's story, its reason and its plan, each told in different ways; {} is the place. */
  readonly opening: readonly string[];
  /**
   * Picked independently of the opening and the plan, so each reason has to make sense after every
   * opening of its cause and before every plan. A detail found in just one opening, such as a
   * person's name, should not be relied on here. None of the present reasons contains {}, but one
   * could: the place is put in after the parts are joined, so the marker works in any of them.
   */
  readonly reason: readonly string[];
  /**
   * One plan is picked for each story, and a closing that knows nothing of the cause follows it.
   * The number of different stories is the product of the choices: school has 2 openings, 2
   * reasons and 2 plans, which with 4 closings makes 32, while books has one of each and so makes
   * 4. Adding a second plan to books would double that to 8.
   */
  readonly plan: readonly string[];
  /** What posts tell beside photos. */
  readonly posts: readonly string[];
  /** What the money goes into. */
  readonly spendings: readonly (readonly [name: string, unit: string, price: number])[];
}

/**
 * `satisfies` checks every entry against `Cause` but keeps the exact keys, which `CauseName`
 * needs; a plain `Record<string, Cause>` annotation would widen them to any string. Prices are
 * whole amounts for one unit, unlike the campaign rows, whose targets are multiplied by a million.
 * Some repeat figures from the texts and have to change with them: in clothes, 165,000 for the
 * coat, 78,000 for the boots and 37,000 for hat and socks make the 280,000 that the plan names for
 * one gift, and in flood the family box costs the 450,000 that the plan states.
 */
export const CAUSES = {
  school: {
    category: "EDUCATION",
    opening: [
      "Điểm trường {} có 43 em học trong ba phòng tạm ghép bằng tre nứa. Mùa mưa, cô giáo vừa giảng bài vừa kê xô hứng nước; mùa đông, gió lùa qua vách khiến các em phải ngồi sát vào nhau cho đỡ rét.",
      "Từ trung tâm xã {} vào điểm trường phải đi bộ gần hai giờ, qua hai con suối. Ở đó có một lớp học mái lá, nền đất, nơi 28 đứa trẻ từ ba đến mười tuổi học chung một bảng đen đã nứt.",
    ],
    reason: [
      "Năm ngoái, trận lốc đầu mùa đã cuốn mất nửa mái lớp. Phụ huynh góp tre, góp công dựng lại, nhưng ai cũng biết nó không trụ nổi qua mùa mưa tới. Nhiều gia đình đã nghĩ đến chuyện cho con nghỉ học.",
      "Các thầy cô cắm bản ở đây đều còn trẻ. Họ không xin gì cho mình, chỉ mong bọn trẻ có một căn phòng đủ kín để viết chữ mà tay không run vì lạnh.",
    ],
    plan: [
      "Chúng tôi sẽ xây hai phòng học 50 m² tường gạch, mái tôn chống nóng, một nhà vệ sinh và một bể nước. Dân bản nhận phần san nền và chở cát; tiền quyên góp dùng cho vật liệu, thợ chính và bàn ghế.",
      "Dự toán gồm: móng và tường 45%, mái và cửa 25%, bàn ghế, bảng 15%, điện và nước 10%, dự phòng 5%. Bản vẽ do một nhóm kiến trúc sư trẻ tặng, không tính phí.",
    ],
    posts: [
      "Hôm nay đổ xong nền phòng học thứ hai ở {}. Bà con ra phụ từ 5 giờ sáng, đông hơn cả hôm qua!",
      "Buổi học đầu tiên trong lớp mới. Có em cứ sờ mãi vào bức tường vì chưa thấy tường nào phẳng như thế.",
      "Chở 40 bộ bàn ghế lên {}. Ba đoạn phải khiêng bộ, đến nơi thì trời đã tối mịt mà các em vẫn đứng chờ ở đầu dốc.",
      "Cô Mỷ dạy ở {} sáu năm rồi. Cô bảo năm nay là năm đầu tiên không phải nghỉ học vì mưa.",
      "Mái tôn đã lợp xong. Còn thiếu cửa sổ và một lớp sơn nữa thôi, cảm ơn cả nhà rất nhiều ạ.",
    ],
    spendings: [
      ["Xi măng", "bao", 92_000],
      ["Gạch không nung", "viên", 1_450],
      ["Tôn lợp mái chống nóng", "m²", 185_000],
      ["Bàn ghế học sinh", "bộ", 1_150_000],
      ["Công thợ xây", "ngày công", 450_000],
    ],
  },
  bridge: {
    category: "POVERTY_ERADICATION",
    opening: [
      "Con suối chảy qua {} mùa khô chỉ đến đầu gối, nhưng mùa mưa nước lên nhanh đến mức không kịp quay đầu. Học sinh hai bản bên kia phải nghỉ học trung bình 40 ngày mỗi năm vì không qua được suối.",
      "Cây cầu gỗ ở {} đã 17 năm tuổi. Ván mục, dây cáp gỉ, xe máy phải dắt bộ từng chiếc một. Tháng trước, một cụ bà trượt chân và may mắn được người đi sau giữ lại.",
    ],
    reason: [
      "Hơn 120 hộ dân sống bên kia suối. Muốn bán ngô, bán sắn, họ phải gùi bộ ra đường lớn; người ốm thì võng đi trong đêm. Một cây cầu nhỏ ở đây thay đổi cuộc sống của cả hai bản.",
    ],
    plan: [
      "Cầu dân sinh dài 24 m, rộng 2,2 m, bê tông cốt thép, chịu tải 2,5 tấn, do một đội kỹ sư tình nguyện thiết kế và giám sát. Dự kiến thi công 75 ngày, tránh mùa lũ.",
      "Xã đã đồng ý mặt bằng và góp 10% kinh phí. Phần còn lại dùng cho thép, xi măng, máy thi công và lan can. Mọi hóa đơn sẽ được đăng ở mục chi tiêu của chiến dịch.",
    ],
    posts: [
      "Hai mố cầu ở {} đã xong trước mùa mưa. Nhìn đơn giản vậy thôi chứ là gần một tháng dầm mình dưới suối của anh em đấy ạ.",
      "Chuyến xe đầu tiên qua cầu {} chở… 12 bao ngô và một chú lợn. Cả bản vỗ tay!",
      "Trước và sau. Không cần viết gì thêm.",
      "Sáng nay nước suối lên 1,6 m. Nếu là năm ngoái thì bọn trẻ lại phải nghỉ học rồi.",
    ],
    spendings: [
      ["Thép cầu D18", "kg", 17_500],
      ["Xi măng mác cao", "bao", 98_000],
      ["Thuê máy đào", "ca", 3_200_000],
      ["Lan can mạ kẽm", "m", 640_000],
      ["Cơm trưa cho bà con phụ việc", "suất", 30_000],
    ],
  },
  flood: {
    category: "CLIMATE_AND_DISASTERS",
    opening: [
      "Chỉ sau một đêm, nước ở {} dâng ngập mái nhà. Nhiều gia đình chỉ kịp bế con và dắt ông bà lên đồi, tài sản gom góp cả đời trôi theo dòng lũ.",
      "Đã ba ngày {} bị chia cắt. Đội cứu trợ của chúng tôi vào được bằng thuyền và gửi ra những hình ảnh đầu tiên: bà con ăn mì sống, uống nước mưa, ngủ trên gác bếp.",
    ],
    reason: [
      "Điều bà con cần nhất lúc này là nước sạch, thuốc, chăn khô và đồ ăn có thể dùng ngay. Khi nước rút, việc lớn hơn sẽ là dọn bùn, sửa nhà và có lại cây giống, con giống để sống tiếp.",
    ],
    plan: [
      "Đợt 1, trong 72 giờ: 500 suất gồm nước, lương khô, thuốc và đèn pin. Đợt 2, sau khi nước rút: hỗ trợ mỗi hộ 3 triệu đồng tiền mặt để mua lại vật dụng thiết yếu. Danh sách hộ nhận được thôn lập, niêm yết công khai và có chữ ký.",
      "Mỗi 450.000 đồng là một thùng cứu trợ đủ cho gia đình bốn người trong năm ngày. Chúng tôi mua hàng tại tỉnh bên để không làm giá ở vùng lũ tăng thêm.",
    ],
    posts: [
      "4 giờ sáng, thuyền thứ ba rời bến vào {}. Trên thuyền có 60 thùng nước, thuốc hạ sốt và rất nhiều áo phao.",
      "Nước đã rút ở {}, để lại lớp bùn dày đến đầu gối. Hôm nay 70 tình nguyện viên cùng thầy cô dọn xong trường mầm non.",
      "Bác Tư bảo mất hết, chỉ giữ được cái radio. Vậy mà bác vẫn nấu nước chè mời cả đoàn.",
      "Cập nhật: tuyến đường vào {} đã thông một làn. Đoàn xe tải chở gạo sẽ đi lúc 13 giờ chiều nay. Ai có xe gầm cao rảnh thì nhắn chúng mình nhé!",
      "Cần gấp: sữa bột cho trẻ dưới 1 tuổi và bỉm. Quần áo cũ hiện đã đủ, cả nhà đừng gửi thêm ạ.",
    ],
    spendings: [
      ["Thùng cứu trợ gia đình", "thùng", 450_000],
      ["Nước uống 19 lít", "bình", 42_000],
      ["Áo phao cứu sinh", "chiếc", 165_000],
      ["Xăng cho thuyền máy", "lít", 23_500],
      ["Hỗ trợ tiền mặt", "hộ", 3_000_000],
    ],
  },
  hospital: {
    category: "ANOTHER",
    opening: [
      "Bé Gia Hân ở {} mới 14 tháng tuổi, nặng chưa đầy bảy ký. Bé bị thông liên thất và hẹp động mạch phổi, mỗi lần khóc là môi tím lại. Bác sĩ nói bé cần được mổ trước khi tròn hai tuổi.",
      "Ở {}, em Sùng A Páo, 9 tuổi, đi bộ 200 mét phải ngồi nghỉ ba lần. Em mắc tim bẩm sinh từ khi lọt lòng, nhưng đến tháng trước mới được siêu âm lần đầu tiên nhờ đoàn khám lưu động.",
    ],
    reason: [
      "Bảo hiểm chi trả một phần, nhưng phần còn lại cùng tiền đi lại, ăn ở cho người nhà vẫn bằng ba năm thu nhập của gia đình. Bố mẹ em đã bán con trâu duy nhất để đưa con xuống bệnh viện.",
      "Ca mổ có tỉ lệ thành công trên 95% nếu làm đúng lúc. Điều duy nhất đứng giữa em và một cuộc sống bình thường là tiền.",
    ],
    plan: [
      "Toàn bộ số tiền được chuyển thẳng cho bệnh viện theo viện phí thực tế; nếu còn dư sẽ dành cho em bé tiếp theo trong danh sách chờ. Giấy ra viện và hóa đơn được đăng công khai, đã che thông tin riêng.",
    ],
    posts: [
      "Ca mổ kéo dài năm tiếng và đã thành công! Con vẫn đang ngủ, nhưng môi đã hồng rồi mọi người ơi.",
      "Ngày thứ 6 sau mổ: con ăn được nửa bát cháo và đòi xem hoạt hình.",
      "Hôm nay có 112 người đến hiến máu. Cảm ơn từng cánh tay, từng buổi sáng nhịn cà phê.",
      'Mẹ con bé gửi xuống một túi măng khô, kèm mảnh giấy: "Nhà em không có gì, biếu các bác".',
    ],
    spendings: [
      ["Viện phí ca mổ tim", "ca", 48_000_000],
      ["Xe đưa bệnh nhân về quê", "chuyến", 2_800_000],
      ["Suất ăn cho người nhà", "suất", 35_000],
      ["Thuốc sau mổ", "đợt", 1_900_000],
    ],
  },
  clothes: {
    category: "POVERTY_ERADICATION",
    opening: [
      "Sáng sớm ở {}, nhiệt độ có hôm chỉ còn 1 độ. Vậy mà nhiều em đến trường với đôi dép tổ ong và chiếc áo mỏng mặc lại của anh chị.",
      'Mỗi mùa đông, chúng tôi lại nhận được cuộc gọi từ thầy hiệu trưởng ở {}: "Năm nay rét sớm, các em vẫn chưa có áo". Cuộc gọi năm nay đến sớm hơn hai tuần.',
    ],
    reason: [
      "Quần áo cũ đã có nhiều nhóm gửi, nhưng thường quá rộng hoặc quá mỏng. Một chiếc áo phao vừa người, một đôi ủng và một đôi tất len giúp các em không phải chọn giữa đi học và ngồi bên bếp lửa.",
    ],
    plan: [
      "Mỗi phần quà trị giá 280.000 đồng gồm áo phao, mũ len, tất và ủng, đặt may theo số đo mà các cô đã gửi. Chúng tôi sẽ trao tận tay từng em và có danh sách ký nhận.",
      "Áo được đặt ở một xưởng của người khuyết tật tại Hà Nội, nên mỗi chiếc áo còn giữ việc làm cho một người nữa.",
    ],
    posts: [
      "860 chiếc áo đã đóng thùng xong. Cảm ơn các bạn sinh viên thức đến 2 giờ sáng để dán tên từng em lên từng chiếc!",
      "Ở {} sáng nay 3 độ. Màu cam là các em vừa nhận áo, nhìn từ trên đồi xuống như một vườn hoa.",
      "Có em mặc thử rồi cởi ra gấp lại, bảo để dành Tết mới mặc. Cô giáo phải dỗ mãi.",
      "Còn thiếu 74 đôi ủng cỡ 31 đến 33. Ai có mối xưởng giày thì chỉ giúp chúng mình với nhé.",
    ],
    spendings: [
      ["Áo phao trẻ em", "chiếc", 165_000],
      ["Ủng lót bông", "đôi", 78_000],
      ["Mũ len và tất", "bộ", 37_000],
      ["Thuê xe tải chở hàng", "chuyến", 6_500_000],
    ],
  },
  meal: {
    category: "HUNGER_ERADICATION",
    opening: [
      "Bữa trưa của học sinh bán trú ở {} nhiều hôm chỉ có cơm trắng với canh rau rừng. Các em mang theo cặp lồng từ 5 giờ sáng, đến trưa cơm đã nguội và khô.",
      "Bếp ăn của chúng tôi ở {} đỏ lửa từ 3 giờ sáng. Mỗi ngày 400 suất cháo và cơm được phát miễn phí cho bệnh nhân nghèo, người bán vé số, các cụ sống một mình.",
    ],
    reason: [
      "Một suất ăn đủ thịt, đủ rau chỉ 15.000 đồng. Nhưng giá gạo và giá ga đều tăng, quỹ bếp hiện chỉ đủ cho ba tuần nữa. Chúng tôi không muốn phải treo biển nghỉ.",
    ],
    plan: [
      "Số tiền quyên góp đủ nấu trong sáu tháng. Thực đơn, hóa đơn chợ và số suất mỗi ngày được ghi vào sổ, chụp lại và đăng hằng tuần. Ai ghé qua cũng có thể vào bếp phụ một tay.",
    ],
    posts: [
      "Thực đơn hôm nay: thịt kho trứng, canh bí đỏ, rau muống xào. 420 suất, hết sạch trong 35 phút.",
      "Chú Bảy chạy xe ôm, sáng nào cũng ghé rửa rau một tiếng rồi mới đi làm. Bếp nhỏ mà ấm là nhờ vậy đó.",
      'Bạn nhỏ ở {} nói với mình: "Hôm nào có thịt thì em không đau bụng lúc học Toán".',
      "Bếp xin nhận thêm: dầu ăn, nước mắm, hộp giấy. Rau thì bà con cho nhiều lắm rồi ạ!",
    ],
    spendings: [
      ["Gạo", "kg", 17_000],
      ["Thịt lợn", "kg", 118_000],
      ["Rau củ trong tuần", "tuần", 2_400_000],
      ["Bình ga 45 kg", "bình", 1_480_000],
      ["Hộp giấy đựng cơm", "hộp", 900],
    ],
  },
  books: {
    category: "EDUCATION",
    opening: [
      'Trường {} có 312 học sinh và một tủ sách với… 47 cuốn, phần lớn là sách giáo khoa cũ. Hỏi các em thích đọc gì, nhiều em lắc đầu: "Em chưa đọc truyện bao giờ".',
    ],
    reason: [
      "Chúng tôi tin một cuốn sách hay đến đúng lúc có thể mở ra cả một con đường. Bảy năm qua nhóm đã dựng 31 thư viện nhỏ; thư viện nào cũng có một thầy cô hoặc một bạn học sinh lớp lớn làm thủ thư.",
    ],
    plan: [
      "Mỗi thư viện gồm 800 đầu sách mới chọn theo độ tuổi, kệ gỗ thấp, thảm ngồi và đèn đọc. Chi phí khoảng 38 triệu đồng. Sách cũ xin đừng gửi về địa chỉ này, hãy tặng trường gần nhà bạn nhé.",
    ],
    posts: [
      "Thư viện số 32 đã mở cửa ở {}. Cuốn được mượn đầu tiên là Dế Mèn phiêu lưu ký.",
      "Góc đọc giờ ra chơi. Ồn ào nhất trường bỗng thành nơi yên lặng nhất trường.",
      "Tuần này các em ở {} viết thư cho tác giả. Có bạn viết hẳn bốn trang và kèm một bức tranh con trâu.",
    ],
    spendings: [
      ["Sách thiếu nhi", "cuốn", 46_000],
      ["Kệ gỗ thấp", "chiếc", 1_350_000],
      ["Thảm ngồi đọc", "tấm", 210_000],
      ["Cước chuyển sách", "chuyến", 1_700_000],
    ],
  },
  water: {
    category: "POVERTY_ERADICATION",
    opening: [
      "Mùa khô ở {}, một can nước 20 lít phải đi bộ bốn cây số mới có. Người gùi nước thường là phụ nữ và các bé gái, vì thế nhiều em đến lớp muộn hoặc nghỉ hẳn.",
      "Nước mặn năm nay vào {} sớm hơn một tháng. Ao đục, giếng mặn, 230 hộ dân phải mua nước ngọt với giá gấp mười lần bình thường.",
    ],
    reason: [
      "Trạm y tế xã cho biết gần một nửa số ca khám của trẻ dưới năm tuổi liên quan đến nước bẩn. Đây là chuyện có thể giải quyết được, không phải chờ thêm một mùa khô nữa.",
    ],
    plan: [
      "Chúng tôi sẽ lắp hệ thống lọc công suất 2.000 lít mỗi giờ, một bồn chứa 20 m³ và bốn vòi công cộng. Thôn cử hai người học vận hành, chi phí thay lõi lọc do các hộ góp 5.000 đồng mỗi tháng.",
    ],
    posts: [
      "Vòi nước đầu tiên ở {} chảy lúc 9 giờ 20 sáng nay. Bà cụ 82 tuổi là người hứng ca đầu tiên.",
      "Mẫu nước đã có kết quả xét nghiệm: đạt chuẩn nước ăn uống. Mình dán bản sao ngay cạnh bồn cho bà con yên tâm.",
      "Hôm nay đội lắp xong 1,2 km ống. Trời nắng 38 độ, cảm ơn cô chú mang nước dừa ra tận nơi.",
    ],
    spendings: [
      ["Máy lọc công suất lớn", "bộ", 68_000_000],
      ["Bồn inox 5 m³", "bồn", 14_500_000],
      ["Ống nhựa chịu áp", "m", 42_000],
      ["Xét nghiệm mẫu nước", "mẫu", 1_250_000],
    ],
  },
  house: {
    category: "POVERTY_ERADICATION",
    opening: [
      "Bà Tám ở {} năm nay 76 tuổi, nuôi hai cháu mồ côi trong căn chòi lá rộng chừng 12 m². Đêm mưa, ba bà cháu ngồi dồn vào góc không dột, chờ trời sáng.",
      "Vợ chồng anh Điểu Giang ở {} đều khiếm thị, sống bằng nghề đan giỏ. Căn nhà vách đất của anh chị đã nghiêng sau trận bão tháng chín và đang phải chống bằng bốn cây tre.",
    ],
    reason: [
      "Xã đã xếp gia đình vào diện được hỗ trợ, nhưng khoản hỗ trợ chỉ đủ phần móng. Hàng xóm hứa góp công. Chỉ cần thêm một chút nữa là có một mái nhà đúng nghĩa trước Tết.",
    ],
    plan: [
      "Nhà cấp bốn 36 m², tường gạch, mái tôn, nền cao tránh ngập, có nhà vệ sinh riêng. Tổng chi phí 85 triệu đồng, thợ địa phương làm trong 40 ngày.",
    ],
    posts: [
      'Bàn giao căn nhà thứ 19. Bà Tám đi một vòng, sờ từng bức tường rồi hỏi: "Thiệt là của bà hả con?"',
      "Ngày đầu đào móng ở {}. Chín anh em thợ không lấy công, chỉ xin chủ nhà một nồi cháo vịt.",
      "Mái lên rồi! Từ đêm nay mưa cũng không sao nữa.",
    ],
    spendings: [
      ["Gạch ống", "viên", 1_300],
      ["Tôn lạnh", "m²", 132_000],
      ["Cửa sắt", "bộ", 2_900_000],
      ["Công thợ", "ngày công", 400_000],
    ],
  },
  graduation: {
    category: "EDUCATION",
    opening: [
      "Em Lò Thị Xuân ở {} đỗ sư phạm với 27,5 điểm. Giấy báo nhập học được mẹ em gói trong túi ni lông, cất dưới gối, vì cả nhà chưa biết lấy đâu ra tiền xe xuống thành phố.",
      "Năm nay có 36 tân sinh viên ở {} đỗ đại học nhưng chưa chắc được đi học. Các em là con của người làm thuê, người bán vé số, có em mồ côi cả cha lẫn mẹ.",
    ],
    reason: [
      "Học phí có thể vay, nhưng tháng đầu tiên, khi phải đóng tiền trọ, mua chăn màn, sách vở cùng một lúc, mới là lúc nhiều em bỏ cuộc. Chúng tôi muốn các em bước qua được tháng đó.",
    ],
    plan: [
      "Mỗi suất học bổng 10 triệu đồng, trao một lần trước ngày nhập học, kèm một người anh, người chị đi trước đồng hành suốt năm nhất. Danh sách do trường phổ thông và xã cùng xác nhận.",
    ],
    posts: [
      'Xuân gửi tấm ảnh đầu tiên ở giảng đường, kèm tin nhắn: "Em đi học rồi cô ơi!"',
      "36 suất học bổng đã trao xong tại {}. Có một bạn xin nhận một nửa, nửa còn lại nhường cho bạn cùng lớp.",
      "Ba khóa học bổng đầu tiên đã ra trường. Bốn bạn trong số đó vừa trở lại làm người đồng hành cho các em khóa này.",
    ],
    spendings: [
      ["Suất học bổng", "suất", 10_000_000],
      ["Vé xe nhập học", "vé", 380_000],
      ["Bộ chăn màn", "bộ", 420_000],
    ],
  },
  forest: {
    category: "CLIMATE_AND_DISASTERS",
    opening: [
      "Mười năm qua, bờ biển ở {} lùi vào gần 80 mét. Nơi từng là rừng đước giờ là bãi lầy trơ gốc, mỗi mùa gió chướng sóng đánh thẳng vào đê.",
      "Sau những trận sạt lở, người dân {} bắt đầu hỏi nhau: đồi này ngày xưa có rừng không? Có, và chúng ta có thể trồng lại.",
    ],
    reason: [
      "Mỗi hecta rừng giữ đất, giữ nước và nuôi cá tôm cho cả trăm gia đình. Cây non cần được chăm ba năm đầu; trồng xong rồi bỏ đó thì chỉ đẹp trong ảnh.",
    ],
    plan: [
      "50.000 đồng cho một cây: 15.000 tiền giống, 10.000 công trồng, 25.000 chăm sóc trong ba năm. Bà con trong vùng là người trồng và người giữ, có hợp đồng rõ ràng. Tỉ lệ sống được đếm và công bố sáu tháng một lần.",
    ],
    posts: [
      "4.200 cây đước đã xuống bãi ở {}. Lấm từ đầu đến chân nhưng ai cũng cười.",
      "Đếm lại sau sáu tháng: 87% cây còn sống. Hơn mục tiêu 7%!",
      'Các em lớp 5 mỗi em nhận nuôi một cây, đặt tên hẳn hoi. Cây của bạn Khang tên là "Chú Lính Chì".',
    ],
    spendings: [
      ["Cây giống", "cây", 15_000],
      ["Công trồng", "ngày công", 300_000],
      ["Cọc tre giữ cây", "cọc", 3_500],
    ],
  },
  elder: {
    category: "POVERTY_ERADICATION",
    opening: [
      "Mái ấm ở {} đang là nhà của 52 cụ già không nơi nương tựa. Cụ lớn tuổi nhất đã 97, ngày nào cũng hỏi hôm nay có ai đến chơi không.",
    ],
    reason: [
      "Đội ngũ chăm sóc chỉ có bảy người. Tiền thuốc huyết áp, bỉm và sữa chiếm hơn nửa chi phí, trong khi nguồn ủng hộ thường chỉ đến vào dịp Tết. Các cụ cần được chăm cả những tháng không có ngày lễ.",
    ],
    plan: [
      "Chiến dịch này lo trọn một năm thuốc, sữa và sửa lại dãy phòng phía tây cho mát. Ai ở gần, xin mời ghé uống trà với các cụ; đó là món quà không tính được bằng tiền.",
    ],
    posts: [
      "Cụ Sáu 91 tuổi vừa thắng ván cờ thứ tư liên tiếp. Mời cao thủ trên này ghé {} phá giải!",
      "Chủ nhật cắt tóc miễn phí ở mái ấm. Các cụ bà xin uốn nhẹ phần mái.",
      "Phòng phía tây đã có trần chống nóng và bốn chiếc quạt mới. Trưa nay cả dãy ngủ ngon đến 3 giờ.",
    ],
    spendings: [
      ["Sữa cho người già", "hộp", 385_000],
      ["Thuốc huyết áp", "tháng", 6_200_000],
      ["Quạt trần", "chiếc", 1_150_000],
      ["Bỉm người lớn", "bịch", 128_000],
    ],
  },
} satisfies Record<string, Cause>;

/**
 * Follows the keys of `CAUSES`, so a new cause is allowed as soon as its entry exists, and
 * renaming or removing one makes the compiler point to code that still uses the old name. Because
 * a campaign's cause has this type, `CAUSES[cause]` needs no check for a missing entry. `sceneAt`
 * takes the same name as the first scene of a campaign's photos, before those of the way there, so
 * a new key also becomes a scene name that gets passed to `photo`.
 */
export type CauseName = keyof typeof CAUSES;

/** How stories end, whatever they are for. */
export const CLOSINGS = [
  "Sao kê tài khoản của chiến dịch luôn mở cho tất cả mọi người. Nếu có điều gì chưa rõ, xin hãy để lại bình luận, chúng tôi trả lời trong ngày.",
  "Không có khoản ủng hộ nào là nhỏ. Chia sẻ câu chuyện này cũng là một cách giúp đỡ. Chúng tôi xin cảm ơn!",
  "Mọi khoản chi đều có hóa đơn và ảnh. Xem thêm những việc nhóm đã làm tại https://example.org/nhat-ky và gọi cho chúng tôi bất cứ lúc nào.",
  "Nếu chiến dịch nhận nhiều hơn dự kiến, phần dư sẽ được chuyển cho chiến dịch tiếp theo cùng mục đích, có thông báo trước đến mọi người ủng hộ.",
];
