/** A name as browsers write it into a form. */
const written = (name: string) => name.replace(/[\r\n"]/g, encodeURIComponent);

/**
 * The bytes of a form, and as their type what the server needs to read them. Browsers would make two signs of each line
 * break, so that a text near its limit would be too long.
 */
export function formContent(form: FormData): Blob {
  const border = crypto.randomUUID();
  const parts = [...form].flatMap(([name, value]) => {
    const head = `--${border}\r\nContent-Disposition: form-data; name="${written(name)}"`;
    if (!(value instanceof File)) return [`${head}\r\n\r\n${value}\r\n`];
    const type = value.type || "application/octet-stream";
    // A blob only refers to the file, so that a large video isn't read for it.
    return [`${head}; filename="${written(value.name)}"\r\nContent-Type: ${type}\r\n\r\n`, value, "\r\n"];
  });
  return new Blob([...parts, `--${border}--\r\n`], { type: `multipart/form-data; boundary=${border}` });
}
