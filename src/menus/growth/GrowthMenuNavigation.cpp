/*
 * Sets up the keys, the page list and the button hints that the menu needs without touch. A page
 * number of 0 stands for the open page list, and the hints depend on it. They are built from the
 * same row, panel and submenu data that the key actions use.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/growth/GrowthMenu.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {
namespace {

using GrowthHint = LegacyUIMenuInputButtonHintType;

} // namespace

void GrowthMenu::InitInputControlTarget() {
    if (_isTouch)
        return;
    // The entries are made anew at each press, so they fit the row selected at that moment. An
    // empty submenu is not opened.
    const auto openSubMenu = [this] {
        if (const std::vector<SideMenuButtonData> entries = MakeSubMenu(); !entries.empty())
            _overlay->OpenSubMenu(entries, [this](std::int32_t type) { OnPushedSubMenu(type); });
    };
    SetKeys(*_uiList, {.context1 = [this] { OnPushedChange(); }, .context2 = openSubMenu});
}

void GrowthMenu::OpenRootMenu() {
    if (_uiList->IsOpen())
        _uiList->StartCloseAnimation();
    if (_uiInfo->IsOpen())
        _uiInfo->StartCloseAnimation();
    // The old page is passed on while _page is already 0. Coming from page 2, the list receives 2,
    // and the hints see the page list.
    OpenPageList(_pages, std::exchange(_page, 0));
}

void GrowthMenu::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    if (_page == 0)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    const Message& common = GetFieldContext().messageResource->commonMessage;
    const Row* const row = _uiList->GetListViewSelectCursorData();
    // Without an action, the confirm hint keeps its place with a general text and is shown as
    // disabled.
    const bool canConfirm = row && !row->buttonText.empty();
    const auto add = [&](GrowthHint type, const std::string& text) {
        hints->AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text);
    };
    hints->ClearHint();
    add(GrowthHint::MenuConfirm,
        canConfirm ? row->buttonText : common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_CONFIRM));
    add(GrowthHint::MenuBack, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_BACK));
    if (_uiInfo->IsChangeButtonActive())
        add(GrowthHint::MenuContext1, GetText(_design.texts.change));
    if (!MakeSubMenu().empty())
        add(GrowthHint::MenuContext2, common.GetMessage(CommonMsgNo::COMMON_MSG_MENU_SUB_MENU));
    hints->Apply();
    hints->SetHintEnableColor(GrowthHint::MenuConfirm, canConfirm);
}

} // namespace game
