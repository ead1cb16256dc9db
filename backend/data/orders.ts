import { DAY } from "./times.ts";

/** An order in the partner's shop. */
export interface Order {
  readonly id: string;
  readonly value: number;
  readonly reward: number;
  readonly merchant: string;
  /** The number that people know it by. */
  readonly orderId: string;
  /** Something other than the first two was cancelled. */
  readonly status: "PENDING" | "APPROVED" | "REJECTED";
  readonly saleTime: number;
}

export const makeOrders = (now: number): Order[] => [
  {
    id: "order-1",
    value: 150_000,
    reward: 4500,
    merchant: "Nhà sách Hoa Gạo",
    orderId: "HG240318",
    status: "PENDING",
    saleTime: now - DAY,
  },
  {
    id: "order-2",
    value: 1_280_000,
    reward: 38_400,
    merchant: "Gốm Ba Làng",
    orderId: "BL007751",
    status: "APPROVED",
    saleTime: now - 40 * DAY,
  },
  {
    id: "order-3",
    value: 89_000,
    reward: 0,
    merchant: "Tạp hóa Cô Tư",
    orderId: "CT1102",
    status: "REJECTED",
    saleTime: now - 12 * DAY,
  },
];
