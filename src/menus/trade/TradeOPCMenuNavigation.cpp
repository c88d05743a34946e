#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/trade/TradeOPCMenuMain.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {

void TradeOPCMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto isChoosing = [this] { return _subState == SubStateId::SelectingTradeItem; };
    _inputNavigation.emplace(*_fieldContext->saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (isChoosing())
            _uiItemList->InputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([=, this] {
        if (isChoosing())
            return _uiItemList->InputNavigationSubmit();
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        if (_subState == SubStateId::SelectingFinalConfirmButton)
            FinishConfirmation();
    });
    _inputNavigation->SetCancelCallback([this] { // everywhere else the window hears the key
        if (!_uiItemList->IsSubMenuOpen())
            return false;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _uiItemList->CloseSubMenu();
        return true;
    });
    _inputNavigation->SetContext1Callback([=, this] {
        if (!isChoosing() || _uiItemList->IsSubMenuOpen())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        FinishChoice();
    });
    _inputNavigation->SetContext2Callback([=, this] {
        if (isChoosing() && !_uiItemList->IsSubMenuOpen())
            _uiItemList->OpenSubMenu();
    });
    _uiItemList->GetList().SetListViewShowSelectCursor(true);
}

void TradeOPCMenuMain::UpdateInputButtonHint() {
    using Type = LegacyUIMenuInputButtonHintType;
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints || _overlay->GetDialog().IsOpen()) // which has its own
        return;
    constexpr auto common = &FieldMessageResource::commonMessage;
    constexpr MenuButtonHint back{Type::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK};
    if (_uiItemList->IsSubMenuOpen())
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    if (_subState == SubStateId::SelectingFinalConfirmButton)
        return _overlay->SetHints({{Type::MenuConfirm, &FieldMessageResource::fieldMessage,
                                    FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON},
                                   back});
    if (_subState != SubStateId::SelectingTradeItem)
        return _overlay->SetHints({back});
    _overlay->SetHints({{Type::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
                        back,
                        {Type::MenuContext1, common, CommonMsgNo::COMMON_MSG_ALERT_ENTER},
                        {Type::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    const UIItemListData* const row = _uiItemList->GetCursorRow();
    hints->SetHintName(Type::MenuConfirm,
                       _fieldContext->messageResource->itemMenuMessage.GetMessage(
                           row && _uiItemList->IsPicked(*row) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                              : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT));
    hints->SetHintEnableColor(Type::MenuConfirm, row && _uiItemList->CanPick(*row));
    hints->Apply();
}

} // namespace game
