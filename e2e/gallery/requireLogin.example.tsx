/*
 * Puts a button and a link inside the sign-in guard, with a count that shows which events got
 * through it. The last button stands outside the guard and signs in on the spot.
 */
import { useState, type ReactNode } from "react";
import { setTokenInfo } from "../../src/core/server/session.ts";
import { RequireLogin } from "../../src/widgets/dialogs/RequireLogin.tsx";

const token = { access_token: "a", refresh_token: "r", expire_at: 1, token_type: "Bearer" };

export default function RequireLogins(): ReactNode {
  // A tap that passes the guard counts twice, 0 to 1 on pointer down and 1 to 2 on click.
  const [likes, setLikes] = useState(0);
  return (
    <div className="flex flex-col gap-4 p-4">
      <RequireLogin>
        <button type="button" onPointerDown={() => setLikes(likes + 1)} onClick={() => setLikes(likes + 1)}>
          Thích
        </button>
        <a href="/elsewhere">Nhắn tin</a>
      </RequireLogin>
      <p role="status">{likes}</p>
      <button type="button" onClick={() => setTokenInfo(token)}>
        Đăng nhập
      </button>
    </div>
  );
}
