#pragma once

#include "field/hud/UIFieldInfoWindow.h"

#include <cstdint>

namespace game {

class Message;

// Shows the number of players and the time until the start during matchmaking for a boss battle.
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
    float _countDownEnd = 0; // in game time
};

} // namespace game
