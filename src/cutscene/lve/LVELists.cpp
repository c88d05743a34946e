/*
 * Parses the binary files of poses, pose animations, facial expressions and emotions into vectors
 * of records. Load passes the file's bytes to LoadBinary, which checks the common header and then
 * calls the Read of the concrete list. Read fills the list in place and reports bad data by
 * throwing OutOfRangeError, which LoadBinary turns into an unload and a false result. Loading
 * replaces the records, so pointers obtained from GetData must be dropped beforehand.
 */
#include "cutscene/lve/LVELists.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/DataFile.h"

namespace game {

bool LVEListBase::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool LVEListBase::LoadBinary(std::span<const std::uint8_t> bytes) {
    Unload();
    try {
        ByteArrayInputStream stream(bytes);
        if (stream.ReadInt() != _signature || stream.ReadShort() != Version)
            return false;
        // The header takes 4 + 2 + 1 + 1 + 4 = 12 bytes. Only LVEFacialList uses the name count.
        const std::int32_t nameCount = stream.ReadByte();
        stream.Skip(1);
        const std::int32_t count = stream.ReadInt();
        Read(stream, nameCount, stream.CheckCount(count, 3)); // a record has at least 3 bytes
        return true;
    } catch (const OutOfRangeError&) {
        // Read resizes its vector before filling it, so an error leaves records with ID 0 that
        // Find could return.
        Unload();
        return false;
    }
}

void LVEPoseList::Read(ByteArrayInputStream& stream, std::int32_t, std::int32_t count) {
    poseDatas.resize(static_cast<std::size_t>(count));
    for (LVEPoseData& pose : poseDatas) {
        pose.id = stream.ReadUShort();
        pose.poseName = stream.ReadCompressedUTF8();
    }
}

void LVEAnimationList::Read(ByteArrayInputStream& stream, std::int32_t, std::int32_t count) {
    animationDatas.resize(static_cast<std::size_t>(count));
    for (LVEAnimationData& animation : animationDatas) {
        animation.id = stream.ReadUShort();
        animation.loopStartKey = stream.ReadByte();
        // An animation with two keys takes 4 + 2 * 10 = 24 bytes.
        animation.keys.resize(stream.ReadByte());
        for (LVEAnimationKey& key : animation.keys) {
            key.duration = stream.ReadFloat();
            key.waitTime = stream.ReadFloat();
            key.poseId = stream.ReadUShort();
        }
    }
}

void LVEFacialList::Read(ByteArrayInputStream& stream, std::int32_t nameCount, std::int32_t count) {
    facialDatas.resize(static_cast<std::size_t>(count));
    for (LVEFacialData& facial : facialDatas) {
        facial.id = stream.ReadUShort();
        facial.flags = stream.ReadByte();
        const std::size_t morphs = stream.ReadByte();
        for (std::size_t i = 0; i < morphs; ++i) {
            facial.morphIds.push_back(stream.ReadByte());
            facial.morphWeights.push_back(stream.ReadByte());
            // LVEPlayer uses these IDs as indices without a check of its own. The names follow the
            // records, so the limit comes from the header: with 5 names, 0 to 4 pass.
            if (facial.morphIds.back() >= nameCount)
                throw OutOfRangeError();
        }
        for (float& weight : facial.lipsyncWeights)
            weight = stream.ReadByte();
    }
    morphNames.resize(static_cast<std::size_t>(nameCount));
    for (std::string& name : morphNames)
        name = stream.ReadCompressedUTF8();
}

void LVEEmotionList::Read(ByteArrayInputStream& stream, std::int32_t, std::int32_t count) {
    emotionDatas.resize(static_cast<std::size_t>(count));
    for (LVEEmotionData& emotion : emotionDatas) {
        emotion.id = stream.ReadUShort();
        emotion.lotteryDatas.resize(stream.ReadByte());
        for (LVEEmotionLotteryData& lottery : emotion.lotteryDatas) {
            lottery.animationId = stream.ReadUShort();
            lottery.persistentRatio = stream.ReadByte();
            lottery.occurrenceRatio = stream.ReadByte();
            // Signed, unlike the ratios, so an option can lie on either side of zero.
            lottery.emotionApproximation = stream.ReadSByte();
            lottery.flags = stream.ReadByte();
            lottery.facialId = stream.ReadUShort();
        }
    }
}

} // namespace game
