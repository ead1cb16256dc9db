import { real, text, time } from "../../core/records/fields.ts";
import { UserProfileNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";

/** An order in the partner's shop. */
export const OrderModel = s.object({
  id: text,
  value: real,
  saleTime: time,
  /** What the order earns for a good cause. */
  reward: real,
  merchant: text,
  photo: text,
  /** The number that people know it by. */
  orderId: text,
  campaignId: s.unknown,
  /** "PENDING", "APPROVED", or anything else for one that was cancelled. */
  orderStatus: text,
});
export type OrderModel = s.Infer<typeof OrderModel>;

/** An order as notifications carry it. */
export const DetailOrderModel = s.object({
  id: text,
  value: real,
  saleTime: text,
  reward: real,
  orderId: text,
  merchant: text,
  campaignId: text,
  totalMoney: real,
  totalOrg: real,
  receiver: s.nullish(UserProfileNullable),
  name: text,
  photo: text,
});
export type DetailOrderModel = s.Infer<typeof DetailOrderModel>;

/** What a notification tells of an order whose reward is donated, and which page of the partner's it leads to. */
export const NotificationAT = s.object({
  userId: text,
  orderCode: text,
  orderAmount: real,
  organizationName: text,
  path: text,
  userName: text,
  campaignName: text,
});
export type NotificationAT = s.Infer<typeof NotificationAT>;
