#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllable.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Message;
class UIInputNumber;
class UIMenuButton;
class UIPopupWindow;
class UIPopupWindowBackground;
class UIWrapText;
enum class KeyActionType;
struct ChannelCreateEvent;
struct ChannelSelectEvent;
struct FieldContext;

// Selects which players share the map: in a private channel with a password, in a public channel, or in another play
// mode.
class UIFieldChannelChange final : public UIControllable {
public:
    enum class ChangeModeResult : std::int32_t { None = 0, Multi = 1, Solo = 2, Bond = 3 };

    UIFieldChannelChange(UICanvas& canvas, const FieldContext& fieldContext);

    bool IsFinished() const { return _state == StateId::Null; }
    ChangeModeResult GetChangeModeResult() const { return _changeModeResult; }
    void OnRecvCreateChannelEvent(const ChannelCreateEvent& event);
    void OnRecvChannelSelectEvent(const ChannelSelectEvent& event);

    void CalledChangedScreenSize() override { LocateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    enum class StateId { Null, SelectMode, CreateChannel, SelectChannel, Alert, WaitEvent };
    // A number entered on a keypad.
    struct NumberField {
        std::shared_ptr<UIInputNumber> input;
        std::int32_t placeholder = 0; // message ID
        std::int32_t minimum = 0;     // smaller numbers count as empty
        std::int32_t number = 0;
        bool wasOpen = false; // the keypad was open in the last frame
    };

    std::shared_ptr<UIMenuButton> AddButton(std::string_view text, engine::Color color, std::int32_t sound);
    void AddModeButton(ChangeModeResult mode, std::int32_t text);
    NumberField AddNumber(std::int32_t placeholder, std::int32_t minimum);
    void LocateObjects();

    void Enter(StateId state); // shows the widgets of this state
    void Finish() { _state = StateId::Null; }
    void UpdateSelectMode();
    void UpdateInput();
    void OpenKeypad(NumberField& field, std::int32_t text);
    bool TrackKeypad(NumberField& field); // true while the keypad is open
    void SendInput();
    void WaitForServer();
    void ShowAlert(std::int32_t title, std::int32_t text, StateId next);
    bool IsChosen(const UIMenuButton& button, KeyActionType key, std::int32_t sound) const;

    const FieldContext& _fieldContext;
    const Message& _message;
    StateId _state = StateId::Null, _nextState = StateId::Null; // _nextState: entered when an alert closes
    std::shared_ptr<UIPopupWindowBackground> _background;
    std::shared_ptr<UIWrapText> _text;
    NumberField _channel, _password;
    std::shared_ptr<UIMenuButton> _createButton, _selectButton, _closeButton, _cancelButton, _enterButton;
    std::vector<std::shared_ptr<UIMenuButton>> _modeButtons;
    std::shared_ptr<UIPopupWindow> _alert;
    ChangeModeResult _changeModeResult = ChangeModeResult::None;
    PressListener _listener{PressListener::Kind::Back};
};

} // namespace game
