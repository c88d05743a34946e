/*
 * Decodes a movie with the FFmpeg libraries, and converts its pictures to RGB565 and its sound to
 * stereo floats. Both streams come from one reader, so ReadPacket sorts packets into a queue for
 * each track, and ReadFrame feeds a track's codec from its queue, reading further when that is
 * empty. ReadPicture and ReadSound then take the decoded frame, work out its time and convert it
 * before the next read overwrites it. Each track remembers where its decoded part ends, to check
 * and complete the timestamps that follow. Failed checks throw MovieError.
 */
#include "engine/movie/MovieDecoder.h"

#include "engine/audio/Audio.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <deque>
#include <span>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/channel_layout.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace engine {
namespace {

constexpr double longestMovieGap = 60; // maximum seconds between timestamps; a longer gap means a damaged file
constexpr std::int32_t largestMovieSide = 4096;
// Limits allocations, since the library trusts the sizes in the file.
constexpr std::size_t largestMovieBlock = 128 << 20;

// One overload for each library type lets a single deleter serve every MoviePtr. Where the library
// wants the address of the pointer, it gets that of the parameter, which is a copy.
struct MovieDeleter {
    void operator()(AVFormatContext* p) const { avformat_close_input(&p); }
    void operator()(AVCodecContext* p) const { avcodec_free_context(&p); }
    void operator()(AVPacket* p) const { av_packet_free(&p); }
    void operator()(AVFrame* p) const { av_frame_free(&p); }
    void operator()(SwsContext* p) const { sws_freeContext(p); }
    void operator()(SwrContext* p) const { swr_free(&p); }
};
template <class T>
using MoviePtr = std::unique_ptr<T, MovieDeleter>;

void CheckMovie(bool good, const char* what) {
    if (!good)
        throw MovieError(what);
}

// State of one stream of the file. Queues its packets while the other stream is being read.
struct MovieTrack {
    // Belongs to the format context; null if the file has no such stream.
    AVStream* stream = nullptr;
    MoviePtr<AVCodecContext> codec;
    // If only one track is read, the packets of the other one pile up here until the end of the
    // file.
    std::deque<MoviePtr<AVPacket>> packets;
    double end = 0; // end time of the decoded part

    // With a time base of 1/90000, a timestamp of 180000 is 2 seconds.
    double ToSeconds(std::int64_t time) const { return static_cast<double>(time) * av_q2d(stream->time_base); }
    double GetTime(const AVFrame& frame) const {
        const std::int64_t time = frame.best_effort_timestamp;
        // A frame without a timestamp is taken to follow directly on the previous one.
        const double seconds = time == AV_NOPTS_VALUE ? end : ToSeconds(time);
        // Applies in both directions, and to the first frame as well, whose time is compared with
        // 0. After an end of 10 seconds, a frame at 75 is rejected.
        CheckMovie(std::abs(seconds - end) <= longestMovieGap, "damaged");
        return seconds;
    }
};

// libavutil has renamed this field, and no version has both names.
template <class Frame>
std::int64_t GetFrameDuration(const Frame& frame) {
    // This has to be a template: in an ordinary function, the branch not taken would be compiled
    // too, and fail on the missing field.
    if constexpr (requires { frame.duration; })
        return frame.duration;
    else
        return frame.pkt_duration;
}

// A truncated file still has its complete index, so compare that with the file's size.
bool IsMovieWhole(AVStream* stream, std::int64_t fileSize) {
    for (int i = 0; i < avformat_index_get_entries_count(stream); ++i) {
        const AVIndexEntry* entry = avformat_index_get_entry(stream, i);
        // Subtracting the size avoids the overflow that pos + size could cause. In a file of 1000
        // bytes, an entry of 200 bytes at 900 fails, since 900 > 800. If the file's size is
        // unknown, it's a negative error code, and the entry fails too.
        if (entry->pos < 0 || entry->pos > fileSize - entry->size)
            return false;
    }
    // A stream without index entries also gets here and counts as whole.
    return true;
}

} // namespace

struct MovieDecoder::State {
    explicit State(const std::atomic<bool>& stop) : cancelled(stop) {}

