#pragma once

#include "menus/casino/roulette/LegacyUIRoulettePlayerInfo.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// The four seats at the roulette table. They are assigned in order of arrival, so the order differs between clients.
class RoulettePlayerInfo {
public:
    static constexpr std::int32_t PlayerNumMax = 4;

    RoulettePlayerInfo(const FieldContext& context, const CasinoUIResourceCache& resources);

    void EnterPlayer(const std::vector<CasinoRoulettePlayerParameter>& playerInfo); // also updates seated players
    void ExitPlayer(std::int32_t characterID);
    std::int32_t GetIndexByCharacterID(std::int32_t characterID) const;   // -1 if the player has no seat
    LegacyUIRoulettePlayerInfo* FindSeat(std::int32_t characterID) const; // null if the player has no seat

    template <class Call>
    void ForEachPlayer(Call call) const {
        for (const auto& seat : _playerInfo)
            if (seat->GetCharacterID() != 0)
                call(*seat);
    }
    void SetVisiable(bool visible);
    void LocateObject();

private:
    std::array<std::unique_ptr<LegacyUIRoulettePlayerInfo>, PlayerNumMax> _playerInfo;
};

} // namespace game
