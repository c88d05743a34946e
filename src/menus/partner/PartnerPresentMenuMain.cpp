#include "menus/partner/PartnerPresentMenuMain.h"

#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/CommandEffectType.h"
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/quest/MissionAchievementManager.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using PresentNo = PresentMenuMsgNo;

bool IsWrapper(const ItemData& item) { return item.itemEffects[0].type == CommandEffectType::WrappingPaper; }

} // namespace

PartnerPresentMenuMain::PartnerPresentMenuMain() = default;
PartnerPresentMenuMain::~PartnerPresentMenuMain() { Destroy(); }

void PartnerPresentMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void PartnerPresentMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _tutorialContext = fieldContext.tutorialContext;
    _isTouch = control == InputControlType::Touchscreen || _tutorialContext;
    Open(fieldContext);
}

const std::string& PartnerPresentMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->presentMenuMessage.GetMessage(number);
}

// Widgets

void PartnerPresentMenuMain::CreateWidgets() {
    _overlay.emplace(GetFieldContext(), _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _presents.emplace(*_overlay);
    _presents->onChanged = [this] { UpdateButtons(); };
    LegacyUIItemList& list = _presents->GetList();
    list.SetTitle(GetText(PresentNo::PRESENT_MENU_MSG_LIST_TITLE_PRESENT));
    list.SetEmptyText(GetText(PresentNo::PRESENT_MENU_MSG_LIST_EMPTY_PRESENT));
    list.ShowButton(LegacyUIItemList::SpecialAction, GetText(PresentNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT), 174,
                    -157);
    InitInputControlTarget();
    ShowPresents();
}

void PartnerPresentMenuMain::DestroyWidgets() {
    _presents.reset();
    if (_wrappers)
        _wrappers->GetList().Destroy();
    _overlay.reset();
}

void PartnerPresentMenuMain::LocateObjects() {
    const float hintHeight = _overlay->LocateObjects();
    LocateBesideSidePanel(_presents->GetList(), hintHeight);
    if (_wrappers)
        LocateBesideSidePanel(_wrappers->GetList(), hintHeight);
}

void PartnerPresentMenuMain::SetWidgetsEnabled(bool enabled) {
    _presents->SetEnableControl(enabled);
    if (_wrappers)
        _wrappers->GetList().SetEnableControl(enabled);
}

void PartnerPresentMenuMain::StartCloseAnimation() {
    _presents->StartCloseAnimation();
    if (_isWrapping)
        _wrappers->GetList().StartCloseAnimation();
    _overlay->Close();
}

bool PartnerPresentMenuMain::IsAnimation() const {
    return _presents->IsAnimation() || (_wrappers && _wrappers->GetList().IsAnimation());
}

// Showing the lists

void PartnerPresentMenuMain::ShowPresents() {
    if (std::exchange(_isWrapping, false))
        _wrappers->GetList().StartCloseAnimation();
    _presents->Fill([this](const UniqueItemData& item, const ItemData& master) {
        const bool isListed =
            master.IsDrop() && !IsWrapper(master) && (!_tutorialContext || master.id == _tutorialContext->arg1);
        return isListed ? ItemPickList::CheckGift(GetFieldContext(), item, master) : ItemPickList::Listed::No;
    });
    UpdateButtons();
}

void PartnerPresentMenuMain::ShowWrappers() {
    const FieldContext& context = GetFieldContext();
    if (!_wrappers) {
        const Message& texts = context.messageResource->itemMenuMessage;
        _wrappers.emplace(context,
                          ItemPickList::Texts{texts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT),
                                              texts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE)},
                          _isTouch);
        _wrappers->onPointerUp = [this](const UIItemListData& row) {
            const bool wasPicked = _wrappers->IsPicked(*row.uniqueData);
            SoundManager::PlaySE(wasPicked ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
            _wrappers->ClearPicks();
            if (!wasPicked)
                _wrappers->Pick(row, 1);
            UpdateInputButtonHint();
        };
        LegacyUIItemList& list = _wrappers->GetList();
        list.SetTitle(GetText(PresentNo::PRESENT_MENU_MSG_LIST_TITLE_WRAPPER));
        list.SetEmptyText(GetText(PresentNo::PRESENT_MENU_MSG_LIST_EMPTY_WRAPPER));
        list.ShowButton(LegacyUIItemList::SpecialAction, GetText(PresentNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT), 174,
                        -157);
        list.SetSpecialActionButtonEnabled(true);
        LocateObjects();
    }
    _isWrapping = true;
    _presents->StartCloseAnimation();
    _wrappers->Fill(
        [&context](const UniqueItemData& item, const ItemData& master) {
            return IsWrapper(master) ? ItemPickList::CheckGift(context, item, master) : ItemPickList::Listed::No;
        },
        true);
    const ItemBag& bag = context.userData->inventory.bag;
    _wrappers->GetList().SetCount(bag.GetUIItemNum(*context.masterDatas), bag.maxNum);
    _wrappers->GetList().StartOpenAnimation();
    UpdateInputButtonHint();
}

