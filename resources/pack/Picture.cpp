/*
 * Draws SVG with librsvg and cairo, and writes pixels with libpng. Cairo works directly in the
 * memory of the Picture, whose layout is the same as its own, so nothing is converted until the
 * file is written. Failures of all these C libraries leave here as exceptions.
 */
#include "resources/pack/Picture.h"

#include <cairo.h>
#include <cstdio>
#include <fontconfig/fontconfig.h>
#include <librsvg/rsvg.h>
#include <memory>
#include <png.h>
#include <stdexcept>

namespace pack {

namespace {

constexpr int compression = 3;

// Closes the file when writePng throws. On success writePng closes it itself, to see the result.
struct Close {
    void operator()(FILE* file) const { std::fclose(file); }
};

// Takes over the error: the message is copied first, then the error is freed.
std::runtime_error failure(const std::string& name, GError* error) {
    std::string message = name + " can't be drawn: " + (error ? error->message : "unknown");
    g_clear_error(&error);
    return std::runtime_error(message);
}

// The sheets' fonts aren't installed. tools/build downloads them.
bool addFonts() {
    if (!std::filesystem::exists(FONTS))
        throw std::runtime_error("the fonts for the pictures are missing. Run ./play once to download them.");
    // File by file: for a whole folder, fontconfig would leave a cache in the user's home.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(FONTS))
        if (entry.is_regular_file())
            FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(entry.path().c_str()));
    return true;
}

}

Picture draw(const std::string& name, const std::string& svg, int width, int height) {
    // Runs at the first drawing only. Other threads that draw at that moment wait until the fonts
    // are there, and if it throws, the next call tries again.
    [[maybe_unused]] static const bool hasFonts = addFonts();
    GError* error = nullptr;
    // The stream reads the string in place without a copy, so svg has to outlive it.
    std::unique_ptr<GInputStream, decltype(&g_object_unref)> text(
        g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr), g_object_unref);
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_stream_sync(text.get(), nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error),
        g_object_unref);
    if (!handle) throw failure(name, error);

    Picture picture(width, height);
    // Four bytes a pixel and no padding between rows, as in Picture. The surface only borrows this
    // memory, so the picture must stay in place until drawing is over.
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(picture.pixels.data()),
                                            CAIRO_FORMAT_ARGB32, width, height, width * 4),
        cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    RsvgRectangle whole{0, 0, double(width), double(height)};
    if (!rsvg_handle_render_document(handle.get(), context.get(), &whole, &error)) throw failure(name, error);
    // Cairo may hold back drawing until this call, and the pixels are read directly afterwards.
    cairo_surface_flush(surface.get());
    return picture;
}

void writePng(const Picture& picture, const std::filesystem::path& file) {
    // Written next to the old file and then renamed, so that a running game never reads half a picture.
    std::string unfinished = file.string() + ".new";
    std::unique_ptr<FILE, Close> out(fopen(unfinished.c_str(), "wb"));
    if (!out) throw std::runtime_error("cannot write " + unfinished);
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports an error by jumping back to this line, which then returns a value other than
    // 0. The old file is still untouched at that point.
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        throw std::runtime_error("cannot write " + unfinished);
    }
    png_init_io(png, out.get());
    png_set_IHDR(png, info, picture.width, picture.height, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, compression);
    png_set_filter(png, PNG_FILTER_TYPE_BASE,
                   PNG_FILTER_NONE);    // smaller and faster for flat colours than any other
    char key[] = "Alpha", text[] = "premultiplied";
    png_text note{};
    note.compression = PNG_TEXT_COMPRESSION_NONE;
    note.key = key;
    note.text = text;
    // Set before png_write_info, so that the note stands ahead of the pixels in the file.
    png_set_text(png, info, &note, 1);
    png_write_info(png, info);
    // In memory, a little-endian machine has blue first in each pixel, while PNG wants red first.
    png_set_bgr(png);
    for (int y = 0; y < picture.height; ++y)
        png_write_row(png, reinterpret_cast<png_const_bytep>(&picture.pixels[size_t(y) * picture.width]));
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
    // The last bytes may reach the disk only now, so a full disk can show up here. The rename has
    // to wait for this.
    if (std::fclose(out.release()) != 0) throw std::runtime_error("cannot write " + unfinished);
    std::filesystem::rename(unfinished, file);
}

}
