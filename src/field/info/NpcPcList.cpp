/*
 * Records the players sent by the server and finds them by a number made of slot and gender. Add
 * keeps a record even for an event without a usable player, because IsReady counts records, not
 * avatars.
 */
#include "field/info/NpcPcList.h"

#include "data/player/HumanAvatarData.h"
#include "engine/app/Random.h"
#include "net/message/social/CommunityMessages.h"

#include <algorithm>
#include <numeric>

namespace game {

std::vector<std::uint8_t> NpcPcList::GetIndexes() {
    std::vector<std::uint8_t> indexes(SlotNum);
    std::iota(indexes.begin(), indexes.end(), std::uint8_t{0});
    return indexes;
}

void NpcPcList::Add(const NpcPcEvent& event) {
    Record& record = _npcPcList.emplace_back();
    record.npcIndex = event.NpcIndex;
    if (event.avatarType != EntrantAvatarType::Human || event.Name.empty())
        return;
    record.npcPc.name = event.Name;
    record.npcPc.humanAvatar = std::make_shared<HumanAvatarData>();
    record.npcPc.humanAvatar->FromPacket(event.humanAvatar);
}

std::optional<NpcPc> NpcPcList::TryGetNpcPc(std::int32_t slot, GenderType gender) const {
    // Each slot takes two consecutive numbers: slot 3 gives 6 plus the gender's value.
    const std::int32_t npcIndex = slot * 2 + static_cast<std::int32_t>(gender);
    const auto record = std::ranges::find(_npcPcList, npcIndex, &Record::npcIndex);
    if (record == _npcPcList.end() || !record->npcPc.humanAvatar)
        return std::nullopt;
    // Copies the avatar, since a shared pointer would let the caller's changes reach the stored
    // one.
    return NpcPc{record->npcPc.name, std::make_shared<HumanAvatarData>(*record->npcPc.humanAvatar)};
}

std::string NpcPcList::GetRandomNpcPcName() const {
    if (_npcPcList.empty())
        return {};
    // The chosen record may hold no player, in which case its name is empty.
    const std::int32_t index = engine::Random::Range(0, static_cast<std::int32_t>(_npcPcList.size()));
    return _npcPcList[static_cast<std::size_t>(index)].npcPc.name;
}

} // namespace game