    // Refers to the caller's flag, which therefore has to outlive the decoder.
    const std::atomic<bool>& cancelled;
    // Declared before the tracks, so that it's destroyed after them, since it owns the streams
    // they point to.
    MoviePtr<AVFormatContext> format;
    MovieTrack picture, sound;
    // Both tracks decode into the same `frame`, so its contents have to be used before the next
    // ReadFrame.
    MoviePtr<AVFrame> frame{av_frame_alloc()}, scaled{av_frame_alloc()}, resampled{av_frame_alloc()};
    std::array<int, 5> scaling{}; // parameters that the scaler was created for
    MoviePtr<SwsContext> scaler;
    MoviePtr<SwrContext> resampler;

    void Open(const std::string& path);
    bool OpenTrack(MovieTrack& track, AVMediaType type);
    bool ReadPacket();
    bool ReadFrame(MovieTrack& track); // reads into `frame`; false at the end
    void Scale(std::int32_t width, std::int32_t height);
    void SetColors();
    void Resample(std::vector<float>& samples);
};

MovieDecoder::MovieDecoder(const std::string& path, const std::atomic<bool>& cancelled)
    : _state(std::make_unique<State>(cancelled)) {
    // This setting and the next one are global to the library, so they affect its other users in
    // the process as well.
    av_log_set_level(AV_LOG_QUIET);
    av_max_alloc(largestMovieBlock);
    // If this throws, the destructor doesn't run, but `_state` is already constructed and frees
    // what has been opened.
    _state->Open(path);
}

MovieDecoder::~MovieDecoder() = default;

std::int32_t MovieDecoder::GetWidth() const { return _state->picture.stream->codecpar->width; }
std::int32_t MovieDecoder::GetHeight() const { return _state->picture.stream->codecpar->height; }
double MovieDecoder::GetDuration() const {
    // Some versions of the library only know the duration of the whole file after reading packets.
    double longest = std::max(0.0, static_cast<double>(_state->format->duration) / AV_TIME_BASE);
    // An unknown duration is AV_NOPTS_VALUE, a huge negative number, which the maximum discards.
    // If no duration is known, the result is 0.
    for (const AVStream* stream : std::span(_state->format->streams, _state->format->nb_streams))
        longest = std::max(longest, static_cast<double>(stream->duration) * av_q2d(stream->time_base));
    return longest;
}
bool MovieDecoder::HasSound() const { return _state->sound.stream; }

void MovieDecoder::State::Open(const std::string& path) {
    // Allocated here rather than by avformat_open_input, so that the callback is already set while
    // the file is being opened. The library polls it during blocking operations, and gives up when
    // it returns nonzero.
    AVFormatContext* context = avformat_alloc_context();
    context->interrupt_callback.callback = [](void* stop) {
        return static_cast<int>(static_cast<const std::atomic<bool>*>(stop)->load());
    };
    // The cast is needed because the library takes a pointer to non-const data; the callback only
    // reads the flag.
    context->interrupt_callback.opaque = const_cast<std::atomic<bool>*>(&cancelled);
    // Specifying protocol and format prevents the library from interpreting the file as a playlist of other URLs.
    const bool opened =
        avformat_open_input(&context, ("file:" + path).c_str(), av_find_input_format("mp4"), nullptr) >= 0;
    format.reset(context); // null on failure
    // Checked only after `format` has taken ownership, so that throwing leaks nothing.
    CheckMovie(opened, "not a movie");
    CheckMovie(OpenTrack(picture, AVMEDIA_TYPE_VIDEO), "no pictures");
    const AVCodecParameters& size = *picture.stream->codecpar;
    CheckMovie(size.width > 0 && size.height > 0 && size.width <= largestMovieSide && size.height <= largestMovieSide,
               "bad size");
    // The result is ignored because a movie may be silent. A sound stream that exists but can't be
    // opened still throws.
    OpenTrack(sound, AVMEDIA_TYPE_AUDIO);
}

bool MovieDecoder::State::OpenTrack(MovieTrack& track, AVMediaType type) {
    const int index = av_find_best_stream(format.get(), type, -1, -1, nullptr, 0);
    if (index < 0)
        return false;
    track.stream = format->streams[index];
    CheckMovie(IsMovieWhole(track.stream, avio_size(format->pb)), "cut off");
    const AVCodec* codec = avcodec_find_decoder(track.stream->codecpar->codec_id);
    CheckMovie(codec, "unknown coding");
    track.codec.reset(avcodec_alloc_context3(codec));
    // The coded data can state another size than the container, whose size is all that Open
    // checks, so the codec gets a limit as well.
    track.codec->max_pixels = std::int64_t{largestMovieSide} * largestMovieSide;
    track.codec->pkt_timebase = track.stream->time_base;
    // The parameters have to be copied before the codec is opened, because they include the setup
    // data it needs.
    CheckMovie(avcodec_parameters_to_context(track.codec.get(), track.stream->codecpar) >= 0 &&
                   avcodec_open2(track.codec.get(), codec, nullptr) >= 0,
               "bad coding");
    return true;
}

