/*
 * Mixes mono sounds into stereo samples, adds reverb, sets the loudness and encodes the result as
 * Ogg Vorbis in memory. Samples usually go through Add, AddHall, SetLoudness and ToOgg in this
 * order. All but the last change the recording in place, so the order matters: sounds added after
 * the hall stay dry, and changes after SetLoudness upset the level it reached. Both channels keep
 * the same length. Whether a recording loops decides how sounds and reverb treat its end and how
 * its loudness is measured.
 */
#include "world/sound/Recording.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <stdexcept>

#include <ebur128.h>
#include <vorbis/vorbisenc.h>

namespace world {
namespace {

// Reverb: comb filters with incommensurable delays, then diffusion.
std::vector<float> GetEchoes(const std::vector<float>& dry, float size, int spread, bool loops) {
    // A delay line used as a ring: the value at `at` was written one full round earlier. `damped`
    // is the memory of the low-pass in the feedback.
    struct Echo {
        std::vector<float> line;
        std::size_t at = 0;
        float damped = 0;
    };
    std::vector<Echo> echoes, smears;
    // A larger size lengthens the delays: the first line has 1116 * 1.1 = 1227 samples, or 51 ms,
    // at size 1, and 558 at size 0.
    for (const int length : {1116, 1188, 1277, 1356, 1422, 1491})
        echoes.push_back({std::vector<float>(static_cast<std::size_t>((length + spread) * (0.5f + size * 0.6f)))});
    for (const int length : {278, 170, 113})
        smears.push_back({std::vector<float>(static_cast<std::size_t>(length + spread / 2))});
    // From 0.72 to 0.92 for sizes from 0 to 1. It must stay below 1, or the echoes would grow
    // instead of fading.
    const float feedback = 0.72f + 0.2f * size;
    // As long as the input, so without a loop the reverb is cut off at the end.
    std::vector<float> wet(dry.size());
    // Process a loop twice, so that its start contains the reverb of its end.
    for (int round = loops ? 0 : 1; round < 2; ++round)
        for (std::size_t i = 0; i < dry.size(); ++i) {
            float sum = 0;
            for (Echo& echo : echoes) {
                float& place = echo.line[echo.at];
                sum += place;
                // Each round through the line loses treble first, as in a real room. The two
                // weights add up to 1, so `feedback` alone sets how fast the bass fades.
                echo.damped = place * 0.62f + echo.damped * 0.38f;
                place = dry[i] * 0.12f + echo.damped * feedback;
                echo.at = (echo.at + 1) % echo.line.size();
            }
            for (Echo& smear : smears) {
                float& place = smear.line[smear.at];
                const float before = place;
                // Each smear repeats its input every 5 to 12 ms at half the strength, which blurs
                // separate echoes into a dense tail.
                place = sum + before * 0.5f;
                sum = before - sum;
                smear.at = (smear.at + 1) % smear.line.size();
            }
            wet[i] = sum;
        }
    return wet;
}

} // namespace

void Recording::Add(const std::vector<float>& sound, double start, float volume, float pan) {
    // Keeps the total power equal wherever the sound is placed: a pan of 0 gives each side 0.71 of
    // the volume, -1 gives the left all of it. Beyond -1 or 1 one root would be that of a negative
    // number, which is NaN.
    const float left = volume * std::sqrt(0.5f - pan / 2), right = volume * std::sqrt(0.5f + pan / 2);
    std::size_t at = static_cast<std::size_t>(std::max(start, 0.) * waveRate);
    for (const float value : sound) {
        if (at >= _left.size()) {
            if (!_loops)
                return;
            // Handles a late start as well as a long tail: in a loop of 12 s, or 288000 samples, a
            // sound due at 12.5 s begins at sample 12000.
            at %= _left.size();
        }
        _left[at] += value * left;
        _right[at] += value * right;
        ++at;
    }
}

void Recording::AddHall(float amount, float size) {
    // Both echoes are computed before either channel changes. The spread of 23 gives the right
    // side other delays, which makes the hall sound wide.
    const std::vector<float> left = GetEchoes(_left, size, 0, _loops), right = GetEchoes(_right, size, 23, _loops);
    for (std::size_t i = 0; i < _left.size(); ++i) {
        _left[i] += amount * (left[i] * 0.8f + right[i] * 0.2f);
        _right[i] += amount * (right[i] * 0.8f + left[i] * 0.2f);
    }
}

float Recording::GetLoudness() const {
    // 50 ms, a quarter of the window. The windows overlap, so a short peak isn't missed by falling
    // between two of them.
    constexpr std::size_t step = waveRate / 20;
    constexpr unsigned long window = 200; // milliseconds
    // ebur128_destroy takes the address of a pointer, so unique_ptr can't call it directly.
    const auto destroy = [](ebur128_state* meter) { ebur128_destroy(&meter); };
    const std::unique_ptr<ebur128_state, decltype(destroy)> meter(ebur128_init(2, waveRate, EBUR128_MODE_I), destroy);
    if (!meter)
        throw std::runtime_error("The loudness meter failed to initialise");
    double loudest = -HUGE_VAL, loudness = 0;
    std::vector<float> part(step * 2);
    for (std::size_t from = 0; from < _left.size(); from += step) {
        for (std::size_t i = 0; i < step; ++i) {
            const bool isInside = from + i < _left.size();
            // The meter wants left and right interleaved. Silence fills up the last part.
            part[i * 2] = isInside ? _left[from + i] : 0;
            part[i * 2 + 1] = isInside ? _right[from + i] : 0;
        }
        ebur128_add_frames_float(meter.get(), part.data(), step);
        ebur128_loudness_window(meter.get(), window, &loudness);
        loudest = std::max(loudest, loudness);
    }
    if (_loops)
        ebur128_loudness_global(meter.get(), &loudest);
    return static_cast<float>(loudest);
}

void Recording::SetLoudness(float loudness) {
    constexpr float highest = 0.75f; // headroom: the encoder increases peaks
    // Rounding off the peaks makes the sound quieter, so a second round corrects that.
    for (int round = 0; round < 2; ++round) {
        // A difference of 6 dB gives a factor of 10^(6/20), about 2. The tanh below barely changes
        // quiet samples and holds loud ones within `highest`: 0.1 becomes 0.099, and 1.5 becomes
        // 0.72.
        const float gain = std::pow(10.f, (loudness - GetLoudness()) / 20);
        for (std::vector<float>* channel : {&_left, &_right})
            for (float& value : *channel)
                value = highest * std::tanh(value * gain / highest);
    }
}

void Recording::DropSilence() {
    // Shortens both channels together, and leaves one sample if there were any. The limit is
    // absolute, so the cut falls elsewhere if the volume has been changed before.
    while (_left.size() > 1 && std::abs(_left.back()) + std::abs(_right.back()) < 0.002f) {
        _left.pop_back();
        _right.pop_back();
    }
}

std::vector<std::uint8_t> Recording::ToOgg(bool stereo) const {
    const int channels = stereo ? 2 : 1;
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, channels, waveRate, 0.3f) != 0)
        throw std::runtime_error("The Vorbis encoder failed to initialise");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1); // a fixed serial number, for reproducible files

    std::vector<std::uint8_t> bytes;
    ogg_page page;
    const auto write = [&] {
        // The page points into memory that the stream may reuse at its next call, so the bytes are
        // copied at once.
        bytes.insert(bytes.end(), page.header, page.header + page.header_len);
        bytes.insert(bytes.end(), page.body, page.body + page.body_len);
    };
    std::array<ogg_packet, 3> headers;
    vorbis_analysis_headerout(&state, &comment, &headers[0], &headers[1], &headers[2]);
    for (ogg_packet& header : headers)
        ogg_stream_packetin(&stream, &header);
    // Vorbis requires the audio to begin on a fresh page, so the page with the headers is ended
    // early.
    while (ogg_stream_flush(&stream, &page))
        write();
    constexpr std::size_t step = 4096;
    // 9000 samples go in as 4096, 4096, 808 and finally 0.
    for (std::size_t from = 0;; from += step) {
        const std::size_t count = from < _left.size() ? std::min(step, _left.size() - from) : 0;
        float** buffer = vorbis_analysis_buffer(&state, static_cast<int>(step));
        for (std::size_t i = 0; i < count; ++i)
            if (stereo) {
                buffer[0][i] = _left[from + i];
                buffer[1][i] = _right[from + i];
            } else {
                // After SetLoudness each side is within 0.75, so the sum stays within 1.5 * 0.55 =
                // 0.825.
                buffer[0][i] = (_left[from + i] + _right[from + i]) * 0.55f;
            }
        // A count of 0 tells the encoder that the sound has ended and makes it release its last
        // blocks. That is why the loop runs once more after the last sample.
        vorbis_analysis_wrote(&state, static_cast<int>(count));
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page))
                    write();
            }
        }
        if (count == 0)
            break;
    }
    // Packets may still be waiting for their page to fill.
    while (ogg_stream_flush(&stream, &page))
        write();
    // The encoder state refers to `info`, which is therefore cleared last.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return bytes;
}

// The share of the distance to the input that the filter covers in one sample: 2200 Hz gives 1 -
// exp(-0.576) = 0.44. The cutoff is capped at 10800 Hz, just below half the sample rate.
void LowPass::Set(float frequency) { _part = 1 - std::exp(-circle * std::min(frequency, waveRate * 0.45f) / waveRate); }

// Calls the formula once for each sample, in order of time. Callers rely on this, since some
// formulas hold filters, dice or a running phase.
std::vector<float> MakeSound(double seconds, const std::function<float(float)>& formula) {
    std::vector<float> sound(static_cast<std::size_t>(seconds * waveRate));
    for (std::size_t i = 0; i < sound.size(); ++i)
        sound[i] = formula(static_cast<float>(i) / waveRate);
    return sound;
}

} // namespace world
