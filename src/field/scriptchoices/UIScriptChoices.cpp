/*
 * Runs one prompt of a script at a time, as a popup, a number input or a list. The caller first
 * sets the texts and choices, then calls one of the show methods, which records the kind of window
 * in mode. From then on, getResultNumber and getSuspendFlag use mode to decide which window to
 * ask. A list also needs Update once a frame, since it handles the back button and cancel key,
 * while popups are read only when the result is requested.
 */
#include "field/scriptchoices/UIScriptChoices.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/scriptchoices/LegacyUIScriptChoiceList.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <utility>

namespace game {

UIScriptChoices::UIScriptChoices(const FieldMessageResource& message, const LegacyUICreator& uiCreator)
    : _message(message),
      _uiCreator(uiCreator),
      _uiCanvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU)),
      _uiObserver(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(_uiCanvas, *this))) {}

UIScriptChoices::~UIScriptChoices() {
    // The observer was given *this, so it goes before the list that TotalizedEnableStatedChanged
    // would reach.
    _uiObserver->setDestroyImmediately();
    // Either pointer may be null, depending on which prompts were shown.
    for (const auto& popup : {_uiChoicesPopup, _inputNumber})
        if (popup)
            popup->setDestroyImmediately();
    if (_uiChoicesList)
        _uiChoicesList->Destroy();
    if (uiInputButtonHintList)
        uiInputButtonHintList->Destroy();
}

// The flag is separate from the text, so even an empty text gives the rows of ShowListSelect a
// button.
void UIScriptChoices::setButtonText(std::string text) {
    _buttonText = std::move(text);
    _buttonFlag = true;
}

// Kept apart from the other choices so that it comes last whatever the order of calls. A second
// call replaces the first.
void UIScriptChoices::addCancelCommand(std::string caption, std::int32_t buttonTag) {
    _cancelChoice = std::make_unique<Choice>(Choice{std::move(caption), buttonTag});
}

// Popups

void UIScriptChoices::CreateAlertForChoices() {
    if (_uiChoicesPopup)
        _uiChoicesPopup->setDestroyImmediately();
    _uiChoicesPopup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON, _uiCanvas);
    _uiChoicesPopup->getPopupWindowBackground().setColumnMax(1);
    _uiChoicesPopup->setTitle(_titleText);
    _uiChoicesPopup->setText(_messageText);
    for (const Choice& choice : _choices)
        _uiChoicesPopup->addCommand({.caption = choice.name, .tag = choice.tag});
    if (_cancelChoice)
        _uiChoicesPopup->addCommand({.caption = _cancelChoice->name,
                                     .color = UIGlobal::BUTTON_NO_COLOR,
                                     .tag = _cancelChoice->tag,
                                     .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    // Has to follow the commands, since it refers to the last one added: the cancel choice if
    // there is one, otherwise the last normal choice.
    _uiChoicesPopup->setBackKeyLastButton();
}

void UIScriptChoices::AddAnswer(std::int32_t messageId, bool isYes, std::int32_t tag) {
    _uiChoicesPopup->addCommand({.caption = _message.commonMessage.GetMessage(messageId),
                                 .color = isYes ? UIGlobal::BUTTON_YES_COLOR : UIGlobal::BUTTON_NO_COLOR,
                                 .tag = tag,
                                 .seId = isYes ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL});
}

// A popup dropped here leaves a null pointer, which getResultNumber reports as -1.
void UIScriptChoices::OpenPopup() {
    if (_uiChoicesPopup->getCommandMax() > 0)
        UIGlobal::uiManager->instantiateAndAdd(_uiChoicesPopup);
    else
        _uiChoicesPopup.reset(); // without commands, the player couldn't close the popup
}

// The caller selects PopupOK or PopupNoYes through mode beforehand. Any other value, including one
// left from an earlier prompt, becomes PopupSelect.
void UIScriptChoices::showChoices() {
    CreateAlertForChoices();
    if (mode == SelectMode::PopupOK) {
        AddAnswer(CommonMsgNo::COMMON_MSG_ALERT_OK, true, 1);
        _uiChoicesPopup->setBackKeyLastButton();
        _uiChoicesPopup->setEnterKeyLastButton();
    } else if (mode == SelectMode::PopupNoYes) {
        // The order matters: the back key is tied to No while that is the last button, then Yes is
        // added and gets the enter key. The results are 1 for No and 2 for Yes.
        AddAnswer(CommonMsgNo::COMMON_MSG_ALERT_NO, false, 1);
        _uiChoicesPopup->setBackKeyLastButton();
        AddAnswer(CommonMsgNo::COMMON_MSG_ALERT_YES, true, 2);
        _uiChoicesPopup->setEnterKeyLastButton();
        _uiChoicesPopup->getPopupWindowBackground().setColumnMax(2);
    } else {
        mode = SelectMode::PopupSelect;
    }
    _uiChoicesPopup->getPopupWindowBackground().setShowBottomLine(mode != SelectMode::PopupSelect);
    OpenPopup();
}

void UIScriptChoices::ShowChoicesColumn2() {
    CreateAlertForChoices();
    UIPopupWindowBackground& frame = _uiChoicesPopup->getPopupWindowBackground();
    frame.setColumnMax(2);
    frame.setShowBottomLine(true);
    frame.setBottomCancel(true);
    OpenPopup();
    mode = SelectMode::PopupSelect2;
}

void UIScriptChoices::ShowNumberSelect(std::int32_t min, std::int32_t max) {
    if (_inputNumber)
        _inputNumber->setDestroyImmediately();
    _inputNumber = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowForInputNumber(
        _titleText, _messageText, _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
        _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK), _uiCanvas));
    _inputNumber->setInputedNumberLimit(min, max);
    _inputNumber->setInputedNumber(min);
    // The texts are used up by this prompt, so they are cleared once the window has been created
    // from them. The popups and lists leave them set.
    _titleText.clear();
    _messageText.clear();
    mode = SelectMode::NumberSelect;
}

