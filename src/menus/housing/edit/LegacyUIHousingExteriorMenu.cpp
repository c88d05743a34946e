/*
 * Offers the room's parts in one choice window whose rows depend on the tab, and keeps the four
 * chosen IDs in _ids. ShowTab fills the window from the unlock records of the tab's category, and
 * Update copies the window's selection back before it handles a tab press. SetExterior only stores
 * the IDs, so call ShowTab after it to make the window use them. The TabType value indexes the tab
 * row and the lookup arrays, so their orders must agree.
 */
#include "menus/housing/edit/LegacyUIHousingExteriorMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingRoomData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

namespace game {

LegacyUIHousingExteriorMenu::LegacyUIHousingExteriorMenu(UICanvas& canvas, const FieldContext& context)
    : window(canvas, *context.uiCreator, context.messageResource->housingNpcuiMessage,
             HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_EXTERIOR),
      _context(context),
      _tabs(window.GetWindow().GetTransform(), 512, -94, *context.uiCreator) {
    for (const std::int32_t text : {HousingNpcuiMsgNo::HOUSING_ROOM_LANDSCAPE, HousingNpcuiMsgNo::HOUSING_ROOM_CEILING,
                                    HousingNpcuiMsgNo::HOUSING_ROOM_WALL, HousingNpcuiMsgNo::HOUSING_ROOM_FLOOR})
        _tabs.AddTab(context.messageResource->housingNpcuiMessage.GetMessage(text));
}

// The result is a pointer to member, so callers can both read and write the ID:
// _ids.*GetPart(Wall) is _ids.wallId. Max is not a valid argument.
std::int32_t HousingRoomId::*LegacyUIHousingExteriorMenu::GetPart(TabType tab) {
    constexpr std::int32_t HousingRoomId::*parts[] = {&HousingRoomId::landscapeId, &HousingRoomId::ceilingId,
                                                      &HousingRoomId::wallId, &HousingRoomId::floorId};
    return parts[tab];
}

HousingUnlockCategory LegacyUIHousingExteriorMenu::GetCategory(TabType tab) {
    constexpr HousingUnlockCategory categories[] = {HousingUnlockCategory::Landscape, HousingUnlockCategory::Ceiling,
                                                    HousingUnlockCategory::Wall, HousingUnlockCategory::Floor};
    return categories[tab];
}

const std::string& LegacyUIHousingExteriorMenu::GetPartName(std::int32_t id, TabType tab, const FieldContext& context) {
    // It is static because the function returns a reference, which must stay valid after the call.
    static const std::string none;
    const MasterDatas& tables = *context.masterDatas;
    const MasterHousingRoomData& table = tab == Landscape ? *tables.masterHousingLandscapeData
                                         : tab == Ceiling ? *tables.masterHousingCeilingData
                                         : tab == Wall    ? *tables.masterHousingWallData
                                                          : *tables.masterHousingFloorData;
    const HousingRoomData* const part = table.GetById(id);
    return part ? part->viewName : none;
}

void LegacyUIHousingExteriorMenu::ShowTab(TabType tab) {
    _tabType = tab;
    _tabs.SelectTab(tab);
    std::vector<HousingChoice> rows;
    for (const HousingRoomUnlockElem& element :
         _context.masterDatas->masterHousingRoomUnlockData->recordLists[static_cast<std::size_t>(GetCategory(tab))]) {
        const std::string& name = GetPartName(element.unlockDataValue, tab, _context);
        // An empty name also stands for an ID that the tab's table doesn't contain; such records
        // get no row.
        if (name.empty())
            continue;
        HousingChoice& row = rows.emplace_back(element.unlockDataValue, name);
        // Only locked parts get a cost text. The unlock state is read here alone, so a row keeps
        // its cost until the list is rebuilt.
        if (!_context.userData->usableHousingUnlockData.IsHousingUnlocked(element))
            row.costText = TextUtil::Replace(_context.messageResource->housingNpcuiMessage.GetMessage(
                                                 HousingNpcuiMsgNo::HOUSING_EDIT_EXTERIOR_LIST_UNLOCK),
                                             TextUtil::GetNumberTextWithComma(element.unlockData->unlockCost));
    }
    window.SetChoices(std::move(rows), _ids.*GetPart(tab));
}

void LegacyUIHousingExteriorMenu::Update() {
    window.Update();
    // This must come before ShowTab, which replaces the choices and changes _tabType: the
    // selection still belongs to the old tab.
    _ids.*GetPart(_tabType) = window.GetSelected();
    const std::int32_t tab = _tabs.GetPushedTab();
    // A negative index means that no tab was pushed.
    if (tab < 0 || tab == _tabType || !window.IsShown())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowTab(static_cast<TabType>(tab));
}

void LegacyUIHousingExteriorMenu::SetEnableControl(bool enabled) {
    window.SetEnableControl(enabled);
    _tabs.SetEnableControl(enabled);
}

} // namespace game
