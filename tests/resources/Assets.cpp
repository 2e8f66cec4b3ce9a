#include "tests/resources/Assets.h"

#include <fstream>
#include <png.h>
#include <pugixml.hpp>
#include <sstream>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

std::vector<int> Pixels::at(int x, int y) const {
    const uint8_t* pixel = &bytes[(size_t(y) * width + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

std::pair<int, int> pngSize(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    unsigned char head[24] = {};
    in.read(reinterpret_cast<char*>(head), sizeof head);
    auto number = [&](int at) {
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    return {number(16), number(20)};
}

Pixels readPng(const std::filesystem::path& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return {};
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels{int(image.width), int(image.height), std::vector<uint8_t>(PNG_IMAGE_SIZE(image))};
    png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr);
    return pixels;
}

std::map<std::string, Frame> readAtlas(const std::filesystem::path& list) {
    pugi::xml_document document;
    document.load_file(list.c_str());
    std::vector<std::string> pages;
    std::map<std::string, Frame> frames;
    pugi::xml_node root = document.child("plist").child("dict");
    for (pugi::xml_node page : root.child("array").children()) pages.push_back(page.text().get());
    for (pugi::xml_node key : root.child("dict").children("key")) {
        std::istringstream numbers(key.next_sibling().text().get());
        size_t page = 0;
        Frame frame;
        numbers >> page >> frame.x >> frame.y >> frame.width >> frame.height >> frame.turned >> frame.left >>
            frame.top >> frame.fullWidth >> frame.fullHeight >> frame.density;
        if (!numbers || page >= pages.size()) continue;
        frame.page = pages[page];
        frames[key.text().get()] = frame;
    }
    return frames;
}

Table readTable(const std::filesystem::path& file) {
    std::ifstream in(file);
    Table rows;
    std::string line;
    std::getline(in, line);
    while (std::getline(in, line)) {
        std::istringstream cells(line);
        rows.emplace_back();
        for (std::string cell; std::getline(cells, cell, '\t');) rows.back().push_back(cell);
    }
    return rows;
}

std::vector<float> decodeSound(const std::filesystem::path& file) {
    std::vector<float> samples;
    AVFormatContext* input = nullptr;
    if (avformat_open_input(&input, file.c_str(), nullptr, nullptr) < 0) return samples;
    avformat_find_stream_info(input, nullptr);
    AVCodecContext* decoder = avcodec_alloc_context3(avcodec_find_decoder(AV_CODEC_ID_AAC));
    avcodec_parameters_to_context(decoder, input->streams[0]->codecpar);
    decoder->pkt_timebase = input->streams[0]->time_base;
    avcodec_open2(decoder, nullptr, nullptr);
    AVPacket* packet = av_packet_alloc();
    AVFrame* frame = av_frame_alloc();
    for (bool more = true; more;) {
        more = av_read_frame(input, packet) >= 0;
        avcodec_send_packet(decoder, more ? packet : nullptr);
        av_packet_unref(packet);
        while (avcodec_receive_frame(decoder, frame) >= 0) {
            const float* left = reinterpret_cast<const float*>(frame->data[0]);
            samples.insert(samples.end(), left, left + frame->nb_samples);
        }
    }
    av_frame_free(&frame);
    av_packet_free(&packet);
    avcodec_free_context(&decoder);
    avformat_close_input(&input);
    return samples;
}
