#pragma once

#include "ui/textinput/board/LegacyUIMessageBoard.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <string>

namespace game {

struct FieldContext;

// Shows the log of the cutscene's dialogue so far.
class LegacyUIBackLogBoard final : private IUIAnimationOpen, private IUIAnimationClose, private IUIAnimationLoop {
public:
    LegacyUIBackLogBoard(engine::RectTransform& parent, const FieldContext& context); // initially closed
    LegacyUIBackLogBoard(const LegacyUIBackLogBoard&) = delete;
    void Destroy();

    void AddMessage(const std::string& msg, const std::string& name, bool narration); // `name` may be empty
    void setNpcPcNameCallback(const std::function<std::string()>& callback) {
        _messageBoard.setNpcPcNameCallback(callback);
    }

    void Update() { _messageBoard.Update(); }
    bool IsActive() const { return _animObject.IsActive(); } // true until it has closed
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool GetPushedFlagCloseButton() const; // also true for the back key

private:
    void SetEnableControl(bool enabled);
    void UpdateOpenAnimation(float t) override;
    void EndOpenAnimation() override { SetEnableControl(true); }
    void UpdateCloseAnimation(float t) override;
    void UpdateLoopAnimation(float t) override { _messageBoard.UpdateLoopAnimation(t); }

    LegacyUIRawImage _backgroundImage; // darkens the screen
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIMessageBoard _messageBoard;
    bool _enableControl = false;
};

} // namespace game
