#pragma once

#include "field/hud/UIFieldInfoWindow.h"

#include <cstdint>

namespace game {

class Message;

// While players gather for a great monster: how many there are, and when it begins.
class UIFieldBossMatchingMessage final : public UIFieldInfoWindow {
public:
    UIFieldBossMatchingMessage(UICanvas& canvas, const Message& fieldMessage)
        : UIFieldInfoWindow(canvas), _message(fieldMessage) {}

    void startCountDown(std::int32_t seconds);
    void setNumberOfPlayers(std::int32_t current, std::int32_t minimum, std::int32_t maximum);

private:
    void ChangeText() override;

    const Message& _message;
    std::int32_t _currentNumberOfPlayers = 0, _minNumberOfPlayers = 0, _maxNumberOfPlayers = 0;
    float _countDownEnd = 0; // of the game's time
};

} // namespace game
