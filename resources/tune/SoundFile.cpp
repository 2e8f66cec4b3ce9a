/*
 * Encodes stereo samples as AAC and stores the packets in an MP4 container. writeM4a opens the
 * encoder, has encode turn the samples into packets and hands these to FFmpeg's muxer, with times
 * counted in samples throughout. FFmpeg reports failure as negative numbers, which check turns
 * into exceptions. Loops depend on samples that fill whole codec frames, because encode replaces a
 * loop's first packet with a copy of its last.
 */
#include "resources/tune/SoundFile.h"

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <unistd.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
}

namespace tune {

namespace {

constexpr int loopBitRate = 128000, effectBitRate = 160000;
constexpr int overlap = 16;    // frames around a loop that are encoded but not stored

template <class T, void (*release)(T**)> struct Release {
    void operator()(T* object) const { release(&object); }
};
template <class T, void (*release)(T**)> using Handle = std::unique_ptr<T, Release<T, release>>;

using Packet = Handle<AVPacket, av_packet_free>;

int check(int result, const char* what) {
    if (result < 0) {
        char text[AV_ERROR_MAX_STRING_SIZE];
        throw std::runtime_error(std::string("cannot ") + what + ": " +
                                 av_make_error_string(text, sizeof text, result));
    }
    return result;
}

using Encoder = Handle<AVCodecContext, avcodec_free_context>;

Encoder openEncoder(bool loops) {
    const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_AAC);
    Encoder encoder(avcodec_alloc_context3(codec));
    encoder->sample_rate = sampleRate;
    encoder->sample_fmt = AV_SAMPLE_FMT_FLTP;
    av_channel_layout_default(&encoder->ch_layout, 2);
    encoder->bit_rate = loops ? loopBitRate : effectBitRate;
    encoder->time_base = {1, sampleRate};
    // An MP4 file keeps the codec's setup once in its own header, so the encoder must hand it over
    // separately instead of putting it into the packets.
    encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER | AV_CODEC_FLAG_BITEXACT;
    av_opt_set(encoder->priv_data, "aac_pns", "0", 0);    // invented noise would not fit at a loop's ends
    check(avcodec_open2(encoder.get(), codec, nullptr), "start the encoder");
    return encoder;
}

// One more packet than the samples fill: the decoder needs the one before the first sample.
std::vector<Packet> encode(AVCodecContext* encoder, const Samples& samples, bool loops) {
    Handle<AVFrame, av_frame_free> frame(av_frame_alloc());
    frame->format = encoder->sample_fmt;
    frame->sample_rate = sampleRate;
    frame->nb_samples = codecFrame;
    check(av_channel_layout_copy(&frame->ch_layout, &encoder->ch_layout), "choose the channels");
    check(av_frame_get_buffer(frame.get(), 0), "make room for samples");

    int64_t count = int64_t(samples.left.size());
    auto sampleAt = [&](const std::vector<float>& side, int64_t at) {
        if (at >= 0 && at < count) return side[size_t(at)];
        // C++ remainders keep the sign, hence the added count: with 2048 samples, -1 becomes 2047,
        // the loop's last sample, and 2048 becomes 0.
        return loops ? side[size_t((at % count + count) % count)] : 0.0f;
    };
    std::vector<Packet> packets;
    auto collect = [&] {
        Packet packet(av_packet_alloc());
        while (avcodec_receive_packet(encoder, packet.get()) >= 0) {
            // For 2048 samples this keeps the packets at -1024, 0 and 1024; those further out only
            // give the encoder its run-up and run-out.
            if (packet->pts >= -codecFrame && packet->pts < count) packets.push_back(std::move(packet));
            packet.reset(av_packet_alloc());
        }
    };
    for (int64_t start = -overlap * codecFrame; start < count + overlap * codecFrame; start += codecFrame) {
        // The encoder may still hold the previous frame's buffer, and writing into that would
        // change sound not yet encoded; if so, this call makes a copy.
        check(av_frame_make_writable(frame.get()), "make room for samples");
        for (int i = 0; i < codecFrame; ++i) {
            reinterpret_cast<float*>(frame->data[0])[i] = sampleAt(samples.left, start + i);
            reinterpret_cast<float*>(frame->data[1])[i] = sampleAt(samples.right, start + i);
        }
        frame->pts = start;
        check(avcodec_send_frame(encoder, frame.get()), "encode");
        collect();
    }
    // A null frame marks the end of input and makes the encoder give out what it still holds back.
    avcodec_send_frame(encoder, nullptr);
    collect();
    if (loops) {    // the packet that spans both ends is stored twice, and must be identical
        // These two packets lie count samples apart, at -1024 and 1024 for 2048 samples, so in a
        // loop they cover the same sound. The copy needs the first one's time to keep the packets
        // in order.
        Packet last(av_packet_clone(packets.back().get()));
        last->pts = last->dts = packets.front()->pts;
        packets.front() = std::move(last);
    }
    return packets;
}

}

void writeM4a(const Samples& samples, bool loops, const std::filesystem::path& file) {
    av_log_set_level(AV_LOG_ERROR);
    Encoder encoder = openEncoder(loops);
    std::vector<Packet> packets = encode(encoder.get(), samples, loops);

    std::string unfinished =
        file.string() + ".new" + std::to_string(getpid());    // another build may be writing it, too
    AVFormatContext* output = nullptr;
    // The format is named here because the unfinished file's name ends in a process number, from
    // which it can't be told.
    check(avformat_alloc_output_context2(&output, nullptr, "ipod", unfinished.c_str()), "make a sound file");
    std::unique_ptr<AVFormatContext, decltype(&avformat_free_context)> owner(output, avformat_free_context);
    output->flags |= AVFMT_FLAG_BITEXACT;
    AVStream* stream = avformat_new_stream(output, nullptr);
    stream->time_base = encoder->time_base;
    check(avcodec_parameters_from_context(stream->codecpar, encoder.get()), "describe the sound");
    check(avio_open(&output->pb, unfinished.c_str(), AVIO_FLAG_WRITE), "write the sound file");

    // The edit list counts in samples, so that a loop ends exactly where it should.
    AVDictionary* options = nullptr;
    av_dict_set_int(&options, "movie_timescale", sampleRate, 0);
    int started = avformat_write_header(output, &options);
    av_dict_free(&options);
    check(started, "write the sound file");
    for (const Packet& packet : packets) check(av_write_frame(output, packet.get()), "write the sound file");
    check(av_write_trailer(output), "write the sound file");
    avio_closep(&output->pb);
    // Only a complete, closed file gets the final name, replacing an older one in a single step.
    std::filesystem::rename(unfinished, file);
}

}
