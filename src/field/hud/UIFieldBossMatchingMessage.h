#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class Message;
class UIMessageWindow;

// While players gather for a great monster: how many there are, and when it begins.
class UIFieldBossMatchingMessage final : public UIBase {
public:
    UIFieldBossMatchingMessage(UICanvas& canvas, const Message& fieldMessage);

    void startCountDown(std::int32_t seconds);
    void setNumberOfPlayers(std::int32_t current, std::int32_t minimum, std::int32_t maximum);
    void CalledChangedScreenSize() override { LocateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override { ChangeText(); }

private:
    void LocateObjects();
    void ChangeText();

    const Message& _message;
    std::shared_ptr<UIMessageWindow> _uiMessageWindow;
    std::int32_t _currentNumberOfPlayers = 0, _minNumberOfPlayers = 0, _maxNumberOfPlayers = 0;
    float _countDownEnd = 0; // of the game's time
};

} // namespace game
