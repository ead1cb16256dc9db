import { useCallback } from "react";
import { isLost } from "../server/failures.ts";
import { Broadcast } from "./Broadcast.ts";
import { useViewState, ViewModel } from "./ViewModel.ts";

/** A field, whether its value is wrong, and what its user reads then. */
export type Check<Values> = readonly [field: keyof Values, isWrong: boolean, error: string];

export interface FormOptions<Values> {
  readonly initial?: Partial<Values>;
  /** In the order in which they are told. */
  readonly checks?: (values: Partial<Values>) => readonly Check<Values>[];
  /** Marks every wrong field instead of the first alone. */
  readonly tellsAll?: boolean;
}

/** Tells that somebody wants to send or change a form that is on its way. */
export const askedTwice = new Broadcast<void>();

/** Tells what the server says is wrong with a form that its user has left meanwhile. */
export const refusedLate = new Broadcast<string>();

/** Tells that an answer got lost: what was being saved may be there. */
export const answerLost = new Broadcast<void>();

const isBlank = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** The server says more or less of the same thing, and other things by now, depending on where it was asked. */
const IDENTITIES = ["id", "url"];

/** Whether a user sees no difference: what was chosen again, or added and taken away, is another object. */
export function isSame(one: unknown, other: unknown): boolean {
  if (isBlank(one) || isBlank(other)) return isBlank(one) === isBlank(other);
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((item, index) => isSame(item, other[index]));
  if (isPlain(one) && isPlain(other)) {
    const identity = IDENTITIES.find((key) => !isBlank(one[key]) && !isBlank(other[key]));
    const keys = identity === undefined ? Object.keys({ ...one, ...other }) : [identity];
    return keys.every((key) => isSame(one[key], other[key]));
  }
  return one === other;
}

interface FormState<Values> {
  /** What was never typed into is absent, unlike a text that was erased. */
  readonly values: Partial<Values>;
  readonly errors: Partial<Record<keyof Values, string>>;
  readonly isSubmitting: boolean;
}

/**
 * What a user fills in, with its checks. `Values` tells what a complete form holds: what the checks demand is required
 * there, the rest optional. Screens bind their fields with `useField`.
 */
export class Form<Values extends object> extends ViewModel<FormState<Values>> {
  private readonly checks: (values: Partial<Values>) => readonly Check<Values>[];
  private readonly tellsAll: boolean;
  /** What the form held before anybody edited it. */
  private start: Partial<Values>;
  private readonly edited = new Set<keyof Values>();
  /** What was edited when other values came. It may have been sent since, so it counts even where it was taken back. */
  private readonly kept = new Set<keyof Values>();
  /** What the server had when the form that is on its way was first sent. */
  private found: Partial<Values> = {};
  /** A try may have saved what its user has taken back since. */
  private mayBeSaved = false;
  private readonly nodes = new Map<keyof Values, HTMLElement>();

  constructor({ initial = {}, checks = () => [], tellsAll = false }: FormOptions<Values> = {}) {
    super({ values: initial, errors: {}, isSubmitting: false });
    this.start = initial;
    this.checks = checks;
    this.tellsAll = tellsAll;
  }

  /** Nobody sees it any more, and nothing of it is on its way. */
  private get isOver(): boolean {
    return this.isDisposed && !this.state.isSubmitting;
  }

  /** What is on its way is put right until it has arrived, also when its user has left. */
  protected override update(changes: Partial<FormState<Values>>): void {
    if (!this.isOver) this.store.setState(changes);
  }

  /** Whether something would be lost by leaving, or may have been saved before and isn't wanted any more. */
  get isChanged(): boolean {
    return this.mayBeSaved || this.isEdited;
  }

  private get isEdited(): boolean {
    return [...this.edited].some((field) => !isSame(this.state.values[field], this.start[field]));
  }

  /** What the user has edited, for a form that goes on in this one's place. */
  get edits(): Partial<Values> {
    const { values } = this.state;
    const isBack = (field: keyof Values) => field in this.start && isSame(values[field], this.start[field]);
    const edited = [...this.edited].filter((field) => this.kept.has(field) || !isBack(field));
    return Object.fromEntries(edited.map((field) => [field, values[field]])) as Partial<Values>;
  }

  /** What was edited is saved, or these fields of it, though the page may stay: it wouldn't be lost by leaving any more. */
  settle(fields: Iterable<keyof Values> = [...this.edited]): void {
    this.mayBeSaved = false;
    for (const field of fields) {
      this.edited.delete(field);
      this.kept.delete(field);
      this.start = { ...this.start, [field]: this.state.values[field] };
    }
  }

  /**
   * What is still as it was sent before isn't what its user changes: the server may have something newer there. What they have
   * changed once stays theirs, also when they take it back.
   */
  settleAs(sent: Readonly<Record<string, unknown>>): void {
    const { values } = this.state;
    this.settle([...this.edited].filter((field) => !this.kept.has(field) && values[field] === sent[field as string]));
  }

