#pragma once

#include <cstdint>
#include <functional>

namespace engine {

// Sound that is made while it plays, such as a movie's. The mixer asks every stream that lives for its part.
class AudioStream {
public:
    // Adds the next frames, left and right interleaved, to what is in `output`. Runs on the mixer's thread.
    using Reader = std::function<void(float* output, std::int64_t count)>;

    explicit AudioStream(Reader reader);
    ~AudioStream(); // the reader isn't running any more
    AudioStream(const AudioStream&) = delete;
    AudioStream& operator=(const AudioStream&) = delete;

    // For the mixer.
    static void MixAll(float* output, std::int64_t count);

private:
    Reader _reader;
};

} // namespace engine
