/*
 * Turns rows of text and numbers into the bytes of an .xlsx workbook with a single sheet. The rows
 * become the XML of the sheet, small fixed parts around it tell how the workbook hangs together,
 * and all of them go uncompressed into a ZIP archive that is built in memory.
 */
import { crc32 } from "node:zlib";

/** Packs files into an archive as they are. */
function zip(files: Readonly<Record<string, string>>): Buffer {
  const packed: Buffer[] = [];
  const contents: Buffer[] = [];
  let at = 0;
  for (const [path, text] of Object.entries(files)) {
    const name = Buffer.from(path);
    const data = Buffer.from(text);
    // Flags, method and time stay zero. Method 0 means stored as is, which is why the same length
    // is written below as both packed and unpacked size.
    const about = Buffer.alloc(26); // what both headers say, from the version on
    about.writeUInt16LE(20, 0);
    about.writeUInt16LE(0x21, 8); // the first day that an archive knows
    about.writeUInt32LE(crc32(data), 10);
    about.writeUInt32LE(data.length, 14);
    about.writeUInt32LE(data.length, 18);
    about.writeUInt16LE(name.length, 22);
    const where = Buffer.alloc(14);
    // Here at counts only the files before this one, so it is where this file's own header starts.
    // It has to be written before at grows.
    where.writeUInt32LE(at, 10);
    contents.push(Buffer.from("PK\x01\x02\x14\0"), about, where, name);
    const file = Buffer.concat([Buffer.from("PK\x03\x04"), about, name, data]);
    packed.push(file);
    at += file.length;
  }
  const directory = Buffer.concat(contents);
  const end = Buffer.alloc(18);
  const count = Object.keys(files).length;
  end.writeUInt16LE(count, 4);
  end.writeUInt16LE(count, 6);
  end.writeUInt32LE(directory.length, 8);
  end.writeUInt32LE(at, 12);
  return Buffer.concat([...packed, directory, Buffer.from("PK\x05\x06"), end]);
}

const XML = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const FORMATS = "http://schemas.openxmlformats.org";
const MAIN = `${FORMATS}/spreadsheetml/2006/main`;
const RELATED = `${FORMATS}/officeDocument/2006/relationships`;
const KIND = "application/vnd.openxmlformats-officedocument.spreadsheetml";

/**
 * The sheet in the workbook refers to its relation by the id rId1. Targets count from the folder
 * of the part they belong to, so the worksheet is named without xl/ in front.
 */
const relation = (type: string, target: string) =>
  `${XML}<Relationships xmlns="${FORMATS}/package/2006/relationships"><Relationship Id="rId1" Type="${RELATED}/${type}" Target="${target}"/></Relationships>`;

/**
 * An & becomes &#38; in the same pass as the other signs, so nothing is escaped twice. Control
 * characters that XML does not allow are then dropped, as one of them would make the sheet
 * unreadable.
 */
const escape = (text: string) =>
  text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/[^\t\n\r\u0020-\uffff]/g, "");

/**
 * Text stands in the cell itself, so the workbook needs no table of shared strings. Cells carry no
 * address and take their column from their order.
 */
const cell = (value: string | number) =>
  typeof value === "number"
    ? `<c><v>${value}</v></c>`
    : `<c t="inlineStr"><is><t xml:space="preserve">${escape(value)}</t></is></c>`;

/** Writes rows into a spreadsheet that any office program opens. */
export function spreadsheet(rows: readonly (readonly (string | number)[])[]): Buffer {
  const written = rows.map((row) => `<row>${row.map(cell).join("")}</row>`).join("");
  return zip({
    "[Content_Types].xml": `${XML}<Types xmlns="${FORMATS}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/xl/workbook.xml" ContentType="${KIND}.sheet.main+xml"/><Override PartName="/xl/worksheets/sheet1.xml" ContentType="${KIND}.worksheet+xml"/></Types>`,
    "_rels/.rels": relation("officeDocument", "xl/workbook.xml"),
    "xl/workbook.xml": `${XML}<workbook xmlns="${MAIN}" xmlns:r="${RELATED}"><sheets><sheet name="Thu chi" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    "xl/_rels/workbook.xml.rels": relation("worksheet", "worksheets/sheet1.xml"),
    "xl/worksheets/sheet1.xml": `${XML}<worksheet xmlns="${MAIN}"><sheetData>${written}</sheetData></worksheet>`,
  });
}
