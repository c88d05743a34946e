#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllableObserver.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class FieldMessageResource;
class LegacyUICreator;
class LegacyUIMenuInputButtonHintList;
class LegacyUIScriptChoiceList;
class MasterDatas;
class UIPopupWindow;
struct DateTime;
struct UIScriptChoiceItemData;

// Prompts of scripts: a popup with a button for each option, a list of options, a number, a yes/no question, or a
// message. Fill it, open it, and poll it once a frame:
//
//     choices.setTitle("Ferry");
//     choices.addCommand("Board", 1);
//     choices.addCancelCommand("Stay", 2);
//     choices.showChoices();
//     ... // once a frame
//     choices.Update();
//     if (!choices.getSuspendFlag())
//         result = choices.getResultNumber();
class UIScriptChoices final : public UIControllableObserverListner {
public:
    enum class SelectMode : std::int32_t {
        None = 0,
        PopupSelect = 1,
        PopupSelect2 = 2, // in two columns
        ListSelect = 3,
        NumberSelect = 4,
        PopupOK = 5,    // assign this or PopupNoYes to `mode` before showChoices, which otherwise uses PopupSelect
        PopupNoYes = 6, // returns 1 for no, 2 for yes
    };

    UIScriptChoices(const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~UIScriptChoices();
    UIScriptChoices(const UIScriptChoices&) = delete;

    void setTitle(std::string title) { _titleText = std::move(title); }
    void setMessage(std::string message) { _messageText = std::move(message); }
    void setButtonText(std::string text); // for lists: adds a button with this text to each row
    void addCommand(std::string caption, std::int32_t buttonTag) {
        _choices.push_back({std::move(caption), buttonTag});
    }
    void addCancelCommand(std::string caption, std::int32_t buttonTag); // replaces an earlier cancel command

    void showChoices();
    void ShowChoicesColumn2();
    void ShowListSelect();
    // Shows the currently available options of a master list, for a player with the given progress.
    void ShowListChoicesFromMaster(std::int32_t id, std::int32_t progress, const MasterDatas& masterDatas,
                                   DateTime serverDateTime);
    void ShowNumberSelect(std::int32_t min, std::int32_t max);

    void Update();
    // Returns the tag of the chosen option, or the entered number. Returns 0 if the player has closed a list without a
    // choice, and -1 if the player has cancelled the number input. Before the player responds, lists and number inputs
    // return their previous result, and other popups -1. A popup with a response is closed by this call.
    std::int32_t getResultNumber();
    bool getSuspendFlag() const; // no window is visible
    void Close();                // closes the list with its animation
    bool IsAnimation() const;

    // For keyboard and gamepad.
    void CreateInputButtonHintList();
    void LocateChoicesList();
    LegacyUIScriptChoiceList* GetList() const { return _uiChoicesList.get(); } // null until shown
    UIPopupWindow* GetPopup() const {
        return (mode == SelectMode::NumberSelect ? _inputNumber : _uiChoicesPopup).get();
    }

    void CalledChangedScreenSize() override { LocateChoicesList(); }
    void TotalizedEnableStatedChanged(bool enable) override;

    SelectMode mode = SelectMode::None;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> uiInputButtonHintList;

private:
    struct Choice {
        std::string name;
        std::int32_t tag = 0;
    };

    void CreateAlertForChoices();
    void OpenPopup();
    void AddAnswer(std::int32_t messageId, bool isYes, std::int32_t tag);
    void CreateScriptChoiceList(bool hasBackButton);
    void OpenList(const std::string& title, std::vector<UIScriptChoiceItemData> rows);
    void OnPointerUpChoiceList(std::int32_t tag);

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    UICanvas& _uiCanvas;
    std::vector<Choice> _choices;
    std::unique_ptr<Choice> _cancelChoice; // null if the choices can't be cancelled
    std::string _titleText, _messageText, _buttonText;
    bool _buttonFlag = false;
    std::int32_t _choiceResult = 0;
    std::shared_ptr<UIPopupWindow> _uiChoicesPopup, _inputNumber;
    std::unique_ptr<LegacyUIScriptChoiceList> _uiChoicesList;
    PressListener _listener{PressListener::Kind::Back}; // active while the list is open, even without a back button
    std::shared_ptr<UIControllableObserver> _uiObserver;
};

} // namespace game
