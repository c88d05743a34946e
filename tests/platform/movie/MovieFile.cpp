/*
 * Writes a short MP4 file with known content through the FFmpeg libraries: blue above green, with
 * a white flash and, if wanted, a tone once per second. Picture and sound ask the same function
 * when to flash, so a player's timing can be judged from the file. Each track encodes its frames
 * and hands the packets to the shared file, which needs its streams before the header and its
 * flushed packets before the trailer.
 */
#include "platform/movie/MovieFile.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/channel_layout.h>
#include <libavutil/opt.h>
}

namespace {

constexpr int movieFileRate = 30, soundFileRate = 44100;

// The libraries report errors as negative numbers; other results are passed through.
int CheckFile(int result) {
    if (result < 0)
        throw std::runtime_error("can't write the movie");
    return result;
}

// True for about a tenth of a second in the middle of each second. The limits lie just beside the
// picture times, so rounding can't move a picture across them: at 30 per second, pictures 15, 16
// and 17 flash and 18 (0.6) does not.
bool IsFlash(double time) {
    const double part = time - std::floor(time);
    return part > 0.499 && part < 0.599;
}

// Owns its encoder and frame. The file is borrowed, and the stream belongs to the file, so neither
// is freed here.
struct FileTrack {
    AVFormatContext* file;
    AVStream* stream = nullptr;
    AVCodecContext* codec;
    AVFrame* frame = av_frame_alloc();

    FileTrack(AVFormatContext* target, const char* encoder, AVRational timeBase)
        : file(target), codec(avcodec_alloc_context3(avcodec_find_encoder_by_name(encoder))) {
        codec->time_base = timeBase;
        // MP4 keeps the codec headers in the container; the encoder must know this before it is
        // opened.
        codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    }
    ~FileTrack() {
        avcodec_free_context(&codec);
        av_frame_free(&frame);
    }
    // Needs the format and size of codec and frame to be set by the caller. The stream's
    // parameters are copied after opening, as the encoder creates its headers then.
    void Open() {
        CheckFile(avcodec_open2(codec, nullptr, nullptr));
        stream = avformat_new_stream(file, nullptr);
        stream->time_base = codec->time_base;
        CheckFile(avcodec_parameters_from_context(stream->codecpar, codec));
        CheckFile(av_frame_get_buffer(frame, 0));
    }
    void Write(AVFrame* next) { // null flushes the encoder
        CheckFile(avcodec_send_frame(codec, next));
        AVPacket* packet = av_packet_alloc();
        // A negative result ends the loop when the encoder wants another frame or has been
        // drained; one frame may yield no packet or several.
        while (avcodec_receive_packet(codec, packet) >= 0) {
            // Writing the header may change the stream's time base, so times are converted from
            // the encoder's.
            av_packet_rescale_ts(packet, codec->time_base, stream->time_base);
            packet->stream_index = stream->index;
            // Takes over the packet's data and leaves the packet blank for the next round.
            CheckFile(av_interleaved_write_frame(file, packet));
        }
        av_packet_free(&packet);
    }
};

void OpenPictures(FileTrack& track) {
    track.codec->width = track.frame->width = 320;
    track.codec->height = track.frame->height = 180;
    track.codec->pix_fmt = AV_PIX_FMT_YUV420P;
    track.codec->framerate = {movieFileRate, 1};
    track.frame->format = AV_PIX_FMT_YUV420P;
    av_opt_set(track.codec->priv_data, "preset", "veryfast", 0);
    track.Open();
}

void OpenSound(FileTrack& track) {
    track.codec->sample_rate = track.frame->sample_rate = soundFileRate;
    track.codec->sample_fmt = AV_SAMPLE_FMT_FLTP;
    track.frame->format = AV_SAMPLE_FMT_FLTP;
    av_channel_layout_default(&track.codec->ch_layout, 1);
    av_channel_layout_default(&track.frame->ch_layout, 1);
    // AAC encodes blocks of 1024 samples.
    track.frame->nb_samples = 1024;
    track.Open();
}

void WritePicture(FileTrack& track, int number) {
    AVFrame& frame = *track.frame;
    // The encoder may still refer to the last picture's buffer; this makes a new one if so.
    CheckFile(av_frame_make_writable(&frame));
    const bool flash = IsFlash(static_cast<double>(number) / movieFileRate);
    constexpr std::uint8_t blue[] = {41, 240, 110}, green[] = {145, 54, 34}, white[] = {235, 128, 128};
    for (int plane = 0; plane < 3; ++plane) {
        // In this format both colour planes have half the width and height of the brightness
        // plane.
        const int width = plane ? 160 : 320, height = plane ? 90 : 180;
        for (int y = 0; y < height; ++y) {
            // Rows can be padded, so the step is the line size and not the width.
            std::uint8_t* row = frame.data[plane] + y * frame.linesize[plane];
            std::memset(row, (y < height / 2 ? blue : green)[plane], static_cast<std::size_t>(width));
            if (flash)
                std::memset(row + width / 2, white[plane], static_cast<std::size_t>(width / 2));
        }
    }
    // Counted in units of the time base, one picture each.
    frame.pts = number;
    track.Write(&frame);
}

// Fills one block from sample number begin on; the sine makes 6000 / 2π, about 955, waves per
// second at half volume.
void WriteTone(FileTrack& track, int begin) {
    AVFrame& frame = *track.frame;
    CheckFile(av_frame_make_writable(&frame));
    auto* samples = reinterpret_cast<float*>(frame.data[0]);
    for (int i = 0; i < frame.nb_samples; ++i) {
        const double time = static_cast<double>(begin + i) / soundFileRate;
        samples[i] = IsFlash(time) ? static_cast<float>(std::sin(time * 6000)) / 2 : 0;
    }
    frame.pts = begin;
    track.Write(&frame);
}

} // namespace

// Creates or replaces the file at path and throws std::runtime_error when a checked step fails.
void WriteMovieFile(const std::string& path, const MovieFileOptions& options) {
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* file = nullptr;
    CheckFile(avformat_alloc_output_context2(&file, nullptr, "mp4", path.c_str()));
    CheckFile(avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE));
    {
        // The sound track is always constructed, but without Open it adds no stream to the file.
        // The block ends the tracks' lives before the file is freed.
        FileTrack pictures(file, "libx264", {1, movieFileRate}), sound(file, "aac", {1, soundFileRate});
        OpenPictures(pictures);
        if (options.sound)
            OpenSound(sound);
        AVDictionary* flags = nullptr;
        if (options.indexFirst)
            av_dict_set(&flags, "movflags", "faststart", 0);
        CheckFile(avformat_write_header(file, &flags));
        // Writing the header leaves options it did not use in the dictionary, which still has to
        // be freed.
        av_dict_free(&flags);
        for (int i = 0; i < options.seconds * movieFileRate; ++i)
            WritePicture(pictures, i);
        pictures.Write(nullptr);
        if (options.sound) {
            // Whole blocks are written, so the sound may run slightly longer than the pictures:
            // one second takes 44 blocks, or 45056 samples instead of 44100.
            for (int i = 0; i < options.seconds * soundFileRate; i += 1024)
                WriteTone(sound, i);
            sound.Write(nullptr);
        }
        CheckFile(av_write_trailer(file));
    }
    avio_closep(&file->pb);
    avformat_free_context(file);
}
