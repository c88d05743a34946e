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

// What people in cutscenes act from: poses of the body, expressions of the face, and what goes with a feeling. Each
// kind has a file, "lve/NAME.bin", and a list.

struct LVEPoseData {
    std::int32_t id = 0;
    std::string poseName; // of the motion that shows it
};

struct LVEAnimationKey {
    float duration = 0, waitTime = 0; // seconds to come to the pose, and to stay in it
    std::int32_t poseId = 0;
};
struct LVEAnimationData {
    std::int32_t id = 0;
    std::int32_t loopStartKey = 0; // the key that follows the last one
    std::vector<LVEAnimationKey> keys;
};

enum class LVELipsyncWeightType : std::size_t { A = 0, I = 1, U = 2, Close = 3, Max = 4 };
using LVELipsyncWeights = std::array<float, static_cast<std::size_t>(LVELipsyncWeightType::Max)>;

struct LVEFacialData {
    bool IsEyeBlinkEnabled() const { return flags & 1; }

    std::int32_t id = 0; // 0 is the face without any feeling
    std::int32_t flags = 0;
    std::vector<std::int32_t> morphIds, morphWeights; // places in the list's names, and from 0 to 100
    LVELipsyncWeights lipsyncWeights{};               // how far the mouth may go when it talks
};

enum class LVEEmotionLotteryFlag { None = 0, ShyEnabled = 1, PaleEnabled = 2 };

// One way to show a feeling.
struct LVEEmotionLotteryData {
    bool HasFlag(LVEEmotionLotteryFlag flag) const { return flags & static_cast<std::int32_t>(flag); }

    std::int32_t animationId = 0;
    std::int32_t persistentRatio = 0, occurrenceRatio = 0; // percent: that it stays, and that it comes at all
    std::int32_t emotionApproximation = 0;                 // the feeling's strength that it is for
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

    // Both replace what was there; false for anything else than such a whole file, and then the list is empty.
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
    const LVEPoseData* GetData(std::int32_t id) const { return Find(poseDatas, id); } // null for none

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
