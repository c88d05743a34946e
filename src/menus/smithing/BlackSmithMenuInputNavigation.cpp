/*
 * Passes key input in the smithing menu to the current page and keeps cursors and button hints in
 * line with the list that has control. Start sets the page as listener, and until then Update does
 * nothing. SetInputControlTarget stores the target, switches the cursors, shows the basic hints
 * for the target and then adapts them to the row under the cursor. The page's listener has the
 * last word on the hints. With a touchscreen, input is disabled and no hint list is created, so
 * the cursor and hint functions return early.
 */
#include "menus/smithing/BlackSmithMenuInputNavigation.h"

#include "core/const/ConfigTypes.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"
#include "menus/smithing/cores/LegacyUIEquipSlotExpandToolItemList.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using SmithTarget = BlackSmithMenuInputNavigation::InputControlTarget;
using SmithHint = LegacyUIMenuInputButtonHintType;
using SmithHintNo = BlackSmithMsgNo;
using SlotHintNo = EquipSlotMenuMsgNo;

// Pointers to members, which only say which message table to use. That lets the hints below be
// constants, while SetHints supplies the actual message resource.
constexpr auto smithHintTexts = &FieldMessageResource::blacksmithMessage;
constexpr auto slotHintTexts = &FieldMessageResource::equipSlotMenuMessage;
constexpr auto commonHintTexts = &FieldMessageResource::commonMessage;

constexpr MenuButtonHint smithSelect{SmithHint::MenuConfirm, smithHintTexts, SmithHintNo::SELECT},
    smithConfirm{SmithHint::MenuConfirm, commonHintTexts, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
    smithBack{SmithHint::MenuBack, commonHintTexts, CommonMsgNo::COMMON_MSG_MENU_BACK},
    smithSubMenu{SmithHint::MenuContext2, commonHintTexts, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU};

// Basic hints by kind of list. The confirm text of item lists is only a starting value, as
// UpdateItemListHint may replace it.
constexpr MenuButtonHints::List itemListHints{smithSelect, smithBack, smithSubMenu},
    coreListHints{smithConfirm, smithBack, smithSubMenu},
    buildUpHints{
        smithSelect, smithBack, {SmithHint::MenuContext1, smithHintTexts, SmithHintNo::TITLE_BUILD}, smithSubMenu},
    limitBreakHints{
        smithSelect, smithBack, {SmithHint::MenuContext1, smithHintTexts, SmithHintNo::TITLE_LIMIT2}, smithSubMenu},
    toolListHints{{SmithHint::MenuConfirm, slotHintTexts, SlotHintNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_SELECT},
                  smithBack,
                  smithSubMenu},
    slotListHints{{SmithHint::MenuConfirm, slotHintTexts, SlotHintNo::EQUIP_SLOT_MENU_MSG_SET_CORE_CHANGE}, smithBack};

// Chooses the hints by target alone, without looking at any row.
MenuButtonHints::List GetTargetHints(SmithTarget target) {
    switch (target) {
        case SmithTarget::None:
            return {};
        case SmithTarget::EquipBuildUpSelectItemList:
            return buildUpHints;
        case SmithTarget::EquipLimitBreakSelectItemList:
            return limitBreakHints;
        case SmithTarget::EquipBuildUpEffect:
        case SmithTarget::EquipLimitBreakEffect:
        case SmithTarget::EquipAwakenEffect:
            return MenuButtonHints::GetForConfirm();
        case SmithTarget::EquipSlotExpandToolList:
            return toolListHints;
        case SmithTarget::EquipSlotSetSlotList:
            return slotListHints;
        case SmithTarget::EquipSlotSetCoreList:
        case SmithTarget::EquipSlotCoreLevelUpList:
            return coreListHints;
        case SmithTarget::EquipSlotSetCoreAttachedItemList:
        case SmithTarget::RootMenuList:
        case SmithTarget::SubMenuList:
            return MenuButtonHints::GetForAnswers();
        // Covers the remaining equipment and item lists. A new target ends up here too unless it
        // gets its own case.
        default:
            return itemListHints;
    }
}

// Decides both whether the item list shows its cursor and whether its confirm hint follows the
// selected row. A new target that uses this list must be added here, or it gets neither.
bool HasItemList(SmithTarget target) {
    switch (target) {
        case SmithTarget::EquipBuildUpSelectEquipList:
        case SmithTarget::EquipBuildUpSelectItemList:
        case SmithTarget::EquipLimitBreakSelectEquipList:
        case SmithTarget::EquipLimitBreakSelectItemList:
        case SmithTarget::EquipSlotExpandEquipList:
        case SmithTarget::EquipSlotSetEquipList:
        case SmithTarget::EquipAwakenSelectEquipList:
        case SmithTarget::EquipAwakenSelectItemList:
        case SmithTarget::EquipDerivationSelectEquipList:
        case SmithTarget::EquipDerivationSelectItemList:
            return true;
        default:
            return false;
    }
}

// These three targets share one list widget, so its cursor must be shown for each of them.
bool HasCoreList(SmithTarget target) {
    return target == SmithTarget::EquipSlotSetCoreList || target == SmithTarget::EquipSlotSetCoreAttachedItemList ||
           target == SmithTarget::EquipSlotCoreLevelUpList;
}

} // namespace

