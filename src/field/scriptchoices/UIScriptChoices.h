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

// Asks the player something for a script: a popup with a button for each answer, a list of answers, a number, a
// question or just a message. Fill it, open it in one of these ways, and ask once a frame:
//
//     choices.setTitle("Ferry");
//     choices.addCommand("Board", 1);
//     choices.addCancelCommand("Stay", 2);
//     choices.showChoices();
//     ... // each frame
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
        PopupOK = 5,    // set this one or the next before showChoices
        PopupNoYes = 6, // answers 1 or 2
    };

    UIScriptChoices(const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~UIScriptChoices();
    UIScriptChoices(const UIScriptChoices&) = delete;

    void setTitle(std::string title) { _titleText = std::move(title); }
    void setMessage(std::string message) { _messageText = std::move(message); }
    void setButtonText(std::string text); // of a list: its rows have buttons that say this
    void addCommand(std::string caption, std::int32_t buttonTag) {
        _choices.push_back({std::move(caption), buttonTag});
    }
    void addCancelCommand(std::string caption, std::int32_t buttonTag); // replaces an earlier one

    void showChoices();
    void ShowChoicesColumn2();
    void ShowListSelect();
    // Shows the answers of a master list that are open now, to a player who has come that far.
    void ShowListChoicesFromMaster(std::int32_t id, std::int32_t progress, const MasterDatas& masterDatas,
                                   DateTime serverDateTime);
    void ShowNumberSelect(std::int32_t min, std::int32_t max);

    void Update();
    // The answer's tag, or the number; a popup closes with that. Until then a popup says -1, and the others what they
    // said last. A list that is closed without a choice answers 0, and a number that isn't confirmed -1.
    std::int32_t getResultNumber();
    bool getSuspendFlag() const; // there is nothing to be seen, or no longer
    void Close();                // the list, with its animation
    bool IsAnimation() const;

    // For keys and pads.
    void CreateInputButtonHintList();
    void LocateChoicesList();
    LegacyUIScriptChoiceList* GetList() const { return _uiChoicesList.get(); } // null until it is shown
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
    std::unique_ptr<Choice> _cancelChoice; // null for none
    std::string _titleText, _messageText, _buttonText;
    bool _buttonFlag = false;
    std::int32_t _choiceResult = 0;
    std::shared_ptr<UIPopupWindow> _uiChoicesPopup, _inputNumber;
    std::unique_ptr<LegacyUIScriptChoiceList> _uiChoicesList;
    PressListener _listener{PressListener::Kind::Back}; // while the list is open, with a back button or without
    std::shared_ptr<UIControllableObserver> _uiObserver;
};

} // namespace game
