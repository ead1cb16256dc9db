import { http, path } from "../../core/server/http.ts";
import { OrderModel } from "./records.ts";

export const OrderClient = {
  getDetailOrder: (id: string) => http.get(path`/api/frontend/s2s/orders/detail/${id}`, { answer: OrderModel }),
};
