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
    std::vector<std::uint8_t> pixels; // two bytes each (5-6-5), from the bottom row up
};

struct MovieSound {
    std::int64_t begin = 0;     // frames at Audio::Frequency
    std::vector<float> samples; // left and right interleaved

    std::int64_t GetEnd() const { return begin + static_cast<std::int64_t>(samples.size() / 2); }
};

// Reads an MP4 file from its beginning to its end, pictures and sound each at their own pace. For one thread; what is
// wrong with the file throws MovieError.
class MovieDecoder {
public:
    // Another thread may set `cancelled`, which ends whatever goes on here with an error.
    MovieDecoder(const std::string& path, const std::atomic<bool>& cancelled);
    ~MovieDecoder();

    std::int32_t GetWidth() const; // as the file says
    std::int32_t GetHeight() const;
    double GetDuration() const; // seconds
    bool HasSound() const;

    // Both are false at the end.
    bool ReadPicture(MoviePicture& picture, std::int32_t width, std::int32_t height);
    bool ReadSound(MovieSound& sound);
    void Rewind();

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
