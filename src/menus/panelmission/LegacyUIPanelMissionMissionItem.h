/*
 * Declares a list row for one mission, whose texts, colors and marks are replaced together by
 * SetData.
 */
#pragma once

#include "menus/panelmission/UIPanelMissionDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIExplainedItem.h"

namespace game {

class FieldMessageResource;

// A list row with a mission.
class LegacyUIPanelMissionMissionItem final : public LegacyUIExplainedItem {
public:
    LegacyUIPanelMissionMissionItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                    const FieldMessageResource& message);

    void SetData(const UIPanelMissionBlockData& row);

private:
    // Kept by reference and read in SetData, so it must outlive the row.
    const FieldMessageResource& _message;
    LegacyUIRawImage _achievedIcon, _getIcon;
};

} // namespace game
