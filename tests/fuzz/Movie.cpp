#include "engine/movie/MovieDecoder.h"

#include <string>

#include <sys/mman.h>
#include <unistd.h>

// Decoding any data as an MP4 file must not crash, also not after rewinding, as looped movies do.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const int file = memfd_create("movie", 0);
    if (write(file, data, size) != static_cast<ssize_t>(size))
        abort();
    const std::atomic<bool> cancelled = false;
    try {
        engine::MovieDecoder decoder("/proc/self/fd/" + std::to_string(file), cancelled);
        for (int round = 0; round < 2; ++round) {
            engine::MoviePicture picture;
            engine::MovieSound sound;
            for (int i = 0; i < 30 && decoder.ReadPicture(picture, 64, 36); ++i) {
            }
            for (int i = 0; i < 30 && decoder.ReadSound(sound); ++i) {
            }
            decoder.Rewind();
        }
    } catch (const engine::MovieError&) {
    }
    close(file);
    return 0;
}