// List of options

void UIScriptChoices::CreateScriptChoiceList(bool hasBackButton) {
    // The list is created once and refilled by later prompts.
    if (_uiChoicesList)
        return;
    _uiChoicesList = std::make_unique<LegacyUIScriptChoiceList>(_uiCanvas, _message, _uiCreator);
    _uiChoicesList->SetBackButtonActive(hasBackButton);
    _uiChoicesList->pointerUpNumberCallBack = [this](const UIScriptChoiceItemData& row) {
        OnPointerUpChoiceList(row.tag);
    };
}

void UIScriptChoices::OpenList(const std::string& title, std::vector<UIScriptChoiceItemData> rows) {
    // Numbered here, after filtering, because the list finds rows by position. If the second of
    // three choices was left out, the others get 0 and 1.
    for (std::size_t i = 0; i < rows.size(); ++i)
        rows[i].allIndex = static_cast<std::int32_t>(i);
    LocateChoicesList();
    _uiChoicesList->SetTitle(title);
    _uiChoicesList->SetBottomText(_messageText);
    _uiChoicesList->UpdateData(std::move(rows));
    _uiChoicesList->StartOpenAnimation();
    // Opened for the cancel key that Update checks, and closed again in Close.
    _listener.Open(&_uiCanvas.getTransform().GetObject());
    mode = SelectMode::ListSelect;
}

void UIScriptChoices::ShowListSelect() {
    using ButtonType = UIScriptChoiceItemData::ButtonType;
    CreateScriptChoiceList(_choices.empty() && !_cancelChoice); // an empty list can only be closed by a back button
    std::vector<UIScriptChoiceItemData> rows;
    for (const Choice& choice : _choices)
        rows.push_back({.title = choice.name,
                        .buttonText = _buttonText,
                        .buttonType = _buttonFlag ? ButtonType::Select : ButtonType::None,
                        .tag = choice.tag});
    // The cancel row never gets a button, so a press anywhere on it counts, even when the other
    // rows react only on their buttons.
    if (_cancelChoice)
        rows.push_back({.title = _cancelChoice->name, .tag = _cancelChoice->tag});
    OpenList(_titleText, std::move(rows));
}

