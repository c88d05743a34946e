/*
 * Looks up two display strings for a room: its place in the house, filled into a message, and the
 * name of its grade, read from the master data.
 */
#include "menus/housing/HousingMenuTexts.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/text/TextUtil.h"
#include "menus/housing/UIHousingRoomDataList.h"

namespace game {

std::string HousingMenuTexts::GetRoomPlaceText(const UIHousingRoomItemData& room, const Message& message) {
    // Number starts at 1 and the display index at 0, so room 1 uses index 0.
    return TextUtil::Replace(message.GetMessage(HousingNpcuiMsgNo::SYM_ROOM_TITLE), std::to_string(room.Floor),
                             TextUtil::CreateDisplayNameByIndex(room.Number - 1));
}

std::string HousingMenuTexts::GetRoomGradeText(HousingRoomGrade grade, const MasterDatas& masterDatas) {
    const HousingNpcuiChoiceData* const row =
        masterDatas.masterHousingNpcuiGradeData->GetById(static_cast<std::int32_t>(grade));
    // A grade without a row yields an empty string.
    return row ? row->itemName : std::string();
}

} // namespace game