void PartnerPresentMenuMain::UpdateButtons() {
    _presents->GetList().SetSpecialActionButtonEnabled(!_presents->IsEmpty());
    UpdateInputButtonHint();
}

bool PartnerPresentMenuMain::StaysOpen() {
    if (_isTouch || !_isWrapping || IsAllClosed())
        return false;
    DropSelection();
    return true;
}

void PartnerPresentMenuMain::UpdateMenu() {
    if (_wrappers)
        _wrappers->GetList().Update();
    if (!_overlay->Update() || !_presents->Update() || IsAnimation())
        return;
    LegacyUIItemList& list = _isWrapping ? _wrappers->GetList() : _presents->GetList();
    if (_tutorialContext)
        PointToNext();
    if (list.GetSpecialActionButtonPushedFlag())
        SelectPresent();
    else
        UpdateKeys();
}

// Prompts

void PartnerPresentMenuMain::SelectPresent() {
    if (_presents->IsEmpty())
        return;
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const bool hasPaper = context.userData->inventory.bag.GetItemDataByItemEffect(CommandEffectType::WrappingPaper,
                                                                                  *context.masterDatas) != nullptr;
    if (hasPaper && !_isWrapping)
        AskForWrapping();
    else
        AskToPresent();
}

void PartnerPresentMenuMain::AskForWrapping() {
    PointToYes(_overlay->BeginDialog().ShowConfirm(
        GetText(PresentNo::PRESENT_MENU_MSG_ALERT_USE_WRAPPER_TITLE),
        GetText(PresentNo::PRESENT_MENU_MSG_ALERT_USE_WRAPPER_MSG), [this] { ShowWrappers(); },
        [this] { AskToPresent(); }));
}

void PartnerPresentMenuMain::AskToPresent() {
    PointToYes(_overlay->BeginDialog().ShowConfirm(
        GetText(PresentNo::PRESENT_MENU_MSG_ALERT_CONFIRM_PRESENT_TITLE),
        GetText(PresentNo::PRESENT_MENU_MSG_ALERT_CONFIRM_PRESENT_MSG), [this] { ShowTradeConfirm(); },
        [this] { DropSelection(); }));
}

void PartnerPresentMenuMain::ShowTradeConfirm() {
    TradeData lost = _presents->GetGifts();
    _wrapperId = 0;
    if (_isWrapping && !_wrappers->GetPicked().empty()) {
        lost.items.push_back(std::make_shared<UniqueItemData>(*_wrappers->GetPicked()[0]));
        lost.items.back()->stack = 1;
        _wrapperId = lost.items.back()->uniqueId;
    }
    _useItems = lost.items;
    UIFieldTrade& trade = _overlay->ShowTradeWindow(
        TradeType::ItemPresent, {}, lost, [this] { Present(); }, [this] { DropSelection(); });
    if (!_tutorialContext)
        return;
    trade.SetEnableCancelButton(false);
    _tutorialContext->AttachGuide(trade.getSharedButton(UIFieldTrade::YES));
}

void PartnerPresentMenuMain::DropSelection() {
    _useItems.clear();
    if (_wrappers)
        _wrappers->ClearPicks();
    _presents->Clear();
    ShowPresents();
}

// Giving presents

void PartnerPresentMenuMain::Present() {
    if (_tutorialContext)
        _tutorialContext->DetachGuide();
    _overlay->StartConnection();
    SendPresents();
}

void PartnerPresentMenuMain::SendPresents() {
    constexpr std::ptrdiff_t mostAtOnce = 100;
    const auto end = _useItems.begin() + std::min(mostAtOnce, std::ssize(_useItems));
    _sentItems.assign(_useItems.begin(), end);
    _useItems.erase(_useItems.begin(), end);
    std::vector<ItemUniqueIdWithStackParameter> presents;
    for (const auto& item : _sentItems) {
        presents.emplace_back().ItemUniqueId = item->uniqueId;
        presents.back().Stack = item->stack;
    }
    GetFieldContext().sendBuffer->SendPartnerPresent(std::move(presents));
}

void PartnerPresentMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PartnerPresentMenuMain::OnRecvPresentInventory>(event);
}

void PartnerPresentMenuMain::OnRecvPresentInventory(const InventoryUpdateEvent& event) {
    if (!_overlay->IsConnecting())
        return;
    const FieldContext& context = GetFieldContext();
    if (event.responseCode == InventoryUpdateResponseCode::Success) {
        std::int32_t count = 0;
        for (const auto& item : _sentItems) {
            if (const ItemData* const kind = item->GetItemData(*context.masterDatas))
                context.saveData->GetPartner().AddFavorability(
                    MathHelper::SafeMultiply(kind->favorability, item->stack));
            count += item->uniqueId == _wrapperId ? 0 : item->stack;
        }
        context.missionManager->CountProgress(MissionAchievementMissionCategory::PresentCount, count);
        _isGiven = true;
        if (!_useItems.empty())
            return SendPresents();
    }
    _overlay->EndConnection();
    if (event.responseCode == InventoryUpdateResponseCode::Success)
        return Finish();
    const auto read = [this] {
        if (_isGiven)
            Finish();
        else
            DropSelection();
    };
    // The player can also close this dialog during the tutorial, which then continues with another present.
    _overlay->BeginNotice().ShowMessage("", GetText(PresentNo::PRESENT_MENU_MSG_FAILURE), read).allowInTutorials();
}

void PartnerPresentMenuMain::Finish() {
    const FieldContext& context = GetFieldContext();
    context.partnerAction->Action(PartnerActionTrigger::PresentPartner, context.saveData->GetPartner().favorability);
    if (const auto partner = context.characterManager->GetPartner()) {
        context.field->CreateHeartEffect(*partner);
        SoundManager::PlaySE(SoundConstant::SE_UI_YOME_LOVE_UP);
    }
    if (_tutorialContext)
        _tutorialContext->sequence = FieldTutorialContext::HasLearnt;
    Close();
}

// Tutorial

void PartnerPresentMenuMain::PointToNext() {
    LegacyUIItemList& list = _isWrapping ? _wrappers->GetList() : _presents->GetList();
    if (_isWrapping ? !_wrappers->GetPicked().empty() : !_presents->IsEmpty())
        return _tutorialContext->AttachGuideByTransform(list.GetSpecialActionButton().GetTransform());
    if (LegacyUIItemButton* const row = list.GetItemByAllIndex(0))
        _tutorialContext->AttachGuideByTransform(row->GetUseButtonImage().GetRectTransform());
}

void PartnerPresentMenuMain::PointToYes(UIPopupWindow& question) {
    if (!_tutorialContext)
        return;
    question.getButton(UIPopupWindow::NO).setEnableControl(false);
    _tutorialContext->AttachGuide(question.getSharedButton(UIPopupWindow::YES));
}

// Keyboard and gamepad

void PartnerPresentMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto getList = [this]() -> LegacyUIItemList& {
        return _isWrapping ? _wrappers->GetList() : _presents->GetList();
    };
    const auto goBack = [this] { // from the list of presents, the side panel handles going back
        if (!_isWrapping)
            return false;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        PopLevel();
        return true;
    };
    const auto sortOrFilter = [this] {
        if (!_isWrapping && !_tutorialContext)
            _presents->OpenSubMenu();
    };
    SetKeys({.move = [=](const auto& event) { getList().InputNavigationMove(event); },
             .submit = [=] { getList().InputNavigationSubmit(); },
             .cancel = goBack,
             .context1 = [this] { SelectPresent(); },
             .context2 = sortOrFilter});
}

void PartnerPresentMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    const UIItemListData* const row = _isWrapping ? _wrappers->GetCursorRow() : _presents->GetCursorRow();
    const bool isPicked = row && (_isWrapping ? _wrappers->IsPicked(*row->uniqueData) : _presents->IsPicked(*row));
    const MenuButtonHint select{
        Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
        isPicked ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT,
        row && (_isWrapping ? _wrappers->CanPick(*row) : _presents->CanPick(*row))},
        present{Hint::MenuContext1, &FieldMessageResource::presentMenuMessage,
                PresentNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT, !_presents->IsEmpty()};
    if (_isWrapping)
        _overlay->SetHints({select, MenuButtonHints::Back, present});
    else
        _overlay->SetHints({select, MenuButtonHints::Back, present, MenuButtonHints::SubMenu});
}

} // namespace game
