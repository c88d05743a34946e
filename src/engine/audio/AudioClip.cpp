/*
 * Decodes a sound file in memory into interleaved floats with libsndfile. Load hands the library
 * callbacks that read from the given bytes, then collects blocks of up to 4096 frames. Before a
 * block is stored, it is checked against the size limit, a request to stop and the budget.
 * Failures are thrown, so a caller never gets a partly filled clip.
 */
#include "engine/audio/AudioClip.h"

#include "engine/assets/Importer.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

#include <sndfile.h>

namespace engine {
namespace {

// About ten minutes in stereo. Limits the memory for decoded sounds, since even a tiny file can contain hours of
// silence.
constexpr std::size_t kMostSamples = 64u << 20;

// A view of the caller's bytes, with the read position that libsndfile expects of a file. The
// position stays between 0 and the size.
struct SoundBytes {
    std::span<const std::uint8_t> bytes;
    sf_count_t position = 0;
};

sf_count_t GetSoundSize(void* user) { return static_cast<sf_count_t>(static_cast<SoundBytes*>(user)->bytes.size()); }

sf_count_t SeekSound(sf_count_t offset, int whence, void* user) {
    auto& file = *static_cast<SoundBytes*>(user);
    // With 1000 bytes, an offset of -100 from the end leads to 900. Targets outside the data are
    // moved to its nearest end.
    const sf_count_t base = whence == SEEK_CUR ? file.position : whence == SEEK_END ? GetSoundSize(user) : 0;
    return file.position = std::clamp<sf_count_t>(base + offset, 0, GetSoundSize(user));
}

sf_count_t ReadSound(void* target, sf_count_t count, void* user) {
    auto& file = *static_cast<SoundBytes*>(user);
    // Shortens a read that goes beyond the end. At the end it returns 0.
    count = std::min(count, GetSoundSize(user) - file.position);
    if (count <= 0)
        return 0;
    std::memcpy(target, file.bytes.data() + file.position, static_cast<std::size_t>(count));
    file.position += count;
    return count;
}

sf_count_t TellSound(void* user) { return static_cast<SoundBytes*>(user)->position; }

} // namespace

std::shared_ptr<AudioClip> AudioClip::Load(std::span<const std::uint8_t> bytes, DecodingBudget& budget,
                                           const std::stop_token& stop) {
    SoundBytes source{bytes};
    SF_VIRTUAL_IO access{GetSoundSize, SeekSound, ReadSound, nullptr, TellSound};
    SF_INFO info{};
    // Declared after `source` and `access`, so it is closed before they go out of scope, also when
    // an exception is thrown.
    const std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file(sf_open_virtual(&access, SFM_READ, &info, &source),
                                                           sf_close);
    if (!file || info.channels < 1 || info.samplerate < 1)
        throw AssetError("is not a supported sound file, such as WAV or Ogg Vorbis");
    if (info.channels > 2)
        throw AssetError("has more than two channels");
    auto clip = std::make_shared<AudioClip>();
    clip->channels = info.channels;
    clip->frequency = info.samplerate;
    // Read in blocks, since a damaged file can claim any length. Compressed music has about seven samples per byte.
    const std::size_t most = std::min(bytes.size() * 16, kMostSamples);
    // Reserves only what the file's size makes plausible: for 1000 bytes, at most 16000 samples.
    // Dividing the limit avoids an overflow from multiplying a huge claimed length.
    if (info.frames > 0 && static_cast<std::size_t>(info.frames) <= most / static_cast<std::size_t>(info.channels))
        clip->samples.reserve(static_cast<std::size_t>(info.frames * info.channels));
    std::vector<float> block(static_cast<std::size_t>(info.channels) * 4096);
    while (const sf_count_t count = sf_readf_float(file.get(), block.data(), 4096)) {
        // The limit is a multiple of the block size, so counting a short last block as a whole one
        // refuses nothing that fits after full blocks.
        if (clip->samples.size() + block.size() > kMostSamples)
            throw AssetError("is too long for a sound clip");
        if (stop.stop_requested())
            throw AssetError("isn't needed any more");
        budget.Spend(static_cast<std::size_t>(count * info.channels));
        // Only the frames just read, as the rest of the block can hold older samples.
        clip->samples.insert(clip->samples.end(), block.begin(), block.begin() + count * info.channels);
    }
    return clip;
}

} // namespace engine
