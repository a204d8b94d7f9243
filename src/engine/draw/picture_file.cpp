/*
 * Reads PNG and JPEG pictures into 32-bit RGBA pixels and writes PNG. Read picks the reader by the
 * first byte; both readers pass the size from the header through Fit, which makes room for the
 * pixels, before they decode into them. Failure comes back as false, or as empty bytes when
 * writing.
 */
#include "engine/draw/picture_file.h"

#include <png.h>

#include <csetjmp>
#include <cstdio>
// That header needs the one before.
#include <jpeglib.h>

namespace engine::draw {

namespace {

// What the library calls on an error must not come back to it.
struct JpegErrors : jpeg_error_mgr {
  std::jmp_buf leave;
};

// Colours as they are printed come as how much light their inks leave.
void FromInks(std::uint32_t* line, int width, bool isInverted) {
  for (int x = 0; x < width; ++x) {
    // Afterwards 255 means no ink, whichever way the file stores it. Each colour is dimmed by
    // black: a part of 128 with black at 128 gives 128 * 128 / 255 = 64.
    const std::uint32_t inks = isInverted ? line[x] : ~line[x];
    const auto part = [inks](int shift) { return (inks >> shift & 255) * (inks >> 24) / 255 << shift; };
    line[x] = part(0) | part(8) | part(16) | 0xFF000000U;
  }
}

}  // namespace

bool PictureFile::Fit(std::uint32_t newWidth, std::uint32_t newHeight, int largest) {
  const auto most = static_cast<std::uint32_t>(largest);
  // Checked before the resize, so that a header with a huge size takes no memory.
  if (newWidth == 0 || newHeight == 0 || newWidth > most || newHeight > most) return false;
  width = static_cast<int>(newWidth);
  height = static_cast<int>(newHeight);
  pixels.resize(std::size_t{newWidth} * newHeight);
  return true;
}

bool PictureFile::ReadPng(const Bytes& bytes, int largest) {
  png_image image = {};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
  image.format = PNG_FORMAT_RGBA;
  image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;  // as nearly all files mean it that don't say
  const bool isRead =
      Fit(image.width, image.height, largest) && png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
  // Also needed when Fit refuses the size, since the read has begun by then.
  png_image_free(&image);
  return isRead;
}

// No object here may have a destructor that a jump would skip.
bool PictureFile::ReadJpeg(const Bytes& bytes, int largest) {
  JpegErrors errors;
  jpeg_decompress_struct jpeg = {};
  jpeg.err = jpeg_std_error(&errors);
  errors.error_exit = [](j_common_ptr failed) { std::longjmp(static_cast<JpegErrors*>(failed->err)->leave, 1); };
  errors.output_message = [](j_common_ptr) {};
  // Gives 0 the first time through; an error in the calls below jumps back to here with 1. The
  // jump is needed because error_exit must not return to the library.
  if (setjmp(errors.leave)) {
    jpeg_destroy_decompress(&jpeg);
    return false;
  }
  jpeg_create_decompress(&jpeg);
  jpeg_mem_src(&jpeg, bytes.data(), bytes.size());
  jpeg_read_header(&jpeg, TRUE);
  const bool isPrinted = jpeg.num_components == 4;
  jpeg.out_color_space = isPrinted ? JCS_CMYK : JCS_EXT_RGBA;
  const bool fits = Fit(jpeg.image_width, jpeg.image_height, largest);
  if (fits) jpeg_start_decompress(&jpeg);
  while (fits && jpeg.output_scanline < jpeg.output_height) {
    std::uint32_t* const line = pixels.data() + std::size_t{jpeg.output_scanline} * jpeg.output_width;
    auto* row = reinterpret_cast<JSAMPROW>(line);
    if (jpeg_read_scanlines(&jpeg, &row, 1) == 1 && isPrinted) FromInks(line, width, jpeg.saw_Adobe_marker);
  }
  jpeg_destroy_decompress(&jpeg);
  return fits;
}

bool PictureFile::Read(const Bytes& bytes, int largest) {
  // JPEG starts with 0xFF and PNG doesn't; other data goes to the PNG reader, which refuses it.
  return !bytes.empty() && (bytes[0] == 0xFF ? ReadJpeg(bytes, largest) : ReadPng(bytes, largest));
}

Bytes PictureFile::Png(const Pixels& pixels, int width, int height) {
  png_image image = {};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(width);
  image.height = static_cast<png_uint_32>(height);
  image.format = PNG_FORMAT_RGBA;
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  Bytes bytes(size);
  const bool isWritten = png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), 0, nullptr);
  // By now size holds what was really written, while the buffer had the upper bound.
  bytes.resize(isWritten ? size : 0);
  return bytes;
}

}  // namespace engine::draw
