/*
 * Feeds the decoder pictures that are encoded on the spot, then whole, marked or damaged, and
 * checks the pixels or the refusal. png() saves through a file, jpeg() encodes in memory with
 * libjpeg, and withChunk() inserts an extra chunk into a PNG. A refusal shows as an empty picture,
 * or as width 0 where only the size is asked for.
 */
#include "device/TemporaryFolder.h"
#include "engine/engine.h"
#include "tests/support/Canvas.h"

#include <cstdio>
#include <jpeglib.h>
#include <random>
#include <sys/resource.h>

using namespace engine;

namespace {

std::string png(const Picture& picture) {
    const device::TemporaryFolder folder;
    const std::string path = folder.path + "/picture.png";
    EXPECT_TRUE(picture.save(path));
    return *Files::shared().read(path);
}

std::string jpeg(int width, int height, uint8_t grey) {
    jpeg_compress_struct info;
    jpeg_error_mgr error;
    // The error handler has to be in place before jpeg_create_compress(), which may already report
    // errors.
    info.err = jpeg_std_error(&error);
    jpeg_create_compress(&info);
    unsigned char* data = nullptr;
    unsigned long size = 0;
    // libjpeg allocates the buffer and sets `data` and `size` when it finishes. It stays ours to
    // free, even after the compressor is destroyed.
    jpeg_mem_dest(&info, &data, &size);
    info.image_width = width;
    info.image_height = height;
    info.input_components = 1;
    info.in_color_space = JCS_GRAYSCALE;
    jpeg_set_defaults(&info);
    jpeg_start_compress(&info, TRUE);
    std::vector<uint8_t> line(width, grey);
    JSAMPROW row = line.data();
    while (info.next_scanline < info.image_height) jpeg_write_scanlines(&info, &row, 1);
    jpeg_finish_compress(&info);
    std::string result(data, data + size);
    jpeg_destroy_compress(&info);
    free(data);
    return result;
}

// Adds a chunk after the header, whose length is fixed. A chunk with a wrong checksum would be skipped.
std::string withChunk(const std::string& png, const std::string& typeAndBody) {
    auto number = [](uint32_t value) {
        return std::string{char(value >> 24), char(value >> 16), char(value >> 8), char(value)};
    };
    // The PNG checksum, a CRC-32 taken bit by bit. It covers type and body but not the length, and
    // is inverted at the end.
    uint32_t sum = ~0u;
    for (uint8_t byte : typeAndBody) {
        sum ^= byte;
        for (int bit = 0; bit < 8; ++bit) sum = sum >> 1 ^ (sum & 1 ? 0xedb88320 : 0);
    }
    // 33 bytes are the signature of 8 and the header chunk of 4 + 4 + 13 + 4. The length written
    // leaves out the 4 letters of the type.
    return png.substr(0, 33) + number(typeAndBody.size() - 4) + typeAndBody + number(~sum) + png.substr(33);
}

TEST(PictureData, PngAndJpegAreDecodedAndOtherFormatsRefused) {
    auto color = [](int x, int) { return x ? Color4{100, 50, 0, 128} : Color4{1, 2, 3, 255}; };
    Picture small = paint(3, 2, color);
    Picture read = Picture::decode(png(small));
    ASSERT_EQ(read.width, 3);
    // Saving divides by alpha and loading multiplies again, so rounding may shift a value by one.
    for (size_t i = 0; i < small.pixels.size(); ++i) EXPECT_NEAR(read.pixels[i], small.pixels[i], 1) << i;

    Picture photo = Picture::decode(jpeg(5, 4, 90));
    ASSERT_EQ(photo.height, 4);
    EXPECT_NEAR(photo.pixels[0], 90, 2);
    EXPECT_EQ(photo.pixels[3], 255);
    EXPECT_TRUE(Picture::decode("GIF89a").empty());
    EXPECT_TRUE(Picture::decode("").empty());
}

TEST(PictureData, PremultipliedPixelsArentMultipliedByAlphaAgain) {
    Picture half = paint(1, 1, [](int, int) { return Color4{100, 100, 100, 128}; });    // stored as 199
    // The length is given because the text contains a zero byte, where a plain C string would end.
    std::string marked = withChunk(png(half), std::string("tEXtAlpha\0premultiplied", 23));
    EXPECT_NEAR(Picture::decode(png(half)).pixels[0], 100, 1);
    EXPECT_NEAR(Picture::decode(marked).pixels[0], 199, 1);
}

TEST(PictureData, BrokenDataDoesntCrashTheDecoder) {
    Picture patches = paint(20, 20, [](int x, int y) { return Color4{uint8_t(x * y), 0, 0, 255}; });
    const std::string whole[] = {png(patches), jpeg(20, 20, 77)};
    // The default seed makes the same damage in each run, so a failure can be repeated.
    std::minstd_rand random;
    for (const std::string& data : whole) {
        for (size_t length = 0; length < data.size() - 20; ++length) {
            EXPECT_TRUE(Picture::decode(data.substr(0, length)).empty()) << length;
        }
        for (int round = 0; round < 3000; ++round) {
            std::string changed = data;
            for (int i = 0; i < 3; ++i) changed[random() % changed.size()] = char(random());
            Picture picture = Picture::decode(changed);
            // Some changes still leave a readable picture, so the test only asks that size and
            // pixels agree.
            EXPECT_EQ(picture.pixels.size(),
                      picture.empty() ? 0 : size_t(picture.width) * picture.height * 4);
        }
    }
    EXPECT_EQ(Texture::createFromData(whole[0].substr(0, 50)), nullptr);
    const std::string cut = whole[0].substr(0, whole[0].size() - 20);
    EXPECT_EQ(Picture::decodeSize(cut).width, 0);
    // With false, the size is read although the end of the data is missing.
    EXPECT_EQ(Picture::decodeSize(cut, false).width, 20);
}

// libpng would allocate the memory before it reads the data.
TEST(PictureData, AWrongChunkLengthDoesntUseUpMemory) {
    std::string data = png(paint(4, 4, [](int, int) { return Color4(); }));
    // The chunk claims 0x6fffffff bytes, about 1.8 billion, but only 60 follow.
    data.replace(33, data.size(), std::string("\x6f\xff\xff\xfftEXt", 8) + std::string(60, 'x'));
    const auto largestMemory = [] {
        rusage usage;
        getrusage(RUSAGE_SELF, &usage);
        // Linux reports the peak in kilobytes. A peak never falls, so memory that was already
        // freed shows too.
        return usage.ru_maxrss / 1024;    // megabytes
    };
    const long before = largestMemory();
    EXPECT_TRUE(Picture::decode(data).empty());
    EXPECT_EQ(Picture::decodeSize(data).width, 0);
    EXPECT_LT(largestMemory(), before + 100);
}

TEST(PictureData, AHugePictureIsRefused) {
    std::string data = jpeg(20, 20, 77);
    // Marks the frame header. Marker, length and precision take 5 bytes; then come height and
    // width with 2 bytes each. At 4 bytes a pixel the claimed size would need almost 17 billion
    // bytes.
    size_t frame = data.find("\xff\xc0");
    ASSERT_NE(frame, std::string::npos);
    data.replace(frame + 5, 4, "\xfd\xe8\xfd\xe8");    // 65000 x 65000
    EXPECT_TRUE(Picture::decode(data).empty());
    EXPECT_EQ(Picture::decodeSize(data).width, 0);
}

}
