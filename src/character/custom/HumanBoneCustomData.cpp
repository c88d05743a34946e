/*
 * Reads bone names and scales from a binary file into parallel tables. Load hands the bytes of the
 * asset to LoadBinary, which goes through them once; kScaleTables fixes the order in which each
 * bone's scales are read.
 */
#include "character/custom/HumanBoneCustomData.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/DataFile.h"

namespace game {
namespace {

// The tables, in the order of the file.
constexpr HumanBoneCustomData::Scales HumanBoneCustomData::*kScaleTables[] = {
    &HumanBoneCustomData::youngScales,       &HumanBoneCustomData::adultScales,
    &HumanBoneCustomData::middleSmallScales, &HumanBoneCustomData::middleTallScales,
    &HumanBoneCustomData::middleThinScales,  &HumanBoneCustomData::middleFatScales,
    &HumanBoneCustomData::youngSmallScales,  &HumanBoneCustomData::youngTallScales,
    &HumanBoneCustomData::youngThinScales,   &HumanBoneCustomData::youngFatScales,
    &HumanBoneCustomData::adultSmallScales,  &HumanBoneCustomData::adultTallScales,
    &HumanBoneCustomData::adultThinScales,   &HumanBoneCustomData::adultFatScales,
};
// The minimum size of a bone's record in bytes: an empty name and the scales.
constexpr std::int32_t kSmallestBone = 1 + std::size(kScaleTables) * 3 * sizeof(float);

} // namespace

bool HumanBoneCustomData::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool HumanBoneCustomData::LoadBinary(std::span<const std::uint8_t> bytes) {
    Unload();
    try {
        ByteArrayInputStream stream(bytes);
        // The signature has to be read first, since each read moves the stream on.
        if (stream.ReadInt() != Signature || stream.ReadInt() != Version)
            return false;
        // The count passes CheckCount with the smallest record, 1 + 14 * 3 * 4 = 169 bytes, before
        // the tables are sized by it.
        const std::int32_t count = stream.CheckCount(stream.ReadInt(), kSmallestBone);
        boneNameTable.resize(count);
        for (const auto table : kScaleTables)
            (this->*table).resize(count);
        for (std::int32_t i = 0; i < count; ++i) {
            boneNameTable[i] = stream.ReadCompressedUTF8();
            for (const auto table : kScaleTables)
                stream.ReadVector3((this->*table)[i]);
        }
        return true;
    } catch (const OutOfRangeError&) {
        // The tables may already have their full size when a read fails, so they have to be
        // emptied again.
        Unload();
        return false;
    }
}

} // namespace game
