/*
 * Fills a choice window with the room sizes from the master tables. SetRoomSize turns each room
 * grade into a size flag, which serves both as the row's value and as the bit to look up in the
 * unlocked sizes. The window itself is public, so its owner shows it and reads the choice there.
 */
#include "menus/housing/edit/LegacyUIHousingRoomSizeChanger.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

namespace game {

LegacyUIHousingRoomSizeChanger::LegacyUIHousingRoomSizeChanger(UICanvas& canvas, const FieldContext& context)
    : window(canvas, *context.uiCreator, context.messageResource->housingNpcuiMessage,
             HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_SIZE),
      _context(context) {}

void LegacyUIHousingRoomSizeChanger::SetRoomSize(HousingRoomSizeFlag selected, std::int32_t unlocked) {
    const MasterDatas& tables = *_context.masterDatas;
    std::vector<HousingChoice> rows;
    for (const HousingRoomUnlockElem& grade :
         tables.masterHousingRoomUnlockData->recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomGrade)]) {
        const HousingNpcuiChoiceData* const data = tables.masterHousingNpcuiGradeData->GetById(grade.unlockDataValue);
        // A grade without choice data has no name to display, so it gets no row.
        if (!data)
            continue;
        const auto size = static_cast<std::int32_t>(
            HousingUtility::HousingRoomGradeToSizeFlag(HousingRoomGrade{grade.unlockDataValue}));
        HousingChoice& row = rows.emplace_back(size, data->itemName);
        // With unlocked = 5 (binary 101), the sizes 1 and 4 have no cost, while 2 gives 5 & 2 = 0
        // and shows its cost. The unlockData is dereferenced only for such locked sizes.
        if ((unlocked & size) == 0)
            row.costText = TextUtil::Replace(_context.messageResource->housingNpcuiMessage.GetMessage(
                                                 HousingNpcuiMsgNo::HOUSING_EXTEROR_UNLOCK_COST_FORMAT),
                                             TextUtil::GetNumberTextWithComma(grade.unlockData->unlockCost));
    }
    // The selected size is converted to the same integer form as the row values, so that the two
    // can be compared.
    window.SetChoices(std::move(rows), static_cast<std::int32_t>(selected));
}

} // namespace game
