/*
 * Assigns players to four fixed seats by character ID, where 0 marks a free seat. EnterPlayer and
 * ExitPlayer both find their seat through FindSeat, which builds on GetIndexByCharacterID. Nobody
 * moves up when a player leaves.
 */
#include "menus/casino/roulette/RoulettePlayerInfo.h"

#include "net/message/activity/CasinoMessages.h"

namespace game {

RoulettePlayerInfo::RoulettePlayerInfo(const FieldContext& context, const CasinoUIResourceCache& resources) {
    for (std::int32_t i = 0; i < PlayerNumMax; ++i)
        _playerInfo[static_cast<std::size_t>(i)] = std::make_unique<LegacyUIRoulettePlayerInfo>(context, resources, i);
}

// Searches from seat 0 up, so looking for ID 0 gives the first free seat.
std::int32_t RoulettePlayerInfo::GetIndexByCharacterID(std::int32_t characterID) const {
    for (std::int32_t i = 0; i < PlayerNumMax; ++i)
        if (_playerInfo[static_cast<std::size_t>(i)]->GetCharacterID() == characterID)
            return i;
    return -1;
}

LegacyUIRoulettePlayerInfo* RoulettePlayerInfo::FindSeat(std::int32_t characterID) const {
    const std::int32_t index = GetIndexByCharacterID(characterID);
    return index < 0 ? nullptr : _playerInfo[static_cast<std::size_t>(index)].get();
}

void RoulettePlayerInfo::EnterPlayer(const std::vector<CasinoRoulettePlayerParameter>& playerInfo) {
    constexpr std::int32_t nobody = 0;
    for (const CasinoRoulettePlayerParameter& player : playerInfo) {
        LegacyUIRoulettePlayerInfo* const seat = FindSeat(player.characterId);
        // Looking for the player's own seat first keeps a repeated entry from taking a second one.
        // If seats 0 and 2 are taken, a newcomer gets seat 1.
        LegacyUIRoulettePlayerInfo* const place = seat ? seat : FindSeat(nobody);
        // At a full table, a newcomer ends the call, and the rest of the list isn't read.
        if (!place)
            return;
        place->SetPlayerInfo(player);
    }
}

void RoulettePlayerInfo::ExitPlayer(std::int32_t characterID) {
    // An ID without a seat is ignored.
    if (LegacyUIRoulettePlayerInfo* const seat = FindSeat(characterID))
        seat->SetEmpty();
}

void RoulettePlayerInfo::SetVisiable(bool visible) {
    for (const auto& seat : _playerInfo)
        seat->SetVisiable(visible);
}

void RoulettePlayerInfo::LocateObject() {
    for (const auto& seat : _playerInfo)
        seat->LocateObjects();
}

} // namespace game
