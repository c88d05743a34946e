#pragma once

#include "core/const/HousingTypes.h"

#include <string>

namespace game {

class MasterDatas;
class Message;
struct UIHousingRoomItemData;

// Messages about rooms, shared by the whole housing menu.
struct HousingMenuTexts {
    static std::string GetRoomPlaceText(const UIHousingRoomItemData& room, const Message& message);
    static std::string GetRoomGradeText(HousingRoomGrade grade, const MasterDatas& masterDatas);
};

} // namespace game
