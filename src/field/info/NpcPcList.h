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

// A player whose name and appearance are used for an NPC.
struct NpcPc {
    std::string name;
    std::shared_ptr<HumanAvatarData> humanAvatar; // null if the server has sent none
};

// Stores players chosen by the server, whose names and appearances replace those of some NPCs. Such an NPC refers to a
// slot, which has up to one player of each gender.
class NpcPcList {
public:
    static constexpr std::int32_t SlotNum = 20;

    static std::vector<std::uint8_t> GetIndexes(); // returns the slots to request
    void Add(const NpcPcEvent& event);
    void Clear() { _npcPcList.clear(); } // call it at each login
    bool IsReady() const { return _npcPcList.size() >= SlotNum; }

    // Returns nothing if the NPC keeps its own appearance. The caller may modify the returned appearance.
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
