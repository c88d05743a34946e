/*
 * Runs the parts of a cutscene where the script has to wait: dialogue, narration, choices, quest
 * titles and web pages. The method that shows such a part also sets _state to the matching wait
 * state, and UpdateMessage and UpdateChoice set it back to Run once the player has answered. If
 * the window or its data is missing, the method returns with _state unchanged and the script goes
 * on. CreateMessageWindow has to run before any message, and SetNameplate before the message it
 * belongs to, because the log stores the name set last.
 */
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "cutscene/CutscenePlayer.h"
#include "cutscene/LegacyUIBackLogBoard.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "net/web/UrlConnectionFactory.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/message/UITalkWindow.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/window/LegacyUIMessageWindow.h"

#include <utility>

// Dialogue and choices.

namespace game {

// Windows

void CutscenePlayer::CreateMessageWindow() {
    // Without this, CreateNarrationWindow would find the old narration window and ignore the new
    // request.
    DestroyMessageWindow();
    // The narration window exists only after this request has delivered its template. Until then
    // PlayNarrationMessage does nothing.
    _resources.Request("ui/010message_window",
                       [this](const std::shared_ptr<engine::Asset>& asset, Result) { CreateNarrationWindow(asset); });
    _messageWindow = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UITalkWindow>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_3D_FADE), UITalkWindow::WINDOW_TYPE::EVENT));
    // The window starts suspended and is brought up by ShowMessageWindow.
    _messageWindow->setSuspendImmediately();
    _messageWindow->setNpcPcNameCallback([this] { return GetRandomNpcPcName(); });
}

void CutscenePlayer::CreateNarrationWindow(const std::shared_ptr<engine::Asset>& asset) {
    const auto* original = dynamic_cast<const engine::Template*>(asset.get());
    // A failed load or an asset of another type leaves the cutscene without a narration window.
    // The second test keeps a repeated delivery from creating a second one.
    if (!original || _narrationMessageWindow)
        return;
    engine::RectTransform& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_3D_FADE).getTransform();
    auto& window = engine::SceneObject::Instantiate(*original, &canvas).AddComponent<LegacyUIMessageWindow>();
    // Has to be set before the ShowNarration call at the end, which reaches the window through
    // this field.
    _narrationMessageWindow = window;
    window.SetAnchor(RectTransformAnchor::Center);
    window.SetPosition({0, 60});
    window.SetDepth(-50);
    window.SetSize({800, 160});
    window.AddBoxCollider();
    window.SetCharacterSize(29);
    window.SetMargin(1, 20);
    window.SetOutlineEnabled(true);
    window.SetTagEnabled(true);
    window.SetRubyEnabled(true);
    window.SetOneTextTime(0);
    Resize();
    ShowNarration(false);
}

void CutscenePlayer::DestroyMessageWindow() {
    if (_narrationMessageWindow)
        _narrationMessageWindow->GetObject().DestroyImmediate();
    // The field is emptied first, so the null checks in the other methods treat the window as
    // gone.
    if (const auto window = std::exchange(_messageWindow, nullptr))
        window->setDestroyImmediately();
}

void CutscenePlayer::ShowMessageWindow() {
    if (_messageWindow)
        _messageWindow->resume();
}

void CutscenePlayer::HideMessageWindow() {
    if (_messageWindow)
        _messageWindow->setSuspend();
    // Otherwise the next message without a nameplate would be logged under the previous speaker's
    // name.
    _lastNamePlate.clear();
}

void CutscenePlayer::ShowNarration(bool show) {
    if (_narrationMessageWindow)
        _narrationMessageWindow->GetObject().SetActive(show);
}

// Messages

void CutscenePlayer::PlayMessage(std::int32_t messageId) {
    // Returning before _state changes keeps the script from waiting for a message that is not on
    // the screen.
    if (!_messageWindow)
        return;
    _messageWindow->setContentText(GetMessage(messageId));
    LogMessage(messageId, false);
    _state = StateId::WaitMessage;
}

void CutscenePlayer::PlayNarrationMessage(std::int32_t messageId) {
    if (!_narrationMessageWindow || GetMessage(messageId).empty()) // an empty message would never appear or finish
        return;
    _narrationMessageWindow->SetMessage(GetMessage(messageId));
    LogMessage(messageId, true);
    _state = StateId::WaitNarrationMessage;
}

