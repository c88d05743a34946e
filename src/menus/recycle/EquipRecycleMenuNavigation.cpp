/*
 * Connects the keyboard and gamepad to the recycling menu. One field stores which of the three
 * lists has the input focus; the pages set it when they change steps, and the key handlers look it
 * up at each key press. A change of focus also moves the visible cursor and renews the button
 * hints. With touch control, no keys are set and the focus is merely recorded.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleStateConvert.h"

#include <utility>

namespace game {

void EquipRecycleMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    // The three lists need not share a type, so the action is a generic lambda that is
    // instantiated for each of them.
    const auto work = [this](auto&& use) { // calls `use` with the list that has the input focus
        if (_inputControlTarget == InputControlTarget::AbilityList)
            use(_uiMenu->uiEquipRecycleInfo.abilityList);
        else if (_inputControlTarget == InputControlTarget::ItemList)
            use(_uiMenu->uiEquipRecycleItemList.GetList());
        else
            use(_uiMenu->uiEquipRecycleEquipList.GetList());
    };
    // A page returns false from GoBack() at its first step. Then the menu leaves the page, and
    // OnPoppedLevel() opens the page selection. The sound is played just in that case, since a
    // page that goes back a step can play its own, as the Custom page does.
    const auto goBack = [this] { // returns to the previous step, or to the page selection
        if (!GetState()->GoBack()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            PopLevel();
        }
        return true;
    };
    // The check of _menu also makes the cast valid: for Convert, GetState() returns the element
    // that CreateWidgets() has filled with an EquipRecycleStateConvert.
    const auto convert = [this] {
        if (_menu == MenuId::Convert && _inputControlTarget == InputControlTarget::EquipList)
            static_cast<EquipRecycleStateConvert*>(GetState())->OnPointerUpConvertButton();
    };
    const auto sortOrFilter = [this] {
        if (_inputControlTarget == InputControlTarget::EquipList)
            _sortFilter->OpenSubMenu();
    };
    // The handlers outlive this function, so they capture `work` by value. It holds nothing but
    // `this`.
    SetKeys({.move = [=](const auto& event) { work([&](auto& list) { list.InputNavigationMove(event); }); },
             .submit = [=] { work([](auto& list) { list.InputNavigationSubmit(); }); },
             .cancel = goBack,
             .context1 = convert,
             .context2 = sortOrFilter});
}

void EquipRecycleMenuMain::SetInputControlTarget(InputControlTarget target) {
    // The old target tells a first entry from a return: coming from the equipment, the cursor goes
    // to the first ability, but coming back from the materials it stays where it was.
    const InputControlTarget before = std::exchange(_inputControlTarget, target);
    if (_isTouch)
        return;
    UIEquipRecycleAbilityList& abilities = _uiMenu->uiEquipRecycleInfo.abilityList;
    // The player has selected a piece of equipment, so start with its first ability.
    if (target == InputControlTarget::AbilityList && before == InputControlTarget::EquipList)
        abilities.SetListViewDefaultSelectCursorAndScroll();
    // At most one of the three conditions is true, so no two lists show a cursor at once.
    _uiMenu->uiEquipRecycleEquipList.GetList().SetListViewShowSelectCursor(target == InputControlTarget::EquipList);
    _uiMenu->uiEquipRecycleItemList.GetList().SetListViewShowSelectCursor(target == InputControlTarget::ItemList);
    abilities.SetListViewShowSelectCursor(target == InputControlTarget::AbilityList);
    // Must follow the cursor changes, because the hints are built from the row under the cursor.
    UpdateInputButtonHint();
}

// The hints depend on the selected row.
void EquipRecycleMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    using No = EquipRecycleMenuMsgNo;
    constexpr auto texts = &FieldMessageResource::equipRecycleMessage;
    // Without a row under the cursor, the hint has the `select` text and is disabled. A picked row
    // gets the `deselect` text, and CanPick() decides whether the hint is enabled.
    const auto pick = [](ItemPickList& list, std::int32_t select, std::int32_t deselect) {
        const UIItemListData* const row = list.GetCursorRow();
        return MenuButtonHint{Hint::MenuConfirm, texts, row && list.IsPicked(*row->uniqueData) ? deselect : select,
                              row && list.CanPick(*row)};
    };
    if (!GetState())
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    if (_inputControlTarget == InputControlTarget::AbilityList) {
        const auto* const row = _uiMenu->uiEquipRecycleInfo.abilityList.GetListViewSelectCursorData();
        return _overlay->SetHints(
            {{Hint::MenuConfirm, texts, No::ABILITY_LIST_ITEM_BUTTON, row && row->selectable}, MenuButtonHints::Back});
    }
    if (_inputControlTarget == InputControlTarget::ItemList)
        return _overlay->SetHints({pick(_uiMenu->uiEquipRecycleItemList, No::ITEM_LIST_ITEM_BUTTON_SELECT,
                                        No::ITEM_LIST_ITEM_BUTTON_DESELECT),
                                   MenuButtonHints::Back});
    ItemPickList& equipment = _uiMenu->uiEquipRecycleEquipList;
    const MenuButtonHint choose =
        pick(equipment, No::EQUIP_LIST_ITEM_BUTTON_SELECT, No::EQUIP_LIST_ITEM_BUTTON_DESELECT);
    // The convert hint is enabled under the same condition as the list's convert button, at least
    // one picked piece. EquipRecycleStateConvert renews both together after each tap.
    if (_menu == MenuId::Convert)
        _overlay->SetHints({choose,
                            MenuButtonHints::Back,
                            {Hint::MenuContext1, texts, No::EQUIP_LIST_CONVERT_BUTTON, !equipment.GetPicked().empty()},
                            MenuButtonHints::SubMenu});
    else
        _overlay->SetHints({choose, MenuButtonHints::Back, MenuButtonHints::SubMenu});
}

} // namespace game
