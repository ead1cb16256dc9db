type Field = string | number | boolean | File | null | undefined;

/** A form as the server takes it: what has no value is left out, and a list is sent item by item under its one name. */
export function formData(fields: Readonly<Record<string, Field | readonly Field[]>>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    for (const each of [value].flat()) {
      if (each !== null && each !== undefined) form.append(name, each instanceof File ? each : String(each));
    }
  }
  return form;
}
