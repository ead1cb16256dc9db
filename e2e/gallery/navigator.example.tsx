import { useState, type ReactNode } from "react";
import { navigator, useMayLeave, useRoute } from "../../src/core/navigation/navigator.ts";

/** Asks whether to leave, and closes with the answer. */
function Question(): ReactNode {
  const route = useRoute<boolean>();
  return (
    <div role="dialog" aria-label="Leave?" className="bg-white p-4">
      <button onClick={() => route.close(true)}>Leave</button>
      <button className="mt-12 block" onClick={() => route.close(false)}>
        Stay
      </button>
    </div>
  );
}

/** Lies in a page, and closes first when that is left. */
function Panel(): ReactNode {
  const [isOpen, setOpen] = useState(false);
  useMayLeave(() => {
    setOpen(false);
    return !isOpen;
  });
  return isOpen ? <aside>Panel</aside> : <button onClick={() => setOpen(true)}>Open panel</button>;
}

function GuardedForm({ depth }: { depth: number }): ReactNode {
  const [text, setText] = useState("");
  const [answer, setAnswer] = useState<string>();
  useMayLeave(
    () =>
      text === "" || navigator.open<boolean>(<Question />, { kind: "dialog" }).result.then((leave) => leave === true),
  );
  return (
    <div className="overflow-auto p-4">
      <h1>Form {depth}</h1>
      <input aria-label="Text" value={text} onChange={(event) => setText(event.target.value)} />
      <button
        onClick={async () => {
          setAnswer("waiting");
          setAnswer(String(await navigator.open<string>(<GuardedForm depth={depth + 1} />, { name: "/form" }).result));
        }}
      >
        Next
      </button>
      <p>Result: {answer}</p>
      <Panel />
      <Failing />
      <div style={{ height: 3000 }}>Long</div>
      <p>The end</p>
    </div>
  );
}

function Failing(): ReactNode {
  const [failing, setFailing] = useState(false);
  if (failing) throw new Error("as asked");
  return <button onClick={() => setFailing(true)}>Fail</button>;
}

export default function Example(): ReactNode {
  return <GuardedForm depth={1} />;
}