  /** What is on its way can't be changed any more: its user then goes on waiting. */
  readonly mayChange = (): boolean => {
    if (this.state.isSubmitting) askedTwice.broadcast();
    return !this.state.isSubmitting;
  };

  /** Takes what the user edits, and with it the errors told about it. */
  change(changes: Partial<Values>): void {
    if (!this.mayChange()) return;
    for (const field of Object.keys(changes)) this.edited.add(field as keyof Values);
    this.write(changes);
  }

  /**
   * Takes values that arrive late, but never over what the user has edited since. Gives what is to be saved, also when they have
   * left the form by now: when that is sent once more by itself, what was saved elsewhere since the first try stays.
   */
  prefill(values: Partial<Values>): Values {
    for (const field of Object.keys(this.edits)) this.kept.add(field as keyof Values);
    if (!this.isOver) this.start = { ...this.start, ...values }; // else its values stay, too
    const only = (isTaken: (field: keyof Values) => boolean) =>
      Object.fromEntries(Object.entries(values).filter(([field]) => isTaken(field as keyof Values))) as Partial<Values>;
    this.write(only((field) => !this.kept.has(field)));
    const found = { ...values, ...this.found };
    if (this.state.isSubmitting) this.found = found;
    const newest = only((field) => !this.kept.has(field) || !isSame(values[field], found[field]));
    return { ...this.state.values, ...newest } as Values;
  }

  /** Writes values as they are sent, such as a code in capitals. */
  write(values: Partial<Values>): void {
    const errors = { ...this.state.errors };
    for (const field of Object.keys(values)) delete errors[field as keyof Values];
    this.update({ values: { ...this.state.values, ...values }, errors });
  }

  /** Marks what is wrong and takes the user there. True when nothing is. */
  check(): boolean {
    const wrong = this.checks(this.state.values).filter(([, isWrong]) => isWrong);
    const errors: FormState<Values>["errors"] = {};
    for (const [field, , error] of this.tellsAll ? wrong : wrong.slice(0, 1)) errors[field] ??= error;
    this.update({ errors });
    if (wrong[0]) this.focus(wrong[0][0]);
    return wrong.length === 0;
  }

  /** Puts an error under a field, as when the server refuses its value. */
  refuse(field: keyof Values, error: string): void {
    this.mark([field], error);
    this.focus(field);
  }

  /** Puts an error under several fields that are wrong together. The user stays where they are. */
  mark(fields: readonly (keyof Values)[], error: string): void {
    if (this.isDisposed) refusedLate.broadcast(error);
    const marked = Object.fromEntries(fields.map((field) => [field, error]));
    this.update({ errors: { ...this.state.errors, ...marked } });
  }

  /**
   * Sends a form that passes its checks, and gives what `send` gives. Nothing happens while it is already under way, so
   * the keyboard's key and the button may both call this.
   */
  async submit<Result>(send: (values: Values) => Promise<Result>): Promise<Result | undefined> {
    if (this.state.isSubmitting) askedTwice.broadcast();
    if (this.state.isSubmitting || !this.check()) return undefined;
    this.update({ isSubmitting: true });
    const loseAnswer = () => (this.mayBeSaved ||= this.isEdited); // it may have been read again since
    const stop = answerLost.sub(loseAnswer);
    try {
      const result = await send(this.state.values as Values);
      if (result) this.mayBeSaved = false;
      return result;
    } catch (failure) {
      if (isLost(failure)) loseAnswer();
      throw failure;
    } finally {
      stop();
      this.found = {};
      this.update({ isSubmitting: false });
    }
  }

  /** Knows where a field is drawn. */
  place(field: keyof Values, node: HTMLElement | null): void {
    if (node) this.nodes.set(field, node);
    else this.nodes.delete(field);
  }

  private focus(field: keyof Values): void {
    const focus = () => this.nodes.get(field)?.focus();
    focus(); // at once, or a phone keeps its keyboard closed
    setTimeout(focus); // under an overlay that is only now going away
  }
}

/** What a field of a screen needs: `<MTextFormField labelText="…" {...useField(form, "email")} />`. */
export function useField<Values extends object, Field extends keyof Values>(form: Form<Values>, field: Field) {
  return {
    value: useViewState(form, (state) => state.values[field]),
    errorText: useViewState(form, (state) => state.errors[field]),
    onChanged: useCallback(
      (value: Values[Field] | undefined) => form.change({ [field]: value } as Partial<Values>),
      [form, field],
    ),
    focusNode: useCallback((node: HTMLElement | null) => form.place(field, node), [form, field]),
    /** For fields that open what their value is chosen from. */
    mayChange: form.mayChange,
  };
}
