import { http } from "../../core/http.ts";
import { pushServiceName } from "../../platform/push/push.ts";

const DEVICE = "/api/frontend/notification/device";

export const NotificationClient = {
  registerPushToken: (token: string) =>
    http.post(`${DEVICE}/register`, {
      body: { type: pushServiceName, token, oldToken: "" },
      shouldHandleException: false,
    }),

  unregisterPushToken: (token: string) =>
    http.delete(`${DEVICE}/unregister`, { body: { type: pushServiceName, token }, shouldHandleException: false }),
};
