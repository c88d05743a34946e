#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// An animation group: the clips to play, and the ID of the next group.
struct AnimationGroupData {
    static constexpr std::int32_t AnimationGroupMax = 1;

    std::uint32_t GetHash(std::int32_t index) const { return index < AnimationGroupMax ? animNameHashes[index] : 0; }
    const std::string& GetName(std::int32_t index) const;

    std::int32_t id = 0;
    std::string animNames[AnimationGroupMax];
    std::uint32_t animNameHashes[AnimationGroupMax] = {}; // 0: no clip at this index
    std::int32_t nextId = 0;                              // 0: no next group
    bool isLoop = false;
    std::int32_t num = 0; // number of clips
};

// Stores animation groups by ID, for one character or shared by all characters.
class AnimationGroupList {
public:
    static constexpr std::int32_t Signature = 0x696E6167; // "gani"
    static constexpr std::int32_t Version = 1;

    // Load and LoadBinary replace the groups. They return false and leave the list empty if the data isn't a complete
    // animation group file.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload() { groups.clear(); }
    std::shared_ptr<const AnimationGroupData> GetGroup(std::int32_t id) const;

    // In ascending order of ID. Shared pointers, since a model keeps playing its group when the list is reloaded.
    std::vector<std::shared_ptr<const AnimationGroupData>> groups;
};

} // namespace game
