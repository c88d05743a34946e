#pragma once

#include "core/util/DateTime.h"
#include "menus/groupfinder/UIGroupFinderBanner.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>

namespace game {

class CustomText;
class GroupFinderInfoList;
struct FieldContext;

// Asks the player to confirm participation once the group is complete, and then waits for the other players. It tracks
// the state of the search, and closes when that ends. The owning popup updates it once per frame, and polls its
// buttons.
class UIContentAttendConfirmMenu final {
public:
    static constexpr float Width = 552, Height = 636;

    UIContentAttendConfirmMenu(const GroupFinderInfoList& list, const FieldContext& context);
    UIContentAttendConfirmMenu(const UIContentAttendConfirmMenu&) = delete;
    void Destroy() { _animObject.Destroy(); }

    void Update();
    bool GetPushedCancelButton() const { return _forceCancel || _uiCancelButton.GetPushedFlag(); }
    bool GetPushedAttendButton() const { return _uiAttendButton.GetPushedFlag(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void SetEnableControl(bool enabled); // disabled buttons are grey

private:
    void ShowContent();
    void ShowPlayerNum();
    void ShowRemainedTime();
    void ShowState(bool isWaiting, bool isMatchingLimit);

    const GroupFinderInfoList& _groupFinderInfoList;
    const FieldContext& _context;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _uiWindow;
    UIGroupFinderBanner _uiBanner;
    engine::Ref<CustomText> _textPlayerNum, _textRemainedTime, _textNotice, _textLimitMatchingFixParty;
    LegacyUIRawImageButton _uiCancelButton, _uiAttendButton;

    const GroupFinderData* _contentData = nullptr;
    std::int32_t _playerNum = -1, _maxPlayerNum = -1; // displayed player counts; -1 before the first update
    DateTime _fixEndTime;                             // in server time
    std::int64_t _fixEndTimeSec = -1;
    bool _forceCancel = false; // the time to respond has expired
    bool _waitingOtherFixMemberState = false, _matchingLimitSelectionFixMemberState = false;
};

} // namespace game
