#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class GroupFinderInfoList;
class Message;
class UICanvas;

// Stops more players from joining the player's current group content, where that is allowed.
class UIGroupFinderJoinStopButton {
public:
    UIGroupFinderJoinStopButton(UICanvas& canvas, const LegacyUICreator& uiCreator, const GroupFinderInfoList& list,
                                const Message& fieldMessage);
    void Destroy() { _uiJoinStopButton.Destroy(); }

    void SetActive(bool active); // stays hidden outside of group content that can be closed to new players
    bool IsActive() const { return _uiJoinStopButton.IsActive(); }
    bool GetPushedFlag() const { return IsActive() && _uiJoinStopButton.GetPushedFlag(); }
    void SetPosition(float x, float y) { _uiJoinStopButton.SetPosition(x, y); }

private:
    const GroupFinderInfoList& _groupFinderInfoList;
    LegacyUIRawImageButton _uiJoinStopButton;
};

} // namespace game
