import type { Backend } from "../server.ts";

/** The pages of the system's web site that the app shows, under the configured web_url. */
const PAGES: Record<string, readonly [title: string, ...paragraphs: string[]]> = {
  terms: [
    "Điều khoản sử dụng",
    "Mỗi chiến dịch gắn với một tài khoản ngân hàng của người kêu gọi; tiền ủng hộ được chuyển thẳng vào tài khoản đó.",
    "Người kêu gọi công khai mọi khoản thu, chi. Người ủng hộ có quyền xem sao kê bất cứ lúc nào.",
  ],
  "privacy-policy": [
    "Chính sách bảo mật",
    "Ứng dụng chỉ giữ những thông tin cần để bạn đăng nhập, ủng hộ và nhận thông báo.",
    "Bạn có thể ủng hộ ẩn danh; khi đó tên và ảnh của bạn không hiện ở bất cứ đâu.",
  ],
  "terms-red-cross": [
    "Hướng dẫn báo hoàn cảnh",
    "Hãy hỏi ý kiến người cần giúp đỡ hoặc gia đình họ trước khi đăng ảnh và số điện thoại.",
    "Ảnh giấy xác nhận của địa phương giúp hoàn cảnh được kiểm tra nhanh hơn.",
  ],
  faq: ["Câu hỏi thường gặp", "Làm sao để biết tiền của tôi đã đến nơi? Hãy mở chiến dịch và xem mục sao kê."],
  shop: ["Mua sắm gây quỹ", "Mỗi đơn hàng ở đây góp một phần cho các chiến dịch đang gây quỹ."],
  app: ["Ứng dụng ngân hàng", "Trên điện thoại, ứng dụng của ngân hàng bạn đã chọn mở ra ở đây."],
  "app-store": ["quenara2", "Bản mới nhất có ở đây."],
  "bank-account-form": ["Mở tài khoản thiện nguyện", "Điền số điện thoại, ngân hàng sẽ gọi lại cho bạn trong ngày."],
};

/** What pages of the partner's shop ask of the phone. */
const SHOP_BUTTONS = `<button onclick='ask("open_tel_link", "1900 636 468")'>Gọi cửa hàng</button>
<button onclick='ask("open_affiliate_link", "https://shop.example.org/?from=quenara2")'>Mở cửa hàng</button>
<script>const ask = (handler, ...args) => parent.postMessage({ handler, args }, "*")</script>`;

export function web(backend: Backend): void {
  backend.get("/server/web/:page", (call) => {
    const [title, ...paragraphs] = PAGES[call.req.param("page").replace(/-embed$/, "")] ?? ["Không tìm thấy trang"];
    return call.html(`<!doctype html><html lang="vi"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{font:16px/1.6 system-ui;margin:24px;color:#393939}</style>
<h1>${title}</h1>${paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join("")}
${call.req.param("page") === "shop" ? SHOP_BUTTONS : ""}
<script>parent.postMessage({ address: location.href }, "*") // for the app, which can't look into a frame</script></html>`);
  });
}
