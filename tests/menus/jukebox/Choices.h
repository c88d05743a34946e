#pragma once

#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterChoiceData.h"

#include <cstddef>
#include <cstdint>

namespace game {

// The lists of the NPC Coda: what to do, the sheet music that she sells, and her tales
constexpr std::int32_t codasChoices = 11300, codasSheets = 11301, codasTales = 11302;

inline const ChoiceData& GetChoice(std::int32_t list, std::size_t entry = 0) {
    return GlobalData::masterDatas->masterChoiceData->GetListById(list)[entry];
}

} // namespace game
