import type { ReactNode } from "react";
import picture from "../../src/assets/images/popups/failed_popup.svg";
import {
  showCountdownDialog,
  showCountdownDialogOne,
  showDialogSearchMapEmpty,
  showGeneralDialog,
} from "../../src/widgets/dialogs/dialogs.tsx";
import {
  showGeneralErrorDialog,
  showNoInternetErrorDialog,
  showRateLimitErrorDialog,
  showUserDeletedDialog,
} from "../../src/widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../src/widgets/dialogs/loading.tsx";
import {
  showErrorMessage,
  showSuccessMessage,
  showToastErrorMessage,
  showToastSuccessMessage,
  showWarningMessage,
} from "../../src/widgets/dialogs/messages.tsx";
import { Drawing } from "../../src/widgets/pictures/Drawing.tsx";
import { Actions } from "./Actions.tsx";

function ask(): void {
  showGeneralDialog({
    icon: <Drawing src={picture} width={140} height={105} />,
    title: "Bỏ theo dõi?",
    message: "Bạn sẽ không còn thấy bài viết của ***** và *****.",
    replaceText: ["Nguyễn Thị Mai", "Hội Chữ thập đỏ"],
    topButtonText: "Để sau",
    cancelText: "Quay lại",
    okText: "Bỏ theo dõi",
    onOk: (close) => {
      showSuccessMessage("Đã bỏ theo dõi *****", { replaceText: ["Nguyễn Thị Mai"] });
      close();
    },
  });
}

const actions: Record<string, () => unknown> = {
  ask,
  "new style": () =>
    showGeneralDialog({ newStyle: true, title: "Xóa sự kiện?", message: "Không thể hoàn tác.", okText: "Xóa" }),
  "general error": showGeneralErrorDialog,
  "no internet twice": () => {
    showNoInternetErrorDialog();
    showNoInternetErrorDialog();
  },
  "rate limit": showRateLimitErrorDialog,
  "user deleted": () => showUserDeletedDialog("Trần Văn Hùng"),
  busy: () =>
    whileLoading(
      () =>
        new Promise<void>((finish) => {
          showGeneralDialog({ title: "Đang bận", cancelText: "Xong việc", onCancel: () => finish(), okText: "Đóng" });
        }),
    ),
  countdown: () =>
    showCountdownDialog({
      duration: 75,
      icon: <Drawing src={picture} width={140} height={105} />,
      title: "Tạm khóa đăng nhập",
      message: "Bạn đã nhập sai quá nhiều lần. Vui lòng thử lại sau ***** nữa.",
      leftBtnText: "Trợ giúp",
      leftBtnPressed: ask,
      rightBtnText: "Quên mật khẩu",
    }),
  "countdown, one button": () =>
    showCountdownDialogOne({
      duration: 6000,
      message: "Vui lòng đợi *****",
      btnText: "Thử lại",
      btnPressed: (close) => close(),
    }),
  "nothing on the map": showDialogSearchMapEmpty,
  success: () => showSuccessMessage("Đã lưu", { btnText: "Xem", onPress: () => showWarningMessage("Chưa có gì") }),
  "a way on": () => showSuccessMessage("Đã lưu bài viết", { btnText: "Mở danh sách", onPress: ask }),
  error: () => showErrorMessage("Không gửi được bình luận. Bạn kiểm tra kết nối rồi thử lại nhé."),
  toasts: () => {
    showToastSuccessMessage("Đã sao chép");
    showToastErrorMessage("Không mở được liên kết");
    showToastSuccessMessage("Đã lưu ảnh");
  },
};

export default function Dialogs(): ReactNode {
  return <Actions actions={actions} />;
}
