#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class MovieError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

struct MoviePicture {
    double time = 0, length = 0;      // seconds
    std::vector<std::uint8_t> pixels; // RGB565, from the bottom row up
};

struct MovieSound {
    std::int64_t begin = 0;     // in sample frames at Audio::Frequency
    std::vector<float> samples; // interleaved stereo

    std::int64_t GetEnd() const { return begin + static_cast<std::int64_t>(samples.size() / 2); }
};

// Decodes an MP4 file from beginning to end. Video and audio can be read independently. Not thread-safe. Throws
// MovieError for an invalid file.
class MovieDecoder {
public:
    // `cancelled` can be set by another thread, and aborts any running call with an error.
    MovieDecoder(const std::string& path, const std::atomic<bool>& cancelled);
    ~MovieDecoder();

    std::int32_t GetWidth() const; // as stored in the file
    std::int32_t GetHeight() const;
    double GetDuration() const; // seconds
    bool HasSound() const;

    // ReadPicture and ReadSound return false at the end of the file.
    bool ReadPicture(MoviePicture& picture, std::int32_t width, std::int32_t height);
    bool ReadSound(MovieSound& sound);
    void Rewind();

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
