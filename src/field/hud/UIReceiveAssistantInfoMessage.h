#pragma once

#include "field/hud/UIFieldInfoWindow.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMain;

// Status window for a player who has offered help in battles: either still waiting for a request, or the name of the
// player to help and the time until the warp there. When the countdown ends, it requests the warp from the field.
class UIReceiveAssistantInfoMessage final : public UIFieldInfoWindow {
public:
    UIReceiveAssistantInfoMessage(UICanvas& canvas, FieldMain& field) : UIFieldInfoWindow(canvas), _field(field) {}

    void startMatching() { _matchingComplete = false; }
    void startCountDown(std::int32_t seconds);
    void setMatchingInfo(std::string recruiterName) { _name = std::move(recruiterName); }

private:
    void ChangeText() override;

    FieldMain& _field;
    std::string _name; // the player who needs help
    bool _matchingComplete = false;
    float _countDownEnd = 0; // in game time
    bool _moveWait = false;  // whether the warp to the battle is still pending
};

} // namespace game
