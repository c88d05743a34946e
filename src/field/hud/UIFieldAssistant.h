#pragma once

#include <cstdint>
#include <memory>

namespace game {

class FieldMessageResource;
class UIPopupWindow;

// Shows the popups about help in battles, one at a time.
class UIFieldAssistant {
public:
    explicit UIFieldAssistant(const FieldMessageResource& message) : _message(message) {}
    ~UIFieldAssistant();

    void ShowRecruitmentPopup();     // asks whether to call for help
    void ShowRequestMatchingPopup(); // tells the player that another player needs help
    void ShowTargetBattleFinishedPopup(bool isMove);
    void SuspendPopup();
    bool IsOpen() const { return _popup != nullptr; }
    std::int32_t GetResult() const; // a result of UIPopupWindow; also NONE if no popup is open

private:
    void ShowPopupWithOK(std::int32_t title, std::int32_t text);

    const FieldMessageResource& _message;
    std::shared_ptr<UIPopupWindow> _popup; // null when no popup is open
};

} // namespace game
