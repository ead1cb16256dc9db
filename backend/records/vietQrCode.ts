import { QRPay } from "vietnam-qr-pay";

/** Under which banks know the one in which all accounts here are. */
const BANK_BIN = "970499";

/** What banks' apps read from a QR code. */
export function vietQrCode(accountNo: string, purpose?: string, amount: number | null = null): string {
  return QRPay.initVietQR({
    bankBin: BANK_BIN,
    bankNumber: accountNo,
    ...(purpose !== undefined && { purpose }),
    ...(amount !== null && { amount: String(amount) }),
  }).build();
}