void CutscenePlayer::LogMessage(std::int32_t messageId, bool narration) {
    // Logging also restarts the countdown of auto mode, with or without a log board, so each
    // message gets the full minimum time whatever was left from the one before.
    _autoWaitTime = minAutoMessageWaitTime;
    if (_backLogBoard)
        _backLogBoard->AddMessage(GetMessage(messageId), _lastNamePlate, narration);
}

// Continues the script when the player confirms the message. In auto mode, also continues shortly after the whole
// message is shown and the voice has finished.
void CutscenePlayer::UpdateMessage(float deltaTime, bool isDecided, bool isShown) {
    // While the log is open, a tap does not continue the script and the countdown stands still.
    if (_backLogBoard->IsActive())
        return;
    // A confirmation continues at once, even while a voice is playing. In the other branch the
    // order of the tests matters: the countdown comes last, so it falls only in auto mode, with
    // the whole text shown and no voice playing. With 0.5 s left and frames of 0.2 s, it goes to
    // 0.3, 0.1 and -0.1, and the third frame continues.
    if (isDecided)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    else if (!_autoMode || !isShown || IsPlayVoice() || (_autoWaitTime -= deltaTime) > 0)
        return;
    // Cuts off a voice that is still playing after an early confirmation, before the script's next
    // command runs.
    StopVoices();
    _state = StateId::Run;
}

void CutscenePlayer::CharaPlaySwitchMessage(std::int32_t charaId, std::int32_t maleMessageId,
                                            std::int32_t femaleMessageId) {
    const CutsceneChara* chara = GetChara(charaId);
    // The male message is also used when the character is not registered or no longer alive, so
    // the dialogue is not skipped.
    PlayMessage(!chara || chara->GetGender() == GenderType::Male ? maleMessageId : femaleMessageId);
}

void CutscenePlayer::PlayerPlaySwitchMessage(std::int32_t maleMessageId, std::int32_t femaleMessageId) {
    const bool isMale = GetContext().saveData->GetPlayer().humanAvatar.gender == GenderType::Male;
    PlayMessage(isMale ? maleMessageId : femaleMessageId);
}

void CutscenePlayer::PartnerPlaySwitchMessage(std::int32_t maleMessageId, std::int32_t femaleMessageId) {
    const bool isMale = GetContext().saveData->GetPartner().humanAvatar.gender == GenderType::Male;
    PlayMessage(isMale ? maleMessageId : femaleMessageId);
}

void CutscenePlayer::PlayerAndPartnerPlaySwitchMessage(std::int32_t maleMaleMessageId, std::int32_t maleFemaleMessageId,
                                                       std::int32_t femaleMaleMessageId,
                                                       std::int32_t femaleFemaleMessageId) {
    // The player's gender picks the pair and the partner's gender picks the message within it. A
    // female player with a male partner gets femaleMaleMessageId.
    if (GetContext().saveData->GetPlayer().humanAvatar.gender == GenderType::Male)
        PartnerPlaySwitchMessage(maleMaleMessageId, maleFemaleMessageId);
    else
        PartnerPlaySwitchMessage(femaleMaleMessageId, femaleFemaleMessageId);
}

// Speaker's name

void CutscenePlayer::SetNameplate(const std::string& msg) {
    if (_messageWindow)
        _messageWindow->setNameText(msg);
    // Stored even without a window, because LogMessage reads the speaker's name from here.
    _lastNamePlate = msg;
}
void CutscenePlayer::SetNameplate(std::int32_t nameId) {
    SetNameplate(GetContext().messageResource->displayNameMessage.GetMessage(nameId));
}
void CutscenePlayer::SetPartnerNameplate() { SetNameplate(GetContext().saveData->GetPartner().name); }
void CutscenePlayer::CharaSetNameplate(std::int32_t charaId) {
    if (const CutsceneChara* chara = GetChara(charaId))
        SetNameplate(chara->GetTarget()->GetDisplayName());
}

