/*
 * Runs the campaign list screen from the request to the server until it closes. Start builds the
 * window and sends the request, the answer fills the rows and opens the window, and Update then
 * polls the close button and the keys. Close begins the closing animation, and once it has ended
 * Update calls Destroy. _state carries this course from Null through WaitGetCampaignList, Update
 * and Release back to Null. Choosing a campaign stores its target in _result and closes the screen
 * the same way.
 */
#include "menus/campaign/CampaignMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonHints.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CampaignMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <functional>

namespace game {
namespace {

using CampaignNo = FieldMsgNo;

UICanvas& GetCampaignCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

// A cell may have shown another campaign before, so each part is set again and the cursor is
// cleared; a cursor has to be set after this call. A limit that has passed gives an empty time
// text.
void LegacyUICampaignListItem::SetData(const UICampaignItemData& row) {
    const Message& texts = _message.fieldMessage;
    SetTexts(row.campaignData->title, row.campaignData->explain);
    SetTime(row.limitTime.IsOver() ? ""
                                   : row.limitTime.Format(texts, CampaignNo::FIELD_CAMPAIGN_MENU_MSG_LIMIT_TIME,
                                                          CampaignNo::FIELD_CAMPAIGN_MENU_MSG_LIMIT_TIME_DAY));
    SetButton(texts.GetMessage(CampaignNo::FIELD_CAMPAIGN_MENU_MSG_MOVE_BUTTON));
    SetIcon(TextUtil::GetCampaignIconFilename(row.campaignData->iconId));
    SetSelectCursor(false);
}

CampaignMenuMain::CampaignMenuMain() = default;
// If the screen has already closed or was never started, the state is Null and Destroy returns at
// once.
CampaignMenuMain::~CampaignMenuMain() { Destroy(); }

// Takes the control type from the player's settings; the other overload lets the caller choose it.
void CampaignMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

// The context is kept by pointer and used until Destroy, so it has to live that long. The list is
// built before the request goes out, because the handler of the answer fills it.
void CampaignMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _fieldContext = &fieldContext;
    // The observer receives this menu as its listener, so Destroy has to end it together with the
    // widgets.
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(
        GetCampaignCanvas(), static_cast<UIControllableObserverListner&>(*this)));
    CreateList();
    // With touch control, the hints and _inputNavigation stay empty. They are created together, so
    // testing one of them tells about both.
    if (control != InputControlType::Touchscreen)
        InitInputControlTarget();
    fieldContext.sendBuffer->SendGetCampaignList();
    fieldContext.connectingIcon->Show();
    _state = StateId::WaitGetCampaignList;
}

void CampaignMenuMain::CreateList() {
    const Message& texts = _fieldContext->messageResource->fieldMessage;
    _uiCampaignList = std::make_unique<List>(GetCampaignCanvas(), *_fieldContext->uiCreator, std::ref(_resourceManager),
                                             *_fieldContext->messageResource);
    _uiCampaignList->StandInMiddle();
    _uiCampaignList->onButton = [this](const UICampaignItemData& row, std::int32_t) { OnPointerUpCampaignItem(row); };
    LegacyUIMenuWindow& window = _uiCampaignList->GetWindow();
    window.SetTitle(texts.GetMessage(CampaignNo::FIELD_CAMPAIGN_MENU_MSG_TITLE));
    // The only button has index 0, which IsClosePushed reads.
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel,
                     _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE));
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, 128);
}

void CampaignMenuMain::Destroy() {
    // std::exchange sets the state to Null and returns the old one, so a second call, such as the
    // destructor's after Update has destroyed the screen, stops here. Before Start it also keeps
    // the code below from using pointers that aren't set yet.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    // Matters if the screen is destroyed while it still waits; otherwise the answer has already
    // hidden the icon.
    _fieldContext->connectingIcon->Hide();
    _uiObserver->setDestroyImmediately();
    _uiCampaignList->Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
}

void CampaignMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&CampaignMenuMain::OnRecvCampaignListEvent>(event);
}

