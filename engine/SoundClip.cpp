/*
 * Decodes the best audio stream of a file into one buffer of 16-bit stereo samples at the clip's
 * own rate. SoundClip::open reads the headers and fixes the buffer's length from the stated
 * duration. After that decodeMore is called repeatedly, and each call reads a batch of packets and
 * appends their frames. The atomic count of ready frames rises only after the samples are written,
 * so playback can follow behind the decoding. At the end the decoder is freed and the samples
 * stay.
 */
#include "engine/SoundClip.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

#include <algorithm>

namespace engine {

namespace {

// Limits the buffer: 600 s at 44100 frames of 4 bytes each come to about 106 MB. Sound beyond that
// isn't stored.
constexpr double longestSeconds = 600;
constexpr int packetsAtOnce = 32;    // about three quarters of a second

}

struct SoundClip::Decoder {
    AVFormatContext* file = nullptr;
    AVCodecContext* codec = nullptr;
    SwrContext* converter = nullptr;
    AVPacket* packet = av_packet_alloc();
    AVFrame* frame = av_frame_alloc();
    int stream = -1;

    bool open(const std::string& path);
    bool makeConverter();
    double seconds() const;

    // Also cleans up after an open() that stopped halfway, as these functions accept pointers that
    // are still null.
    ~Decoder() {
        av_frame_free(&frame);
        av_packet_free(&packet);
        swr_free(&converter);
        avcodec_free_context(&codec);
        avformat_close_input(&file);
    }
};

bool SoundClip::Decoder::open(const std::string& path) {
    av_log_set_level(AV_LOG_FATAL);
    if (avformat_open_input(&file, path.c_str(), nullptr, nullptr) < 0) return false;
    const AVCodec* kind = nullptr;
    stream = av_find_best_stream(file, AVMEDIA_TYPE_AUDIO, -1, -1, &kind, 0);
    if (stream < 0) return false;
    codec = avcodec_alloc_context3(kind);
    if (avcodec_parameters_to_context(codec, file->streams[stream]->codecpar) < 0) return false;
    codec->pkt_timebase = file->streams[stream]->time_base;
    return avcodec_open2(codec, kind, nullptr) >= 0;
}

// Made when the first frame has been decoded: not every file states its format beforehand.
bool SoundClip::Decoder::makeConverter() {
    if (converter) return true;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    return swr_alloc_set_opts2(&converter, &stereo, AV_SAMPLE_FMT_S16, rate, &frame->ch_layout,
                               AVSampleFormat(frame->format), frame->sample_rate, 0, nullptr) >= 0 &&
           swr_init(converter) >= 0;
}

double SoundClip::Decoder::seconds() const {
    const AVStream* sound = file->streams[stream];
    // Counted in units of time_base: 441000 units of 1/44100 s are 10 seconds. The container's
    // duration, in microseconds, is the fallback.
    if (sound->duration > 0) return sound->duration * av_q2d(sound->time_base);
    return file->duration > 0 ? double(file->duration) / AV_TIME_BASE : 0;
}

std::shared_ptr<SoundClip> SoundClip::open(const std::string& path) {
    auto decoder = std::make_unique<Decoder>();
    if (!decoder->open(path)) return nullptr;
    const double seconds = std::min(decoder->seconds(), longestSeconds);
    return std::shared_ptr<SoundClip>(new SoundClip(std::move(decoder), int(seconds * rate + 0.5)));
}

// The samples aren't cleared: for a whole tune that would cost the game a frame.
SoundClip::SoundClip(std::unique_ptr<Decoder> decoder, int frames)
    : decoder(std::move(decoder)), frames(frames),
      samples(std::make_unique_for_overwrite<int16_t[]>(size_t(frames) * 2)) {}

SoundClip::~SoundClip() = default;

bool SoundClip::decodeMore() {
    if (complete) return false;
    Decoder& from = *decoder;
    const auto store = [&](const uint8_t** data, int count) {
        auto* place = reinterpret_cast<uint8_t*>(&samples[size_t(ready) * 2]);
        // The room passed on is what the buffer has left, so a file that runs longer than stated
        // can't write past its end. An error code is negative and counts as no frames.
        ready += std::max(0, swr_convert(from.converter, &place, frames - ready, data, count));
    };

    int result = 0;
    for (int packets = 0; packets < packetsAtOnce && result >= 0; ++packets) {
        result = av_read_frame(from.file, from.packet);
        if (result >= 0 && from.packet->stream_index != from.stream) {
            av_packet_unref(from.packet);
            continue;
        }
        // A null packet at the end of the file makes the codec hand out the frames it still holds
        // back.
        avcodec_send_packet(from.codec, result >= 0 ? from.packet : nullptr);
        av_packet_unref(from.packet);
        while (avcodec_receive_frame(from.codec, from.frame) >= 0 && from.makeConverter()) {
            store(const_cast<const uint8_t**>(from.frame->extended_data), from.frame->nb_samples);
        }
    }
    if (result >= 0) return true;
    if (from.converter) store(nullptr, 0);    // what is left in the converter
    // Set after the last change of ready. It also stops later calls at the top, before they would
    // use the freed decoder.
    complete = true;
    decoder.reset();
    return false;
}

}