std::string CutscenePlayer::GetRandomNpcPcName() const {
    const FieldContext& context = GetContext();
    // The name stays empty if the setting is off or the list has none to offer. The text for an
    // unknown name then takes its place.
    std::string name =
        context.saveData->configData.IsNpcPcEnabled() ? context.npcPcList.GetRandomNpcPcName() : std::string();
    return name.empty() ? context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_UNKNOWN_NAME) : name;
}

// Choices

void CutscenePlayer::AddChoice(std::int32_t messageId) {
    // The first choice creates the popup, which stays off the screen until ShowChoices. The single
    // column puts the choices below one another.
    if (!_alert) {
        _alert = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
        _alert->setEnableAlertBack(true);
        _alert->getPopupWindowBackground().setColumnMax(1);
    }
    // Choices beyond BUTTON_MAX are dropped without notice.
    if (_alert->getCommandMax() < UIPopupWindowBackground::BUTTON_MAX)
        _alert->addCommand({.caption = GetMessage(messageId)});
}

void CutscenePlayer::ShowChoices() {
    // Without a preceding AddChoice there is nothing to pick, so the script goes on without
    // waiting.
    if (!_alert)
        return;
    CloseSkipAlert();
    UIGlobal::uiManager->instantiateAndAdd(_alert);
    _state = StateId::WaitChoice;
}

void CutscenePlayer::UpdateChoice() {
    // ShowChoices enters WaitChoice only with a popup, so _alert is set while the choice is
    // pending.
    const std::int32_t result = _alert->getResult();
    if (result == UIPopupWindow::NONE)
        return;
    // The script learns the choice through its arguments: result 2 arrives as the single number
    // 2.0.
    _scriptArgs = {static_cast<double>(result)};
    // Emptying _alert makes the next AddChoice start a new popup instead of extending the answered
    // one.
    std::exchange(_alert, nullptr)->setDestroyImmediately();
    _state = StateId::Run;
}

void CutscenePlayer::ShowQuestTitle(std::int32_t questId, UIFieldQuestTitleType questTitleType) {
    const QuestData* quest = GetContext().masterDatas->masterQuestData->GetById(questId);
    // An unknown quest shows no title and does not make the script wait.
    if (!quest)
        return;
    _questTitle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
    _questTitle->SetQuestCategoryAndScenarioType(quest->questCategory);
    _questTitle->SetTitleName(quest->questTitleName);
    _questTitle->SetQuestTitleType(questTitleType);
    _state = StateId::WaitQuestTitle;
}

// Web pages

void CutscenePlayer::OpenWebView() {
    CloseSkipAlert();
    DestroyWebView();
    _webView = std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW));
    _webView->setVisible(true);
    UIGlobal::uiManager->instantiateAndAdd(_webView);
    // Has to come after DestroyWebView above, which switches the check on again when it closes an
    // earlier page.
    _field.fieldContext.networkErrorCheckDisabled = true;
    _state = StateId::WaitWebView;
}

void CutscenePlayer::DestroyWebView() {
    const auto webView = std::exchange(_webView, nullptr);
    // Without an open page the network error check is left as it is.
    if (!webView)
        return;
    webView->setDestroyImmediately();
    _field.fieldContext.networkErrorCheckDisabled = false;
}

void CutscenePlayer::ShowWebView(const std::string& url) {
    if (UIWebView::isOnOtherSite(url)) // only the player's own taps may open the browser
        return;
    OpenWebView();
    // OpenWebView has just created _webView, so the address can only be loaded after it.
    _webView->loadURL(url);
}

void CutscenePlayer::ShowLocalizeWebView(const std::string& name, std::int32_t httpMethod) {
    constexpr std::int32_t post = 1;
    const GameConfigData& config = *GetContext().gameConfigData;
    const std::string page = GameConfigData::SetWebShopUrlRequireQuery(name);
    // With method 1 the page name travels in the post data, together with the authentication, to
    // the login address. With any other value the page is appended to the shop address and opened
    // normally.
    if (httpMethod != post)
        return ShowWebView(config.GetWebShopURL() + page);
    OpenWebView();
    _webView->postURL(config.GetWebShopLoginURL(),
                      UrlConnectionFactory::CreatePostData(page, *_field.fieldContext.authenticate));
}

} // namespace game