// The callbacks use _listener without a check, which works because Update doesn't run the
// navigation before Start has set it. They also capture this, so the object must stay at its
// address.
BlackSmithMenuInputNavigation::BlackSmithMenuInputNavigation(BlackSmithUI& menuUI, const FieldContext& fieldContext,
                                                             InputControlType control)
    : _menuUI(menuUI),
      _fieldContext(fieldContext),
      _isTouch(control == InputControlType::Touchscreen),
      _inputNavigation(*fieldContext.saveData,
                       {.move = [this](const auto& event) { _listener->OnInputNavigationMove(event); },
                        .submit = [this] { _listener->OnInputNavigationSubmit(); },
                        .cancel = [this] { return _listener->OnInputNavigationCancel(); },
                        .context1 = [this] { _listener->OnInputNavigationContext1(); },
                        .context2 = [this] { _listener->OnInputNavigationContext2(); }}) {
    _inputNavigation.SetEnabled(!_isTouch);
    if (!_isTouch)
        _menuUI.CreateInputButtonHintList();
}

// Only the address is kept, so the listener must live for as long as Update may be called with it.
void BlackSmithMenuInputNavigation::Start(BlackSmithInputListener& listener) {
    _listener = &listener;
    _inputNavigation.Reset();
}

void BlackSmithMenuInputNavigation::Update() {
    if (_listener)
        _inputNavigation.Update();
}

void BlackSmithMenuInputNavigation::SetInputControlTarget(InputControlTarget target) {
    // Stored before the touchscreen check and before the calls below, since the helpers read the
    // target from this member.
    _inputControlTarget = target;
    if (_isTouch)
        return;
    SetListViewShowSelectCursor();
    // Has to come before UpdateInputButtonHint, which changes single entries of the list shown
    // here. In the opposite order, the basic hints would overwrite the text for the current row.
    SetHints(GetTargetHints(target));
    UpdateInputButtonHint();
}

