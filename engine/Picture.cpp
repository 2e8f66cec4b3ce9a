/*
 * Turns PNG or JPEG bytes into premultiplied RGBA pixels and writes such pixels back as PNG.
 * Decoding goes through decodeAny(), which picks the decoder by the first bytes. Both decoders
 * check the size before they allocate pixels and return an empty Picture on failure. A size-only
 * call fills in width and height but no pixels, so empty() is true even when it succeeds.
 */
#include "engine/Picture.h"

#include "engine/Files.h"

#include <algorithm>
#include <csetjmp>
#include <cstdio>
#include <jpeglib.h>    // needs <cstdio>

#include <jerror.h>
#include <png.h>
#include <string_view>

namespace engine {

namespace {

constexpr unsigned maxSide = 8192;    // more than any screen shows or a phone's GL takes
constexpr std::string_view pngStart = "\x89PNG\r\n\x1a\n";
constexpr std::string_view jpegStart = "\xff\xd8\xff";

bool isUsable(unsigned width, unsigned height) {
    return width > 0 && height > 0 && width <= maxSide && height <= maxSide;
}

// Reads through uint8_t because a signed char would spread its sign over the higher bytes. The
// bytes 00 00 01 02 give 258.
uint32_t bigEndian(const char* at) {
    auto byte = reinterpret_cast<const uint8_t*>(at);
    return uint32_t(byte[0]) << 24 | byte[1] << 16 | byte[2] << 8 | byte[3];
}

// Checks all chunks, or only those before the pixels. False if the data ends too early: libpng would allocate
// memory for what is missing.
bool readChunks(std::string_view png, bool isWhole, bool& isPremultiplied) {
    // The length is explicit because a zero byte inside would end a plain literal: 5 + 1 + 13 =
    // 19.
    constexpr std::string_view mark("Alpha\0premultiplied", 19);
    // Besides its data, a chunk has 12 bytes: length, type and checksum. While that many are left,
    // the subtraction below can't wrap.
    for (size_t at = pngStart.size(); at + 12 <= png.size();) {
        const size_t length = bigEndian(&png[at]);
        const std::string_view type = png.substr(at + 4, 4);
        if (!isWhole && type == "IDAT") return true;
        // At 33 of 100 bytes, 55 remain for data, so a length of 60 fails.
        if (length > png.size() - at - 12) return false;
        // Our own pictures say in a text chunk that they are already premultiplied.
        if (type == "IEND") return true;
        if (type == "tEXt" && png.substr(at + 8, length) == mark) isPremultiplied = true;
        at += length + 12;
    }
    return false;
}

// Rounds to the nearest value: 200 at alpha 128 becomes 25727 / 255 = 100.
void premultiply(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        unsigned alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (size_t channel = i; channel < i + 3; ++channel) {
            pixels[channel] = uint8_t((pixels[channel] * alpha + 127) / 255);
        }
    }
}

// Undoes premultiply() on its own copy, up to rounding: 100 at alpha 128 becomes 199. Alpha 0 is
// skipped, as it would divide by zero, and a channel larger than its alpha is capped at 255.
std::vector<uint8_t> straightened(std::vector<uint8_t> pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        unsigned alpha = pixels[i + 3];
        if (alpha == 0 || alpha == 255) continue;
        for (size_t channel = i; channel < i + 3; ++channel) {
            pixels[channel] = uint8_t(std::min(255u, (pixels[channel] * 255 + alpha / 2) / alpha));
        }
    }
    return pixels;
}

Picture decodePng(const std::string& data, bool sizeOnly, bool isWhole) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    Picture picture;
    bool isPremultiplied = false;
    if (!readChunks(data, isWhole, isPremultiplied)) return picture;
    if (png_image_begin_read_from_memory(&png, data.data(), data.size()) && isUsable(png.width, png.height)) {
        // Must be set before PNG_IMAGE_SIZE and the final read, which both depend on it.
        png.format = PNG_FORMAT_RGBA;
        picture.width = int(png.width);
        picture.height = int(png.height);
        if (!sizeOnly) {
            picture.pixels.resize(PNG_IMAGE_SIZE(png));
            if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr)) picture = {};
            else if (!isPremultiplied) premultiply(picture.pixels);
        }
    }
    // Needed where reading stopped after the header; a finished read has already released its
    // memory.
    png_image_free(&png);
    return picture;
}

