/*
 * Makes the files that a visitor can take away: a PDF page for printing and a pass for a wallet.
 * Both carry the same code text from codeOf, so a scanner reads the same from paper and phone. The
 * PDF and the archive around the pass are put together by hand, which is why lengths and offsets
 * matter throughout.
 */
import { toSVG } from 'bwip-js/node';
import { crc32 } from 'node:zlib';
import { OrderItem, Ticket } from '../../src/store/model/order';
import { Reply } from '../reply';
import { codeOf } from './tickets';

/** The ticket on a sheet of paper. */
export function toPdf({ eventItem }: OrderItem, ticket: Ticket): Reply {
  const { name, hostName } = eventItem.basicEventInfo;
  const { ticketCategory, sectionName, row, seat, ticketId } = ticket;
  // Keeps day, hour and minute. A selected performance is required here, while toPass does without
  // its date.
  const date = eventItem.selectedPerformance!.date.slice(0, 16).replace('T', ', ');
  const place = [ticketCategory, sectionName, row, seat].filter(Boolean).join(' | ');
  const lines = [name, hostName ?? '', date, place, ticketId];
  // The first line is larger and stands at 760, each further one 28 lower, so the ticket id ends
  // up at 648. Brackets and backslashes are escaped because they have a meaning inside a PDF
  // string.
  const text = lines.map(
    (line, index) =>
      `BT /F1 ${index ? 14 : 26} Tf 60 ${760 - index * 28} Td (${line.replace(/[\\()]/g, '\\$&')}) Tj ET`,
  );
  // The lines of the picture, upside down as paper counts from below.
  const outline = toSVG({ bcid: 'qrcode', text: codeOf(ticket.id) })
    .match(/ d="([^"]+)/)![1]
    .replace(/([ML])(\d+) (\d+)/g, (_, step: string, x, y) => `${x} ${y} ${step.toLowerCase()} `)
    .replaceAll('Z', 'h ');
  // The matrix triples the size and flips the picture: its point 10, 20 lands at 90, 540. The
  // even-odd fill keeps the holes in the code open.
  const content = [...text, `q 3 0 0 -3 60 600 cm ${outline} f* Q`].join('\n');
  return { type: 'application/pdf', body: writePdf(content) };
}

function writePdf(content: string): Buffer {
  // An object's number is its position plus one, and references such as "3 0 R" rely on it.
  // Another object also changes the counts of 6 below.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R
      /Resources << /Font << /F1 5 0 R >> >> >>`,
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let file = '%PDF-1.4\n';
  // Offsets are counted in characters and hold for bytes because latin1 writes one byte for each.
  // An entry of the table must be exactly 20 bytes long, hence the blank before the line break.
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 6\n0000000000 65535 f \n${offsets.join('')}`;
  file += `trailer\n<< /Size 6 /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}

/** A pass as a wallet reads it, but without a signature: only the real platform can sign. */
export function toPass({ eventItem, partnerOrderId }: OrderItem, ticket: Ticket): Reply {
  const { name, hostName } = eventItem.basicEventInfo;
  const pass = {
    formatVersion: 1,
    serialNumber: ticket.ticketId,
    organizationName: hostName,
    description: name,
    relevantDate: eventItem.selectedPerformance?.date,
    barcodes: [
      { format: 'PKBarcodeFormatQR', message: codeOf(ticket.id), messageEncoding: 'iso-8859-1' },
    ],
    eventTicket: { primaryFields: [{ key: 'event', value: name }] },
    userInfo: { partnerOrderId },
  };
  return {
    type: 'application/vnd.apple.pkpass',
    body: zip('pass.json', Buffer.from(JSON.stringify(pass))),
  };
}

/** One file in an archive, as it is. */
function zip(name: string, content: Buffer): Buffer {
  // These 26 bytes are the fields that the local header and the directory entry have in common.
  // The method stays 0, stored without compression, so both sizes are the same.
  const about = Buffer.alloc(26);
  about.writeUInt16LE(20, 0);
  // The first day that the format can express; a zero would be no valid day or month.
  about.writeUInt16LE(0x21, 8);
  about.writeUInt32LE(crc32(content), 10);
  about.writeUInt32LE(content.length, 14);
  about.writeUInt32LE(content.length, 18);
  about.writeUInt16LE(name.length, 22);
  const file = Buffer.concat([Buffer.from('PK\x03\x04'), about, Buffer.from(name), content]);
  // The last four of the 14 empty bytes are the offset of the local header, which is 0 as the file
  // comes first.
  const entry = Buffer.concat([
    Buffer.from('PK\x01\x02\x14\x00'),
    about,
    Buffer.alloc(14),
    Buffer.from(name),
  ]);
  // The directory follows the file directly, so the file's length is also the directory's offset.
  const end = Buffer.alloc(18);
  end.writeUInt16LE(1, 4);
  end.writeUInt16LE(1, 6);
  end.writeUInt32LE(entry.length, 8);
  end.writeUInt32LE(file.length, 12);
  return Buffer.concat([file, entry, Buffer.from('PK\x05\x06'), end]);
}