void UIScriptChoices::ShowListChoicesFromMaster(std::int32_t id, std::int32_t progress, const MasterDatas& masterDatas,
                                                DateTime serverDateTime) {
    using ButtonType = UIScriptChoiceItemData::ButtonType;
    // All choices may be filtered out below, and an empty list needs the back button to be closed.
    CreateScriptChoiceList(true);
    std::string title = _titleText;
    std::vector<UIScriptChoiceItemData> rows;
    for (const ChoiceData& choice : masterDatas.masterChoiceData->GetListById(id)) {
        // A choice that requires progress 3 is hidden at 2 and offered from 3 on.
        if (!choice.IsInnerInterval(serverDateTime.ticks) || choice.requireProgress > progress)
            continue;
        // Only the first choice that passes the filter can replace the title. If its titleName is
        // empty, _titleText stays, even if a later choice has a title.
        if (rows.empty() && !choice.titleName.empty())
            title = choice.titleName;
        rows.push_back({.title = choice.name,
                        .desc = choice.description,
                        .buttonText = choice.buttonName,
                        .buttonType = choice.buttonName.empty() ? ButtonType::None : ButtonType::Select,
                        .tag = choice.tag});
    }
    OpenList(title, std::move(rows));
}

// The result is stored before closing, and it stays readable after the list has gone.
void UIScriptChoices::OnPointerUpChoiceList(std::int32_t tag) {
    _choiceResult = tag;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    Close();
}

void UIScriptChoices::Update() {
    if (!_uiChoicesList || !_uiChoicesList->IsActive())
        return;
    _uiChoicesList->Update();
    // Cancelling is ignored during the slide, otherwise it could overwrite a choice just made with
    // 0. The cancel key works even if the back button is hidden.
    if (_uiChoicesList->IsAnimation() ||
        !(_uiChoicesList->GetPushedFlagCloseButton() || KeyConfig::CancelDown(_listener)))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // Backing out gives 0, so a choice with tag 0 can't be told apart from it.
    _choiceResult = 0;
    Close();
}

void UIScriptChoices::Close() {
    _listener.Close();
    // A list that isn't open must not start to slide out.
    if (_uiChoicesList && _uiChoicesList->IsOpen())
        _uiChoicesList->StartCloseAnimation();
    if (uiInputButtonHintList)
        uiInputButtonHintList->StartCloseAnimation();
}

// Only the list counts here, so for popups this is false unless a list is still sliding.
bool UIScriptChoices::IsAnimation() const { return _uiChoicesList && _uiChoicesList->IsAnimation(); }

// Result of the prompt

std::int32_t UIScriptChoices::getResultNumber() {
    switch (mode) {
        case SelectMode::None:
            return -1;
        case SelectMode::ListSelect:
            return _choiceResult;
        case SelectMode::NumberSelect: {
            const std::int32_t answer = _inputNumber->getInputNumberResult();
            // Not answered yet, so the previous result is returned unchanged.
            if (answer == UIPopupWindow::NONE)
                return _choiceResult;
            // Confirming gives the entered number, and any other answer gives -1.
            _choiceResult = answer == UIPopupWindow::YES ? _inputNumber->getInputedNumber() : -1;
            _inputNumber->setSuspendImmediately();
            return _choiceResult;
        }
        default: {
            const std::int32_t index = _uiChoicesPopup ? _uiChoicesPopup->getResult() : UIPopupWindow::NONE;
            // Here -1 means that no button has been pressed yet, or that the popup was dropped for
            // lack of commands.
            if (index == UIPopupWindow::NONE)
                return -1;
            _choiceResult = _uiChoicesPopup->getButton(index).buttonTag;
            _uiChoicesPopup->setSuspendImmediately();
            return _choiceResult;
        }
    }
}

bool UIScriptChoices::getSuspendFlag() const {
    // A list counts as open until its slide has ended, so the prompt isn't over at the moment a
    // row is chosen.
    if (mode == SelectMode::ListSelect)
        return !_uiChoicesList || !_uiChoicesList->IsActive();
    const UIPopupWindow* popup = GetPopup();
    return !popup || popup->getSuspendFlag();
}

// Keyboard and gamepad

void UIScriptChoices::CreateInputButtonHintList() {
    if (!uiInputButtonHintList)
        uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(_uiCanvas.getTransform(), _uiCreator);
}

void UIScriptChoices::LocateChoicesList() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    // The x position mirrors the right edge to the left side and goes 16 further. With a right
    // edge of 640 and a bottom of -360, the hints are placed at (-656, -350).
    if (uiInputButtonHintList && uiInputButtonHintList->IsEnabled())
        uiInputButtonHintList->SetPosition(-coords.getRightX() - 16, coords.getBottomY() + 10);
}

// The state may change before a list has been created, hence the check. Popups aren't touched
// here.
void UIScriptChoices::TotalizedEnableStatedChanged(bool enable) {
    if (_uiChoicesList)
        _uiChoicesList->SetEnableControl(enable);
}

} // namespace game
