#pragma once

#include "menus/casino/roulette/LegacyUIRoulettePlayerInfo.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// The four seats at the roulette table. Players take them as they come, so each game shows them in another order.
class RoulettePlayerInfo {
public:
    static constexpr std::int32_t PlayerNumMax = 4;

    RoulettePlayerInfo(const FieldContext& context, const CasinoUIResourceCache& resources);

    void EnterPlayer(const std::vector<CasinoRoulettePlayerParameter>& playerInfo); // updates who is there already
    void ExitPlayer(std::int32_t characterID);
    std::int32_t GetIndexByCharacterID(std::int32_t characterID) const;   // -1 for who has no seat
    LegacyUIRoulettePlayerInfo* FindSeat(std::int32_t characterID) const; // null for who has none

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
