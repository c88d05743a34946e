#pragma once

#include <cstdint>
#include <functional>

namespace engine {

// Procedural or streamed sound, such as a movie's. The mixer reads from all existing streams.
class AudioStream {
public:
    // Mixes the next frames into `output`, which is interleaved stereo. Runs on the mixer's thread.
    using Reader = std::function<void(float* output, std::int64_t count)>;

    explicit AudioStream(Reader reader);
    ~AudioStream(); // waits until the reader has returned
    AudioStream(const AudioStream&) = delete;
    AudioStream& operator=(const AudioStream&) = delete;

    // Called by the mixer.
    static void MixAll(float* output, std::int64_t count);

private:
    Reader _reader;
};

} // namespace engine