bool MovieDecoder::State::ReadPacket() {
    // Checked for each packet, so that a long search for the other track's packets can be aborted.
    CheckMovie(!cancelled, "cancelled");
    MoviePtr<AVPacket> packet(av_packet_alloc());
    const int result = av_read_frame(format.get(), packet.get());
    if (result == AVERROR_EOF)
        return false;
    CheckMovie(result >= 0, "damaged");
    for (MovieTrack* track : {&picture, &sound})
        if (track->stream && track->stream->index == packet->stream_index) {
            // The move leaves `packet` null, so the loop has to stop here instead of comparing its
            // stream index again.
            track->packets.push_back(std::move(packet));
            break;
        }
    // Also true if the packet belongs to neither track and is dropped; only the end of the file
    // gives false.
    return true;
}

bool MovieDecoder::State::ReadFrame(MovieTrack& track) {
    while (true) {
        // Asks for a frame before sending anything, because one packet can yield several frames.
        // EAGAIN means that the codec needs more input, and EOF that it has been flushed
        // completely.
        const int result = avcodec_receive_frame(track.codec.get(), frame.get());
        if (result == AVERROR_EOF)
            return false;
        if (result != AVERROR(EAGAIN)) {
            CheckMovie(result >= 0, "damaged");
            return true;
        }
        // Reads until a packet for this track arrives or the file ends; packets for the other
        // track are queued on the way.
        while (track.packets.empty() && ReadPacket()) {
        }
        if (track.packets.empty()) {
            avcodec_send_packet(track.codec.get(), nullptr); // flushes the remaining frames
            continue;
        }
        // The codec has just reported that it needs input, so it won't refuse this packet for lack
        // of space.
        const MoviePtr<AVPacket> packet = std::move(track.packets.front());
        track.packets.pop_front();
        if (packet->size > 0) // an empty packet would signal the end
            CheckMovie(avcodec_send_packet(track.codec.get(), packet.get()) >= 0, "damaged");
    }
}

bool MovieDecoder::ReadPicture(MoviePicture& picture, std::int32_t width, std::int32_t height) {
    MovieTrack& track = _state->picture;
    if (!_state->ReadFrame(track))
        return false;
    const AVFrame& frame = *_state->frame;
    picture.time = track.GetTime(frame);
    const AVRational rate = track.stream->avg_frame_rate;
    const std::int64_t duration = GetFrameDuration(frame);
    // Uses the frame's own duration if it has one, otherwise the average frame rate, and finally a
    // fixed guess: 25 frames per second give 0.04 seconds.
    picture.length = duration > 0 ? track.ToSeconds(duration) : rate.num > 0 ? av_q2d(av_inv_q(rate)) : 1 / 30.0;
    // Without this limit, one huge duration would move the end so far that the next valid
    // timestamp is rejected.
    CheckMovie(picture.length <= longestMovieGap, "damaged");
    track.end = picture.time + picture.length;

    _state->Scale(width, height);
    const AVFrame& scaled = *_state->scaled;
    const std::size_t row = static_cast<std::size_t>(width) * 2;
    picture.pixels.resize(row * height);
    // Copies row by row because the library's rows may be padded, and in reverse order to put the
    // bottom row first: with a height of 3, rows 0, 1 and 2 come from rows 2, 1 and 0.
    for (std::int32_t y = 0; y < height; ++y)
        std::memcpy(&picture.pixels[row * y], scaled.data[0] + std::ptrdiff_t{scaled.linesize[0]} * (height - 1 - y),
                    row);
    return true;
}