// If the request fails, shows only the campaigns from the master data.
void CampaignMenuMain::OnRecvCampaignListEvent(const CampaignListEvent& event) {
    // Accepts one answer for each Start: once the rows are shown or the screen is destroyed, the
    // state no longer matches. Events for other campaign operations are ignored as well.
    if (_state != StateId::WaitGetCampaignList || event.Operation != CampaignListOperationCode::GetCampaignList)
        return;
    _fieldContext->connectingIcon->Hide();
    std::vector<UICampaignItemData> rows =
        CreateCampaignList(event.Result == CampaignListResult::Success ? &event : nullptr, *_fieldContext);
    // The count has to be read before the rows are moved into the list.
    _uiCampaignList->GetWindow().SetCount(std::to_string(rows.size()));
    _uiCampaignList->SetRows(std::move(rows));
    _uiCampaignList->ShowEmptyText(
        _fieldContext->messageResource->fieldMessage.GetMessage(CampaignNo::FIELD_CAMPAIGN_MENU_MSG_NO_CAMPAIGN),
        *_fieldContext->uiCreator);
    // The cursor needs the rows, so it comes after SetRows. The colour of the confirm hint then
    // tells whether there is a row to confirm. The hints can be used without a test of their own,
    // since they exist whenever _inputNavigation does.
    if (_inputNavigation) {
        _uiCampaignList->SetListViewDefaultSelectCursorAndScroll();
        _uiCampaignList->SetListViewShowSelectCursor(true);
        _uiInputButtonHintList->SetHintEnableColor(LegacyUIMenuInputButtonHintType::MenuConfirm,
                                                   _uiCampaignList->HasListViewSelectCursor());
    }
    _uiCampaignList->StartOpenAnimation();
    _state = StateId::Update;
}

// The list and its cells go on updating during the animations, but input is read only when none is
// running. Release is tested after that check, so that Destroy waits until the window has finished
// closing.
void CampaignMenuMain::Update() {
    if (_state == StateId::Null || _state == StateId::WaitGetCampaignList)
        return;
    _uiCampaignList->Update();
    _uiCampaignList->ForEachCell([](LegacyUICampaignListItem& cell) { cell.Update(); });
    if (_uiCampaignList->IsAnimation())
        return;
    // Returns at once, because Destroy ends the widgets that the lines below would read.
    if (_state == StateId::Release)
        return Destroy();
    // Closing comes before the keys, so that navigation doesn't act on a list that starts to close
    // in the same frame.
    if (IsClosePushed()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        Close();
    } else if (_inputNavigation) {
        _inputNavigation->Update();
    }
}

bool CampaignMenuMain::IsClosePushed() const {
    const LegacyUIRawImageButton& button = _uiCampaignList->GetWindow().GetButton(0);
    return button.GetPushedFlag();
}

// A campaign without a target plays the sound but leaves the screen open.
void CampaignMenuMain::OnPointerUpCampaignItem(const UICampaignItemData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const CampaignData& campaign = *row.campaignData;
    if (campaign.category == CampaignCategory::None) // campaigns without a category have no target
        return;
    // Only a choice writes _result; the close button leaves it as it was.
    _result = {campaign.category, campaign.transitionArgs1, campaign.transitionArgs2};
    Close();
}

// Control is switched off first, so that no second choice is made while the window closes. Update
// has to be called until the animation ends, as it is what destroys the screen afterwards.
void CampaignMenuMain::Close() {
    _uiObserver->setEnableControl(false);
    _uiCampaignList->StartCloseAnimation();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
    _state = StateId::Release;
}

// Start creates the observer before the list, so a call in between finds no list yet.
void CampaignMenuMain::TotalizedEnableStatedChanged(bool enable) {
    if (_uiCampaignList)
        _uiCampaignList->SetEnableControl(enable);
}

// Keyboard and gamepad

void CampaignMenuMain::InitInputControlTarget() {
    using Hint = LegacyUIMenuInputButtonHintType;
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(GetCampaignCanvas().getTransform(),
                                                                               *_fieldContext->uiCreator);
    MenuButtonHints::Show(
        _uiInputButtonHintList.get(), *_fieldContext->messageResource,
        {{Hint::MenuConfirm, &FieldMessageResource::fieldMessage, CampaignNo::FIELD_CAMPAIGN_MENU_MSG_MOVE_BUTTON},
         {Hint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK}});
    _uiInputButtonHintList->StartOpenAnimation();
    // Called by hand once to place the new hints, which are otherwise placed only when the screen
    // size changes.
    CalledChangedScreenSize();
    // The handlers use the list made by CreateList, which has to run first. They are driven from
    // Update, which holds them back until the rows have arrived and the window has opened.
    _inputNavigation.emplace(
        *_fieldContext->saveData,
        MenuKeys{.move = [this](const auto& event) { _uiCampaignList->InputNavigationMove(event); },
                 .submit = [this] { _uiCampaignList->InputNavigationSubmit(); }});
}

// With touch control there are no hints to place.
void CampaignMenuMain::CalledChangedScreenSize() {
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->LocateObject();
}

} // namespace game
