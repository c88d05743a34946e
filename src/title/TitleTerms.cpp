/*
 * Decides from the saved terms version whether the player must be asked. If so, it shows a popup
 * from which the player can read the terms or the privacy policy, agree or disagree. Closing a
 * page leads back to the popup, and an agreement is saved at once. Call Start, then Update until
 * IsFinished, and only then read GetResult.
 */
#include "title/TitleTerms.h"

#include "app/GlobalData.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "data/player/ConfigData.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "title/TitleUI.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {

TitleTerms::TitleTerms(const Message& commonMessage, ConfigData& config, const GameConfigData& gameConfigData,
                       TitleUI& menuUI)
    : _commonMessage(commonMessage), _config(config), _gameConfigData(gameConfigData), _menuUI(menuUI) {}

TitleTerms::~TitleTerms() {
    if (_uiTermsAlert)
        _uiTermsAlert->setDestroyImmediately();
}

void TitleTerms::Start(std::int32_t requestTermsVersion, bool onOffMode) {
    _requestTermsVersion = requestTermsVersion;
    _onOffMode = onOffMode;
    // The result already reads Agree while the question is open, so it means nothing until the
    // state is Null.
    _menuResult = MenuResult::Agree;
    SetState(StateId::CheckTerms);
}

// Entering a state also opens its popup or page, so that happens once per change and Update only
// has to poll.
void TitleTerms::SetState(StateId state) {
    _state = state;
    if (state == StateId::TermsConfirm)
        ShowTermsAlert();
    else if (state == StateId::ShowTerms)
        _menuUI.ShowPage(_commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_TERMS), _gameConfigData.GetTermsUrl());
    else if (state == StateId::ShowPrivacyPolicy)
        _menuUI.ShowPage(_commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_PRIVACY_POLICY),
                         _gameConfigData.GetPrivacyPolicyUrl());
}

// The last branch serves both page states: once the page is closed, the popup comes back. In the
// Null state nothing is polled.
void TitleTerms::Update() {
    if (_state == StateId::CheckTerms)
        CheckTerms();
    else if (_state == StateId::TermsConfirm)
        UpdateTermsConfirm();
    else if (_state != StateId::Null && _menuUI.UpdatePage())
        SetState(StateId::TermsConfirm);
}

void TitleTerms::CheckTerms() {
    const std::int32_t agreed = _config.GetAgreeTermsVersion();
    // Version 0 means that no terms were accepted, so it asks in both modes. With 1 saved and 2
    // requested, the player is asked again normally but passes with _onOffMode. The test is for
    // inequality, so a saved version above the requested one asks as well.
    if (agreed == 0 || (!_onOffMode && agreed != _requestTermsVersion))
        SetState(StateId::TermsConfirm);
    else
        Finish(MenuResult::Agree);
}

void TitleTerms::ShowTermsAlert() {
    const auto text = [this](std::int32_t number) { return _commonMessage.GetMessage(number); };
    const auto setTitle = [&] { _uiTermsAlert->setTitle(text(CommonMsgNo::TITLE_MSG_TERMS_OF_AGREE_CONFRIM_TITLE)); };
    // The popup is kept between questions. Building it again would add a second set of buttons to
    // the UI.
    if (_uiTermsAlert) {
        _uiTermsAlert->resume();
        return setTitle(); // also restores the title's ornaments
    }
    _uiTermsAlert = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::TITLE_TERM);
    setTitle();
    _uiTermsAlert->setText(text(CommonMsgNo::TITLE_MSG_TERMS_OF_AGREE_CONFRIM_CONTENT),
                           text(CommonMsgNo::TITLE_MSG_TERMS_OF_AGREE_CONFRIM_CONTENT_2));
    _uiTermsAlert->getPopupWindowBackground().setColumnMax(1);
    _uiTermsAlert->addCommand({.caption = text(CommonMsgNo::TITLE_MSG_TERMS), .tag = ShowTerms});
    _uiTermsAlert->addCommand({.caption = text(CommonMsgNo::TITLE_MSG_PRIVACY_POLICY), .tag = ShowPrivacyPolicy});
    _uiTermsAlert->addCommand({.caption = text(CommonMsgNo::TITLE_MSG_AGREE_TERMS),
                               .color = UIGlobal::BUTTON_YES_COLOR,
                               .tag = AgreeTerms,
                               .seId = SoundConstant::SE_UI_SCREEN_OK});
    _uiTermsAlert->addCommand({.caption = text(CommonMsgNo::TITLE_MSG_DISAGREE_TERMS),
                               .color = UIGlobal::BUTTON_NO_COLOR,
                               .tag = DisagreeTerms,
                               .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    // The back key acts as the last button, which is Disagree here. A new command must be added
    // before that one, or the back key would trigger it instead.
    _uiTermsAlert->setBackKeyLastButton();
    UIGlobal::uiManager->instantiateAndAdd(_uiTermsAlert);
}

void TitleTerms::UpdateTermsConfirm() {
    const std::int32_t button = _uiTermsAlert->getResult();
    if (button == UIPopupWindow::NONE)
        return;
    // The popup is only suspended, so its buttons can still be read below and ShowTermsAlert can
    // resume it after a page.
    _uiTermsAlert->setSuspendImmediately();
    switch (_uiTermsAlert->getButton(button).buttonTag) {
        case ShowTerms:
            return SetState(StateId::ShowTerms);
        case ShowPrivacyPolicy:
            return SetState(StateId::ShowPrivacyPolicy);
        case AgreeTerms:
            // The requested version is stored and written out before the flow finishes, so the
            // next Start with the same version passes without asking.
            _config.SetAgreeTermsVersion(_requestTermsVersion);
            GlobalData::SaveConfig();
            return Finish(MenuResult::Agree);
        // This is the Disagree button. The saved version is left as it was, so the refusal is not
        // remembered and the next Start decides from the same value.
        default:
            return Finish(MenuResult::Disagree);
    }
}

void TitleTerms::Finish(MenuResult result) {
    _menuResult = result;
    _state = StateId::Null;
}

} // namespace game