struct JpegError : jpeg_error_mgr {
    std::jmp_buf wayOut;
};

// Jumps out if the data is broken, so nothing in here may need a destructor.
bool readJpeg(jpeg_decompress_struct& jpeg, JpegError& error, const std::string& data, Picture& picture,
              bool sizeOnly) {
    // Returns 0 at first, and 1 when error_exit jumps back here. The pixels belong to the caller,
    // so the jump leaks nothing.
    if (setjmp(error.wayOut)) return false;
    jpeg_mem_src(&jpeg, reinterpret_cast<const unsigned char*>(data.data()), data.size());
    jpeg_read_header(&jpeg, TRUE);
    if (!isUsable(jpeg.image_width, jpeg.image_height)) return false;
    picture.width = int(jpeg.image_width);
    picture.height = int(jpeg.image_height);
    if (sizeOnly) return true;
    // Has to stand between reading the header, which sets a default, and starting to decompress.
    // Alpha comes out as 255, so these pixels need no premultiplying.
    jpeg.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpeg);
    size_t row = size_t(picture.width) * 4;
    picture.pixels.resize(row * picture.height);
    while (jpeg.output_scanline < jpeg.output_height) {
        JSAMPROW line = picture.pixels.data() + row * jpeg.output_scanline;
        jpeg_read_scanlines(&jpeg, &line, 1);
    }
    return true;
}

Picture decodeJpeg(const std::string& data, bool sizeOnly) {
    JpegError error;
    jpeg_decompress_struct jpeg;
    // Fills in all the default handlers, so our own must be set after it. The default error_exit
    // would end the program.
    jpeg.err = jpeg_std_error(&error);
    error.error_exit = [](j_common_ptr info) { std::longjmp(static_cast<JpegError*>(info->err)->wayOut, 1); };
    error.emit_message = [](j_common_ptr info, int) {    // to libjpeg, missing data is only a warning
        if (info->err->msg_code == JWRN_JPEG_EOF) info->err->error_exit(info);
    };
    jpeg_create_decompress(&jpeg);
    Picture picture;
    if (!readJpeg(jpeg, error, data, picture, sizeOnly)) picture = {};
    jpeg_destroy_decompress(&jpeg);
    return picture;
}

Picture decodeAny(const std::string& data, bool sizeOnly, bool isWhole = true) {
    if (data.starts_with(pngStart)) return decodePng(data, sizeOnly, isWhole);
    if (data.starts_with(jpegStart)) return decodeJpeg(data, sizeOnly);
    return {};
}

}

Picture Picture::decode(const std::string& data) { return decodeAny(data, false); }
Picture Picture::decodeSize(const std::string& data, bool isWhole) { return decodeAny(data, true, isWhole); }

Picture Picture::load(const std::string& path) {
    auto data = Files::shared().read(path);
    return data ? decode(*data) : Picture();
}

// PNG stores straight alpha, so the colours are divided back first. No text chunk is written, so
// decode() premultiplies the saved file again.
bool Picture::save(const std::string& path) const {
    if (empty()) return false;
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = width;
    png.height = height;
    png.format = PNG_FORMAT_RGBA;
    std::string data(PNG_IMAGE_PNG_SIZE_MAX(png), 0);
    // Goes in as the room available and comes out as the bytes written, to which the string is
    // then cut.
    png_alloc_size_t size = data.size();
    if (!png_image_write_to_memory(&png, data.data(), &size, 0, straightened(pixels).data(), 0, nullptr))
        return false;
    data.resize(size);
    return Files::shared().write(path, data);
}

}
