/*
 * Loads animation groups from a binary file and finds them by ID. Load passes the asset's bytes to
 * LoadBinary, which checks the signature and version and then reads the records one after another.
 * GetGroup uses a binary search, so the file must list the groups by ascending ID; loading doesn't
 * sort them.
 */
#include "platform/animation/AnimationGroupList.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/DataFile.h"
#include "engine/text/Hash.h"

#include <algorithm>

namespace game {
namespace {

// The size in bytes of the smallest group record: an ID, an empty name, the next ID and a flag.
constexpr std::int32_t kSmallestGroup = 10;

std::shared_ptr<const AnimationGroupData> ReadAnimationGroup(ByteArrayInputStream& stream) {
    auto result = std::make_shared<AnimationGroupData>();
    AnimationGroupData& group = *result;
    group.id = stream.ReadInt();
    for (std::int32_t i = 0; i < AnimationGroupData::AnimationGroupMax; ++i) {
        group.animNames[i] = stream.ReadCompressedUTF8();
        // An empty name keeps its slot, so names and hashes share an index, but it isn't counted
        // in num.
        if (group.animNames[i].empty())
            continue;
        group.animNameHashes[i] = engine::Crc32(group.animNames[i]);
        ++group.num;
    }
    group.nextId = stream.ReadInt();
    group.isLoop = stream.ReadBool();
    return result;
}

} // namespace

const std::string& AnimationGroupData::GetName(std::int32_t index) const {
    static const std::string none;
    return index < AnimationGroupMax ? animNames[index] : none;
}

bool AnimationGroupList::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool AnimationGroupList::LoadBinary(std::span<const std::uint8_t> bytes) {
    // Comes first, so a failed load doesn't keep the previous groups.
    Unload();
    try {
        ByteArrayInputStream stream(bytes);
        if (stream.ReadInt() != Signature || stream.ReadInt() != Version)
            return false;
        // CheckCount gets the smallest record size before the vector is allocated: 5 groups take
        // at least 50 bytes.
        std::vector<std::shared_ptr<const AnimationGroupData>> read(
            stream.CheckCount(stream.ReadInt(), kSmallestGroup));
        for (auto& group : read)
            group = ReadAnimationGroup(stream);
        groups = std::move(read);
        return true;
    } catch (const OutOfRangeError&) {
        return false; // the file is truncated
    }
}

std::shared_ptr<const AnimationGroupData> AnimationGroupList::GetGroup(std::int32_t id) const {
    const auto found = std::lower_bound(groups.begin(), groups.end(), id,
                                        [](const auto& group, std::int32_t key) { return group->id < key; });
    // The search stops at the first ID that isn't smaller, so equality must be checked: among 10,
    // 20 and 30, a search for 15 stops at 20 and returns null.
    return found != groups.end() && (*found)->id == id ? *found : nullptr;
}

} // namespace game