// Tells every existing list whether to show its cursor, not just the new one, so the previous list
// loses its cursor. The conditions exclude each other, so at most one list shows it.
void BlackSmithMenuInputNavigation::SetListViewShowSelectCursor() {
    _menuUI.uiBlackSmithItemList->SetListViewShowSelectCursor(HasItemList(_inputControlTarget));
    _menuUI.uiEquipSlotExpandToolItemList->SetListViewShowSelectCursor(_inputControlTarget ==
                                                                       InputControlTarget::EquipSlotExpandToolList);
    _menuUI.uiEquipSlotCoreItemList->SetListViewShowSelectCursor(HasCoreList(_inputControlTarget));
    _menuUI.uiBlackSmithInfo->GetEquipSlotList().SetListViewShowSelectCursor(_inputControlTarget ==
                                                                             InputControlTarget::EquipSlotSetSlotList);
    // The root menu and submenu may not exist at the moment, unlike the lists above.
    if (_menuUI.uiRootMenuList)
        _menuUI.uiRootMenuList->SetListViewShowSelectCursor(_inputControlTarget == InputControlTarget::RootMenuList);
    if (_menuUI.uiSubMenuList)
        _menuUI.uiSubMenuList->SetListViewShowSelectCursor(_inputControlTarget == InputControlTarget::SubMenuList);
}

// Button hints

void BlackSmithMenuInputNavigation::SetHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_menuUI.uiInputButtonHintList.get(), *_fieldContext.messageResource, hints);
}

void BlackSmithMenuInputNavigation::UpdateInputButtonHint() {
    // The list is missing with a touchscreen, and UpdateItemListHint dereferences it without a
    // check of its own.
    if (!_menuUI.uiInputButtonHintList)
        return;
    switch (_inputControlTarget) {
        case InputControlTarget::EquipDerivationSelectEquipList:
        case InputControlTarget::EquipDerivationSelectItemList:
            UpdateItemListHint(true);
            break;
        // Keeps the basic hints, although this target uses the item list. Without this case, the
        // default branch would adapt the text to the row.
        case InputControlTarget::EquipAwakenSelectItemList:
            break;
        default:
            if (HasItemList(_inputControlTarget))
                UpdateItemListHint(false);
    }
    // Called after the row's hints are applied, so that the page can override them.
    if (_listener && _inputControlTarget != InputControlTarget::SubMenuList) // pages have no hints for the submenu
        _listener->OnUpdateInputButtonHint();
}

// For example, a row that is already selected offers to deselect it, but if it is selectOnly, the
// text stays "select". Without a row, the text is "select" too, and the hint isn't shown as
// enabled. Derivation lists use their own text whatever the row's state.
void BlackSmithMenuInputNavigation::UpdateItemListHint(bool isDerivation) {
    const UIBlackSmithItemData* const row = _menuUI.uiBlackSmithItemList->GetListViewSelectCursorData();
    const std::int32_t text = isDerivation ? SmithHintNo::BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT
                              : row && row->selected && !row->selectOnly ? SmithHintNo::DESELCT
                                                                         : SmithHintNo::SELECT;
    LegacyUIMenuInputButtonHintList& hints = *_menuUI.uiInputButtonHintList;
    hints.SetHintName(SmithHint::MenuConfirm, _fieldContext.messageResource->blacksmithMessage.GetMessage(text));
    hints.SetHintEnableColor(SmithHint::MenuConfirm, row && row->isEnable);
    hints.Apply();
}

// Cursor

void BlackSmithMenuInputNavigation::SetBlackSmithListDefaultSelectCursorIndex(const UniqueItemData* item) {
    if (_isTouch)
        return;
    // The cursor goes to the given item if there is one, for instance to return to a known piece
    // of equipment, and otherwise to the default position.
    if (item)
        _menuUI.uiBlackSmithItemList->SetListViewDefaultSelectCursorAndScrollByUniqueItem(*item);
    else
        _menuUI.uiBlackSmithItemList->SetListViewDefaultSelectCursorAndScroll();
    // The cursor may now be on a different row, so the confirm hint must be determined again.
    UpdateInputButtonHint();
}

// For use when the list stays open but its rows have changed: the cursor is refreshed instead of
// being set to a default. The hint is updated even if the cursor stays in place, because the row's
// selected or enabled state may be different.
void BlackSmithMenuInputNavigation::SetBlackSmithListRefreshSelectCursorIndex() {
    if (_isTouch)
        return;
    _menuUI.uiBlackSmithItemList->SetListViewRefreshSelectCursor();
    UpdateInputButtonHint();
}

} // namespace game
