#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// Mouth shapes, by vowel.
enum class LipsyncVowelType : std::uint8_t { Invalid = 0, A = 1, I = 2, U = 3, E = 4, O = 5, Max = 6 };

// Lip and face animation for a spoken line. Load it, Play it together with the voice, Update it with the frame time,
// and apply the current vowel and emotion to the face.
class Lipsync {
public:
    static constexpr std::int32_t Signature = 0x2070696C; // "lip "
    static constexpr std::int16_t Version = 256;
    static constexpr std::int32_t DefaultEmotionValue = 999; // no emotion specified
    static constexpr std::int32_t InvalidIndex = -1;

    struct LipsyncInfo {
        float time = 0; // seconds
        LipsyncVowelType vowelType = LipsyncVowelType::Invalid;
        std::int32_t emotionValue = DefaultEmotionValue;
    };

    bool Load(const engine::Asset* resource); // false if it isn't a text asset
    // Returns false for another file type or version, and throws if the data is truncated. In both cases, the
    // previously loaded data is kept.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Destroy();
    bool IsReady() const { return _ready; }

    void Play();
    void Update(float deltaTime);
    void Stop();   // stops at the current position
    void Finish(); // jumps to the end
    bool IsPlaying() const { return _play; }

    // Return the current keyframe and its values. Before the first keyframe, these are null, Invalid and
    // DefaultEmotionValue.
    const LipsyncInfo* GetCurrentLipsyncInfo() const;
    LipsyncVowelType GetCurrentVowelType() const;
    std::int32_t GetCurrentEmotionValue() const;

private:
    std::vector<LipsyncInfo> _lipsyncInfos; // in ascending order of time
    float _duration = 0;                    // seconds
    float _currentTime = 0;
    std::int32_t _lastIndex = InvalidIndex; // index of the current keyframe
    bool _ready = false;
    bool _play = false;
};

} // namespace game
