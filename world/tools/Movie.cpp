/*
 * Turns RGB pictures into an H.264 MP4 that is built in memory. The constructor opens the muxer
 * and encoder and writes the header, Add converts a picture to YUV and encodes it, and Finish
 * drains the encoder and writes the trailer. They must run in this order, as they share one State
 * with a single reused frame and packet.
 */
#include "world/tools/Movie.h"

#include <algorithm>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
}

namespace world {
namespace {

int CheckMovie(int result) {
    if (result < 0)
        throw std::runtime_error("failed to encode a movie");
    return result;
}

std::uint8_t ToByte(float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.f, 255.f)); }

} // namespace

struct Movie::State {
    AVFormatContext* file = nullptr;
    AVCodecContext* codec = nullptr;
    AVStream* stream = nullptr;
    AVFrame* frame = av_frame_alloc();
    AVPacket* packet = av_packet_alloc();

    // These functions accept null, so this also works when the constructor throws halfway. The
    // stream belongs to `file` and goes with it.
    ~State() {
        av_packet_free(&packet);
        av_frame_free(&frame);
        avcodec_free_context(&codec);
        avformat_free_context(file);
    }
    void Write(const AVFrame* next) { // null flushes the encoder
        CheckMovie(avcodec_send_frame(codec, next));
        // The encoder may hold pictures back, so a call can write no packet or several. A negative
        // result means that it wants more input or has ended.
        while (avcodec_receive_packet(codec, packet) >= 0) {
            // Writing the header may change the stream's time base. If that became 1/15360, time 1
            // at 30 pictures per second would turn into 512.
            av_packet_rescale_ts(packet, codec->time_base, stream->time_base);
            packet->stream_index = stream->index;
            CheckMovie(av_interleaved_write_frame(file, packet));
        }
    }
};

Movie::Movie(int width, int height, int picturesPerSecond) : _state(std::make_unique<State>()) {
    av_log_set_level(AV_LOG_ERROR);
    State& state = *_state;
    CheckMovie(avformat_alloc_output_context2(&state.file, nullptr, "mp4", nullptr));
    CheckMovie(avio_open_dyn_buf(&state.file->pb));
    const AVCodec* const encoder = avcodec_find_encoder(AV_CODEC_ID_H264);
    if (!encoder)
        throw std::runtime_error("the FFmpeg libraries have no H.264 encoder, which the sample movies need");
    state.codec = avcodec_alloc_context3(encoder);
    state.codec->width = state.frame->width = width;
    state.codec->height = state.frame->height = height;
    state.codec->pix_fmt = AV_PIX_FMT_YUV420P;
    state.codec->time_base = {1, picturesPerSecond};
    state.codec->framerate = {picturesPerSecond, 1};
    state.codec->thread_count = 1; // makes the output the same on each machine
    // MP4 stores the codec's parameters in its header. This must be set before the encoder opens,
    // and they are copied to the stream after that.
    state.codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    state.frame->format = AV_PIX_FMT_YUV420P;
    av_opt_set(state.codec->priv_data, "preset", "veryfast", 0);
    CheckMovie(avcodec_open2(state.codec, encoder, nullptr));
    state.stream = avformat_new_stream(state.file, nullptr);
    state.stream->time_base = state.codec->time_base;
    CheckMovie(avcodec_parameters_from_context(state.stream->codecpar, state.codec));
    CheckMovie(av_frame_get_buffer(state.frame, 0));
    state.frame->pts = 0;
    CheckMovie(avformat_write_header(state.file, nullptr));
}

Movie::~Movie() = default;

void Movie::Add(const std::vector<engine::Vector3>& pixels) {
    AVFrame& frame = *_state->frame;
    // The encoder may still hold the previous picture's buffer. In that case the frame gets a new
    // one here.
    CheckMovie(av_frame_make_writable(&frame));
    for (int y = 0; y < frame.height; ++y)
        for (int x = 0; x < frame.width; ++x) {
            const engine::Vector3& c = pixels[static_cast<std::size_t>(y * frame.width + x)];
            // BT.601 in limited range: white gives 16 + 65.5 + 128.6 + 25 = 235.1, stored as 235.
            frame.data[0][y * frame.linesize[0] + x] = ToByte(16 + 65.5f * c.x + 128.6f * c.y + 25 * c.z);
            if (x % 2 != 0 || y % 2 != 0)
                continue;
            // The upper left pixel of each 2x2 block supplies the colour for the whole block.
            frame.data[1][y / 2 * frame.linesize[1] + x / 2] = ToByte(128 - 37.8f * c.x - 74.2f * c.y + 112 * c.z);
            frame.data[2][y / 2 * frame.linesize[2] + x / 2] = ToByte(128 + 112 * c.x - 93.8f * c.y - 18.2f * c.z);
        }
    _state->Write(&frame);
    ++frame.pts;
}

std::vector<std::uint8_t> Movie::Finish() {
    // After this flush the encoder takes no more pictures: a later Add or second Finish throws.
    _state->Write(nullptr);
    CheckMovie(av_write_trailer(_state->file));
    std::uint8_t* bytes = nullptr;
    const int size = avio_close_dyn_buf(_state->file->pb, &bytes);
    _state->file->pb = nullptr;
    std::vector<std::uint8_t> file(bytes, bytes + size);
    av_free(bytes);
    return file;
}

} // namespace world