void MovieDecoder::State::Scale(std::int32_t width, std::int32_t height) {
    if (scaled->width != width || scaled->height != height) {
        // This also resets the frame's fields, so it has to come before they are set.
        av_frame_unref(scaled.get());
        scaled->format = AV_PIX_FMT_RGB565;
        scaled->width = width;
        scaled->height = height;
        CheckMovie(av_frame_get_buffer(scaled.get(), 0) >= 0, "no memory");
    }
    // The size or pixel format can change within a stream, so compare them for each picture and
    // create a new scaler only when needed.
    const std::array<int, 5> wanted{frame->width, frame->height, frame->format, width, height};
    if (scaling != wanted) {
        scaler.reset(sws_getContext(frame->width, frame->height, static_cast<AVPixelFormat>(frame->format), width,
                                    height, AV_PIX_FMT_RGB565, SWS_BILINEAR, nullptr, nullptr, nullptr));
        CheckMovie(scaler != nullptr, "unknown pixels");
        SetColors();
        scaling = wanted;
    }
    CheckMovie(
        sws_scale(scaler.get(), frame->data, frame->linesize, 0, frame->height, scaled->data, scaled->linesize) >= 0,
        "damaged");
}

void MovieDecoder::State::SetColors() {
    // If the file doesn't specify a colour space, derive it from the resolution, as other players do.
    const int space = frame->colorspace != AVCOL_SPC_UNSPECIFIED ? static_cast<int>(frame->colorspace)
                      : frame->height >= 720                     ? static_cast<int>(AVCOL_SPC_BT709)
                                                                 : static_cast<int>(AVCOL_SPC_SMPTE170M);
    const int* coefficients = sws_getCoefficients(space);
    // Video usually has a limited range of values, which is expanded here unless the frame is
    // marked as full range; the output always has the full range. The last three arguments leave
    // brightness, contrast and saturation unchanged, 1 << 16 being 1.0 in fixed point.
    sws_setColorspaceDetails(scaler.get(), coefficients, frame->color_range == AVCOL_RANGE_JPEG, coefficients, 1, 0,
                             1 << 16, 1 << 16);
}

bool MovieDecoder::ReadSound(MovieSound& sound) {
    MovieTrack& track = _state->sound;
    if (!track.stream || !_state->ReadFrame(track))
        return false;
    // Timestamps are rounded, so treat nearly contiguous sound as contiguous.
    const double time = track.GetTime(*_state->frame);
    // With an end of 1 second, a frame at 1.004 begins at exactly 1, without a click from a tiny
    // gap or overlap, while one at 1.02 leaves a real gap.
    sound.begin = std::llround((std::abs(time - track.end) < 0.01 ? track.end : time) * Audio::Frequency);
    _state->Resample(sound.samples);
    // Uses the number of converted samples instead of the file's duration, so that contiguous
    // frames join exactly and rounding errors don't add up.
    track.end = static_cast<double>(sound.GetEnd()) / Audio::Frequency;
    return true;
}

void MovieDecoder::State::Resample(std::vector<float>& samples) {
    if (!resampler)
        resampler.reset(swr_alloc());
    // Some files give only the number of channels, but the resampler needs to know their
    // positions, so assume the usual ones.
    if (frame->ch_layout.order == AV_CHANNEL_ORDER_UNSPEC)
        av_channel_layout_default(&frame->ch_layout, frame->ch_layout.nb_channels);
    // Releases the previous output, so that the library allocates a buffer of the size this frame
    // needs.
    av_frame_unref(resampled.get());
    av_channel_layout_default(&resampled->ch_layout, 2);
    resampled->format = AV_SAMPLE_FMT_FLT;
    resampled->sample_rate = Audio::Frequency;
    // The resampler is configured by the first frame and rejects later ones of another format.
    CheckMovie(swr_convert_frame(resampler.get(), resampled.get(), frame.get()) >= 0, "damaged");
    // The sample format is interleaved, so both channels are in the first plane: 1024 sample
    // frames are 2048 floats.
    const auto* converted = reinterpret_cast<const float*>(resampled->data[0]);
    samples.assign(converted, converted + std::ptrdiff_t{resampled->nb_samples} * 2);
}

void MovieDecoder::Rewind() {
    CheckMovie(av_seek_frame(_state->format.get(), _state->picture.stream->index, 0, AVSEEK_FLAG_BACKWARD) >= 0,
               "damaged");
    for (MovieTrack* track : {&_state->picture, &_state->sound}) {
        track->packets.clear();
        // Otherwise the check in GetTime would fail after a long movie: from an end of 90 seconds
        // back to 0 is more than the allowed gap.
        track->end = 0;
        // A silent movie has no sound codec. Flushing also ends the drained state that a codec is
        // in after the end of the file, in which it accepts no packets.
        if (track->codec)
            avcodec_flush_buffers(track->codec.get());
    }
    // Discards samples still buffered from before the jump; the next sound frame creates a new
    // resampler.
    _state->resampler.reset();
}

} // namespace engine
