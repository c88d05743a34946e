#pragma once

#include "core/const/HousingTypes.h"

#include <string>

namespace game {

class MasterDatas;
class Message;
struct UIHousingRoomItemData;

// The texts for rooms that all of the housing menu uses.
struct HousingMenuTexts {
    static std::string GetRoomPlaceText(const UIHousingRoomItemData& room, const Message& message);
    static std::string GetRoomGradeText(HousingRoomGrade grade, const MasterDatas& masterDatas);
};

} // namespace game
