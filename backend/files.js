/*
 * Stores uploaded files in the district and serves them again by id. An upload is either a
 * person's picture or is attached to an absence or vacancy, and the answer tells the address under
 * which `sendFile` finds it. Records without bytes get a picture or a PDF made on the spot, each
 * written byte by byte in its format.
 */
import { crc32, deflateSync } from 'node:zlib';
import { createChance } from './district/chance.js';
import { attachFiles } from './rules/absence.js';

/** Keeps what people upload, and links it to the absence, vacancy or person that it belongs to. */
export async function takeUpload(request, { pathname, origin }, { district, user }) {
  const form = await request.formData();
  // `Promise.all` keeps the form's order, so `uploads[0]` is the first file. A plain text field
  // has no name or bytes, so it is stored as 'file' without content.
  const uploads = await Promise.all(
    form.getAll('file').map(async (file) =>
      district.add('FileUpload', {
        uploadedFileName: file.name ?? 'file',
        bytes: typeof file === 'string' ? undefined : Buffer.from(await file.arrayBuffer()),
        contentType: file.type,
      }),
    ),
  );
  if (uploads.length === 0) return new Response('There is no file.', { status: 400 });
  if (pathname === '/api/AvatarUpload') {
    // Form values are text, so `user.id` has to be a string to match.
    if (form.get('userId') !== user.id) return new Response('People change their own picture only.', { status: 403 });
    district.change(user, { avatarId: uploads[0].id });
    return new Response(null, { status: 204 });
  }
  const [type, ownerField, attachmentField] = pathname.includes('Absence')
    ? ['Absence', 'absenceId', 'absenceFileAttachmentId']
    : ['Vacancy', 'vacancyId', 'vacancyFileAttachmentId'];
  // Without an owner the files are kept unattached. Their attachment id is then undefined, which
  // JSON leaves out.
  const owner = form.get(ownerField) && district.get(type, form.get(ownerField));
  const fileUploadIds = uploads.map(({ id }) => id);
  // Has to come before the response, which looks up the attachment ids this creates.
  if (owner) attachFiles(district, owner, fileUploadIds);
  return Response.json(
    uploads.map(({ id, uploadedFileName: fileName }) => ({
      fileUploadId: id,
      fileName,
      originalFileDownloadUrlSas: fileAddress(origin, { id, uploadedFileName: fileName }),
      [attachmentField]: owner?.fileAttachments.find(({ fileUploadId }) => fileUploadId === id)?.id,
    })),
  );
}

/**
 * Encoding keeps a slash in the name from adding a path segment. `sendFile` reads the id alone:
 * '/files/12/a.pdf' splits into '', 'files', '12', 'a.pdf'.
 */
export const fileAddress = (origin, { id, uploadedFileName }) =>
  `${origin}/files/${id}/${encodeURIComponent(uploadedFileName)}`;

/** A file as it was uploaded, or one made from its name. */
export function sendFile(district, pathname) {
  const file = district.get('FileUpload', pathname.split('/')[2]);
  if (!file) return new Response('There is no such file.', { status: 404 });
  const isPicture = /\.(png|jpe?g|gif|webp)$/i.test(file.uploadedFileName);
  const made = isPicture ? ['image/png', makePicture(file.id)] : ['application/pdf', makePdf(file.uploadedFileName)];
  const [contentType, bytes] = file.bytes ? [file.contentType, file.bytes] : made;
  // Other types, such as HTML, go out as plain bytes, so that a browser does not show them as a
  // page.
  const isHarmless = /^(image\/(png|jpeg|gif|webp)|application\/pdf)$/.test(contentType);
  return new Response(bytes, { headers: { 'content-type': isHarmless ? contentType : 'application/octet-stream' } });
}

/** A pattern of its own for each seed, the same on its left and its right. */
function makePicture(seed) {
  const cells = 5;
  const scale = 40;
  const chance = createChance('picture', seed);
  const rows = Array.from({ length: cells }, () => {
    const half = [chance.from(0, 1), chance.from(0, 1), chance.from(0, 1)];
    // Cells a, b, c become a, b, c, b, a, each 40 pixels wide. The 0 put before each line is PNG's
    // filter byte for "none".
    const line = [...half, half[1], half[0]].flatMap((cell) => Array(scale).fill(cell));
    return Array(scale).fill([0, ...line]);
  });
  // Two palette colours: a fixed light one for 0 and a drawn one for 1. Drawing them before the
  // cells would change each seed's picture.
  const colours = [0xe8, 0xea, 0xf6, chance.from(20, 180), chance.from(40, 160), chance.from(80, 220)];
  // A PNG chunk is length, type, content and checksum. The length leaves out the four bytes of the
  // type, while the checksum covers them: IEND has length 0 and takes 12 bytes.
  const chunk = (type, content) => {
    const body = Buffer.concat([Buffer.from(type), Buffer.from(content)]);
    const frame = Buffer.alloc(body.length + 8);
    frame.writeUInt32BE(body.length - 4);
    body.copy(frame, 4);
    frame.writeUInt32BE(crc32(body), body.length + 4);
    return frame;
  };
  // 200, written into the lowest byte of width and height, so it must stay below 256.
  const size = cells * scale;
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', [0, 0, 0, size, 0, 0, 0, size, 8, 3, 0, 0, 0]),
    chunk('PLTE', colours),
    chunk('IDAT', deflateSync(Buffer.from(rows.flat(2)))),
    chunk('IEND', []),
  ]);
}

/** One page that bears the text. */
function makePdf(text) {
  // Brackets and backslashes delimit or escape PDF text, so 'a(b)' is written as 'a\(b\)'.
  const words = `BT /F1 18 Tf 40 240 Td (${text.replace(/[\\()]/g, '\\$&')}) Tj ET`;
  // Objects refer to each other by their place here, counted from 1, so their order is fixed.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 500 300]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${words.length}>>stream\n${words}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let content = '%PDF-1.4\n';
  // Notes where each object begins before adding it; the first is at 9, right after the header.
  // Latin-1 writes one byte per character, so string lengths serve as byte offsets.
  const places = objects.map((object, index) => {
    const place = content.length;
    content += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  // The 6 is the five objects plus the free entry 0, and has to grow with them.
  const table = `xref\n0 6\n0000000000 65535 f \n${places.join('')}trailer<</Size 6/Root 1 0 R>>\n`;
  return Buffer.from(`${content}${table}startxref\n${content.length}\n%%EOF`, 'latin1');
}
