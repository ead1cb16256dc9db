import { photo } from "./records.ts";
import { user, type Backend } from "./server.ts";

const BACKGROUNDS = ["bình minh", "cánh đồng", "biển đêm", "hoa sen"];

export function feed(backend: Backend): void {
  backend.get("/api/frontend/post/background", (call) => {
    user(call);
    return call.json(
      BACKGROUNDS.map((name, index) => ({
        id: `background-${index + 1}`,
        photo: photo(`background-${name}`, 800, 800).large.url,
        textColor: "#FFFFFF",
        type: "IMAGE",
      })),
    );
  });
}
