#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

class ByteArrayInputStream;

// Animation data for characters that talk in cutscenes: body poses, facial expressions, and their assignment to
// emotions. Each kind has a file, "lve/NAME.bin", and a list.

struct LVEPoseData {
    std::int32_t id = 0;
    std::string poseName; // name of the pose's animation
};

struct LVEAnimationKey {
    float duration = 0, waitTime = 0; // seconds to blend into the pose, and to hold it
    std::int32_t poseId = 0;
};
struct LVEAnimationData {
    std::int32_t id = 0;
    std::int32_t loopStartKey = 0; // index in `keys` at which the animation continues after the last key
    std::vector<LVEAnimationKey> keys;
};

enum class LVELipsyncWeightType : std::size_t { A = 0, I = 1, U = 2, Close = 3, Max = 4 };
using LVELipsyncWeights = std::array<float, static_cast<std::size_t>(LVELipsyncWeightType::Max)>;

struct LVEFacialData {
    bool IsEyeBlinkEnabled() const { return flags & 1; }

    std::int32_t id = 0; // 0 is the neutral face
    std::int32_t flags = 0;
    std::vector<std::int32_t> morphIds, morphWeights; // indices in `morphNames`, and weights from 0 to 100
    LVELipsyncWeights lipsyncWeights{};               // limits of mouth movement while talking
};

enum class LVEEmotionLotteryFlag { None = 0, ShyEnabled = 1, PaleEnabled = 2 };

// One option for expressing an emotion.
struct LVEEmotionLotteryData {
    bool HasFlag(LVEEmotionLotteryFlag flag) const { return flags & static_cast<std::int32_t>(flag); }

    std::int32_t animationId = 0;
    std::int32_t persistentRatio = 0, occurrenceRatio = 0; // percent: chance to be kept, and to be chosen
    std::int32_t emotionApproximation = 0;                 // intended strength of the emotion
    std::int32_t flags = 0;                                // LVEEmotionLotteryFlag
    std::int32_t facialId = 0;
};
struct LVEEmotionData {
    std::int32_t id = 0;
    std::vector<LVEEmotionLotteryData> lotteryDatas;
};

class LVEListBase {
public:
    static constexpr std::int16_t Version = 256;

    virtual ~LVEListBase() = default;

    // Load and LoadBinary replace the previous content. They return false for an incomplete or invalid file, which
    // leaves the list empty.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    virtual void Unload() = 0;

protected:
    explicit LVEListBase(std::int32_t signature) : _signature(signature) {}
    virtual void Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) = 0;

    template <class Data>
    static const Data* Find(const std::vector<Data>& datas, std::int32_t id) {
        for (const Data& data : datas)
            if (data.id == id)
                return &data;
        return nullptr;
    }

private:
    std::int32_t _signature;
};

class LVEPoseList final : public LVEListBase {
public:
    static constexpr std::int32_t Signature = 0x7065766C;

    LVEPoseList() : LVEListBase(Signature) {}
    void Unload() override { poseDatas.clear(); }
    const LVEPoseData* GetData(std::int32_t id) const { return Find(poseDatas, id); } // null if the ID is unknown

    std::vector<LVEPoseData> poseDatas;

private:
    void Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) override;
};

class LVEAnimationList final : public LVEListBase {
public:
    static constexpr std::int32_t Signature = 0x6165766C;

    LVEAnimationList() : LVEListBase(Signature) {}
    void Unload() override { animationDatas.clear(); }
    const LVEAnimationData* GetData(std::int32_t id) const { return Find(animationDatas, id); }

    std::vector<LVEAnimationData> animationDatas;

private:
    void Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) override;
};

class LVEFacialList final : public LVEListBase {
public:
    static constexpr std::int32_t Signature = 0x6665766C;

    LVEFacialList() : LVEListBase(Signature) {}
    void Unload() override { facialDatas.clear(); }
    const LVEFacialData* GetData(std::int32_t id) const { return Find(facialDatas, id); }

    std::vector<LVEFacialData> facialDatas;
    std::vector<std::string> morphNames;

private:
    void Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) override;
};

class LVEEmotionList final : public LVEListBase {
public:
    static constexpr std::int32_t Signature = 0x6565766C;

    LVEEmotionList() : LVEListBase(Signature) {}
    void Unload() override { emotionDatas.clear(); }
    const LVEEmotionData* GetData(std::int32_t id) const { return Find(emotionDatas, id); }

    std::vector<LVEEmotionData> emotionDatas;

private:
    void Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) override;
};

} // namespace game
