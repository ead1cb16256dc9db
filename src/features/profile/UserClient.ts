import { http } from "../../core/http.ts";
import { UserProfile } from "../../core/users.ts";

export const UserClient = {
  loadUserProfile: () =>
    http.get("/api/frontend/account/profile", { answer: UserProfile, shouldHandleException: false }),
};
