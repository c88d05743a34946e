#include "menus/trophy/TrophyMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "platform/Hardware.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <utility>

namespace game {

TrophyMenuMain::TrophyMenuMain() = default;
TrophyMenuMain::~TrophyMenuMain() { Destroy(); }

void TrophyMenuMain::Start(const FieldContext& fieldContext) {
    Open(fieldContext);
    if (!fieldContext.userData->usableTrophyData.NeedsUpdate())
        return;
    fieldContext.sendBuffer->SendTrophyListReq();
    fieldContext.connectingIcon->Show();
}

bool TrophyMenuMain::IsReady() { return !GetFieldContext().userData->usableTrophyData.NeedsUpdate(); }

const std::string& TrophyMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->statusMenuMessage.GetMessage(number);
}

void TrophyMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _selectedId = context.userData->usableTrophyData.playerTrophyId;
    _uiTrophyList = std::make_unique<LegacyUIListWindow<UIAlbumItemData, LegacyUIAlbumListItem>>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.uiCreator);
    _uiTrophyList->StandAtRight();
    _uiTrophyList->GetWindow().SetTitle(GetText(StatusMenuMsgNo::TROPHY_LIST_TITLE));
    _uiTrophyList->onChosen = [this](const UIAlbumItemData& row) {
        const bool isShown = row.id == _selectedId;
        SoundManager::PlaySE(isShown ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
        _selectedId = isShown ? 0 : row.id;
        UpdateItemList();
        _uiTrophyList->SetPrevScrollPosition();
    };
    UpdateItemList();
    _uiTrophyList->StartOpenAnimation();
}

void TrophyMenuMain::UpdateItemList() {
    const FieldContext& context = GetFieldContext();
    std::vector<const TrophyData*> trophies;
    for (const TrophyData& trophy : context.masterDatas->masterTrophyData->records)
        trophies.push_back(&trophy);
    std::ranges::sort(trophies, {}, [](const TrophyData* trophy) { return std::pair(trophy->sortOrder, trophy->id); });
    std::vector<UIAlbumItemData> rows;
    for (const TrophyData* const trophy : trophies) {
        const bool isOwned = context.userData->usableTrophyData.IsUsable(trophy->id);
        const AchieveData* const achieve = context.masterDatas->masterAchieveData->GetById(trophy->achieveId);
        const std::string& way = !achieve ? trophy->rewardRoute : isOwned ? achieve->AfterTitle : achieve->BeforeTitle;
        const std::int32_t button = trophy->id == _selectedId ? StatusMenuMsgNo::TROPHY_LIST_BUTTON_DESELECT
                                                              : StatusMenuMsgNo::TROPHY_LIST_BUTTON_SELECT;
        rows.push_back({trophy->id, trophy->name,
                        TextUtil::Replace(GetText(StatusMenuMsgNo::TROPHY_LIST_HOW_TO_GET), way),
                        isOwned ? GetText(button) : ""});
    }
    _uiTrophyList->GetWindow().SetCount(std::to_string(rows.size()));
    _uiTrophyList->SetRows(std::move(rows));
    _uiTrophyList->ShowEmptyText(GetText(StatusMenuMsgNo::TROPHY_LIST_EMPTY), *context.uiCreator);
}

void TrophyMenuMain::DestroyWidgets() {
    if (_isWaiting)
        GetFieldContext().connectingIcon->Hide();
    if (_uiPopupOk)
        _uiPopupOk->setDestroyImmediately();
    _uiTrophyList->Destroy();
}

void TrophyMenuMain::LocateObjects() {
    constexpr float sidePanelWidth = 165, width = 552;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX(), right = coords.getRightX(), bottom = coords.getBottomY();
    const bool isWide = Hardware::IsLandscape();
    const float height = isWide ? 636 - bottom : 636;
    const float room = static_cast<float>(coords.getWidth()) - sidePanelWidth - left - right;
    _uiTrophyList->SetSize(width, height);
    _uiTrophyList->SetPosition(-right - (isWide ? width / 2 + 18 : room / 2), bottom + height / 2 + 18);
}

void TrophyMenuMain::SetWidgetsEnabled(bool enabled) { _uiTrophyList->SetEnableControl(enabled); }
void TrophyMenuMain::StartCloseAnimation() { _uiTrophyList->StartCloseAnimation(); }
bool TrophyMenuMain::IsAnimation() const { return _uiTrophyList->IsAnimation(); }

void TrophyMenuMain::UpdateMenu() {
    _uiTrophyList->Update();
    if (!_uiPopupOk || _uiPopupOk->getResult() == UIPopupWindow::NONE)
        return;
    std::exchange(_uiPopupOk, nullptr)->setDestroy();
    Close();
}

// The server

void TrophyMenuMain::SetWaiting(bool waiting) {
    _isWaiting = waiting;
    SetEnableControl(!waiting);
    if (waiting)
        GetFieldContext().connectingIcon->Show();
    else
        GetFieldContext().connectingIcon->Hide();
}

// Another choice is told first; the answer then closes the menu.
bool TrophyMenuMain::StaysOpen() {
    if (!IsOpen() || _isWaiting || _uiPopupOk)
        return true;
    if (_selectedId == GetFieldContext().userData->usableTrophyData.playerTrophyId)
        return false;
    GetFieldContext().sendBuffer->SendTrophySet(GetFieldContext().saveData->GetPlayer().id, _selectedId);
    SetWaiting(true);
    return true;
}

void TrophyMenuMain::OnRecvEvent(const EventPacketBase& event) { Receive<&TrophyMenuMain::OnRecvTrophyEvent>(event); }

void TrophyMenuMain::OnRecvTrophyEvent(const TrophyEvent& event) {
    const FieldContext& context = GetFieldContext();
    UsableTrophyDataList& trophies = context.userData->usableTrophyData;
    if (event.Operation == TrophyOperationCode::RequestTrophyList) {
        trophies.SetUsableTrophyIds(event.TrophyIdList);
        return context.connectingIcon->Hide();
    }
    if (event.Operation != TrophyOperationCode::SetTrophyId || !_isWaiting)
        return;
    SetWaiting(false);
    if (event.Result == TrophyResult::Success) {
        if (event.CharacterId == context.saveData->GetPlayer().id)
            trophies.playerTrophyId = event.TrophyId;
        return Close();
    }
    _uiPopupOk = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        "",
        GetText(event.Result == TrophyResult::NotHaveTrophyId
                    ? StatusMenuMsgNo::TROPHY_ALERT_MESSAGE_NOT_OPENED
                    : StatusMenuMsgNo::TROPHY_ALERT_MESSAGE_NOT_FOUND_CHARACTER),
        context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    SetEnableControl(false);
}

} // namespace game
