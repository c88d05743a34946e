#pragma once

#include "field/hud/UIFieldInfoWindow.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMain;

// For a player who has offered help in battles: that nobody needs it yet, or whose battle it is and when the way there
// begins. Then it has the field leave the map.
class UIReceiveAssistantInfoMessage final : public UIFieldInfoWindow {
public:
    UIReceiveAssistantInfoMessage(UICanvas& canvas, FieldMain& field) : UIFieldInfoWindow(canvas), _field(field) {}

    void startMatching() { _matchingComplete = false; }
    void startCountDown(std::int32_t seconds);
    void setMatchingInfo(std::string recruiterName) { _name = std::move(recruiterName); }

private:
    void ChangeText() override;

    FieldMain& _field;
    std::string _name; // who needs the player
    bool _matchingComplete = false;
    float _countDownEnd = 0; // of the game's time
    bool _moveWait = false;  // the way to the battle hasn't begun
};

} // namespace game
