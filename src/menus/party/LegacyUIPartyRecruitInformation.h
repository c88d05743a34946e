#pragma once

#include "core/util/DateTime.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>

namespace game {

class Message;
class UICanvas;
struct PartyRecruitInfo;

// The panel that edits the recruitment post of the player's own party. Its buttons can look disabled but always report
// a push; the owner decides which actions are allowed.
class LegacyUIPartyRecruitInformation final {
public:
    enum Button { MessageEdit, NeedCountEdit, RecruitChange, RecruitEnd }; // RecruitChange also starts the recruitment

    // `message`: the party menu's messages. With keyboard and gamepad, a button list occupies the left side, so the
    // panel moves to the right.
    LegacyUIPartyRecruitInformation(UICanvas& uiCanvas, const Message& message, const LegacyUICreator& uiCreator,
                                    bool isTouch);
    void Destroy() { _animObj.Destroy(); }

    void SetData(const PartyRecruitInfo& info, const DateTime& now);
    void Update(const DateTime& now); // call once per frame
    bool GetPushedFlag(Button button) const { return _uiWindow.GetButton(button).GetPushedFlag(); }

    void LocateObjects(float bottom);
    void SetEnableControl(bool enabled) { _uiWindow.SetEnableControl(enabled); }
    bool IsOpen() const { return _animObj.IsOpen(); }
    bool IsAnimation() const { return _animObj.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();

private:
    void CreateButtons();

    const Message& _message;
    const bool _isRightLayout;
    LegacyUIAnimationObjectNew _animObj;
    LegacyUIMenuWindow _uiWindow;
    engine::Ref<CustomText> _textMessage, _textNeedCount, _textRemainedTime;
    DateTime _recruitEndTime;
    std::int32_t _remainedEndTimeMinutes = -1; // the displayed time
};

} // namespace game
