#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class HumanAvatarData;
enum class GenderType;
struct NpcPcEvent;

// A player whose look and name an NPC borrows.
struct NpcPc {
    std::string name;
    std::shared_ptr<HumanAvatarData> humanAvatar; // null for one that has none to lend
};

// The players that the server has chosen for the map's NPCs: one of each gender for some of the slots.
class NpcPcList {
public:
    static constexpr std::int32_t SlotNum = 20;

    static std::vector<std::uint8_t> GetIndexes(); // of the slots, to ask for
    void Add(const NpcPcEvent& event);
    void Clear() { _npcPcList.clear(); } // at each login
    bool IsReady() const { return _npcPcList.size() >= SlotNum; }

    // None when the NPC keeps its own look. The look is the caller's.
    std::optional<NpcPc> TryGetNpcPc(std::int32_t slot, GenderType gender) const;
    std::string GetRandomNpcPcName() const; // may be empty

private:
    struct Record {
        std::int32_t npcIndex = 0; // twice the slot, plus the gender
        NpcPc npcPc;
    };
    std::vector<Record> _npcPcList;
};

} // namespace game
