import { useEffect, useState } from "react";
import { useStore } from "zustand/react";
import { createStore, type StoreApi } from "zustand/vanilla";
import { askedBy } from "../server/asker.ts";
import { whenSessionChanges } from "../server/session.ts";
import { whileUnderWay } from "../timing/underWay.ts";

/** Holds one immutable state, which every change replaces. Once disposed of, late answers change nothing. */
export abstract class ViewModel<State extends object> {
  readonly store: StoreApi<State>;
  private readonly end = new AbortController();

  constructor(initial: State) {
    this.store = createStore(() => initial);
  }

  get state(): State {
    return this.store.getState();
  }

  protected get isDisposed(): boolean {
    return this.end.signal.aborted;
  }

  protected update(changes: Partial<State>): void {
    if (!this.isDisposed) this.store.setState(changes);
  }

  /**
   * Asks for what nobody needs any more once this has been disposed of: the requests that begin in the same turn are
   * then given up. An upload that goes on without its screen belongs to a view model of the app.
   */
  protected ask<Answer>(read: () => Promise<Answer>): Promise<Answer> {
    return whileUnderWay(askedBy(this.end.signal, read));
  }

  dispose(): void {
    this.end.abort();
  }
}

export interface Provider<Model> {
  /** The view model, made when it is first asked for. */
  read(): Model;
  /** Keeps it until the returned function is called. */
  hold(): () => void;
}

interface AnyViewModel {
  dispose(): void;
}

/** An app-wide view model. It starts anew when somebody signs in or out, unless it `outlivesSignOut`. */
export function provider<Model extends AnyViewModel>(
  create: () => Model,
  { outlivesSignOut = false } = {},
): Provider<Model> {
  let model: Model | undefined;
  if (!outlivesSignOut) {
    whenSessionChanges(() => {
      model?.dispose();
      model = undefined;
    });
  }
  return { read: () => (model ??= create()), hold: () => () => {} };
}

/** A view model that is disposed of when no screen holds it any more. */
export function providerWhileHeld<Model extends AnyViewModel>(
  create: () => Model,
  whenLeft = () => {},
): Provider<Model> {
  let model: Model | undefined;
  let holders = 0;
  return {
    read: () => (model ??= create()),
    hold: () => {
      holders++;
      return () => {
        holders--;
        // A screen that is only mounted again takes hold of it in the same turn.
        queueMicrotask(() => {
          if (holders > 0) return;
          model?.dispose();
          model = undefined;
          whenLeft();
        });
      };
    },
  };
}

/** One view model for each key, disposed of when no screen holds it any more. */
export function providerFamily<Key, Model extends AnyViewModel>(
  create: (key: Key) => Model,
): (key: Key) => Provider<Model> {
  const providers = new Map<string, Provider<Model>>();
  return (key) => {
    const name = JSON.stringify(key);
    const known = providers.get(name);
    if (known) return known;
    const made = providerWhileHeld(
      () => create(key),
      () => providers.delete(name),
    );
    providers.set(name, made);
    return made;
  };
}

export function useViewModel<Model>(from: Provider<Model>): Model {
  useEffect(() => from.hold(), [from]);
  return from.read();
}

/** A view model that belongs to one screen alone, and ends with it. What has to go on belongs to a `provider`. */
export function useOwnViewModel<Model extends AnyViewModel>(create: () => Model): Model {
  const [own] = useState(() => providerWhileHeld(create));
  return useViewModel(own);
}

export function useViewState<State extends object, Selected>(
  model: ViewModel<State>,
  select: (state: State) => Selected,
): Selected {
  return useStore(model.store, select);
}
