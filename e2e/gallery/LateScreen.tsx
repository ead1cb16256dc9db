import type { ReactNode } from "react";

export default function LateScreen(): ReactNode {
  return <h1 className="p-20">arrived</h1>;
}
