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

// Asks the player, once the group is there, whether to go along; then it waits for the others. It follows the search by
// itself, and closes when that is over. The popup that has it updates it once a frame, and asks for its buttons.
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
    void SetEnableControl(bool enabled); // its buttons are grey while it is disabled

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
    std::int32_t _playerNum = -1, _maxPlayerNum = -1; // as they are shown
    DateTime _fixEndTime;                             // by the server's clock
    std::int64_t _fixEndTimeSec = -1;
    bool _forceCancel = false; // the time to answer is over
    bool _waitingOtherFixMemberState = false, _matchingLimitSelectionFixMemberState = false;
};

} // namespace game
