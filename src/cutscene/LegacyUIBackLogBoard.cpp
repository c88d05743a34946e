/*
 * Displays past messages in a window that pops open over a darkened background. Opening and
 * closing run through _animObject, which calls back into this class with the progress of the
 * animation, from which the scale and the darkness are set. The controls are enabled only from the
 * end of the opening animation to the start of the closing one.
 */
#include "cutscene/LegacyUIBackLogBoard.h"

#include "core/math/EaseHelper.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"

namespace game {
namespace {

constexpr std::int32_t kCloseCaption = 5605, kTitle = 5606; // message IDs in the field's table
constexpr std::int32_t kLines = 500;
constexpr float kDarkness = 0.5f;

} // namespace

// Members are initialized in the order of their declaration. The window and the message board are
// built with the transform of _animObject, so it has to stay declared before them.
LegacyUIBackLogBoard::LegacyUIBackLogBoard(engine::RectTransform& parent, const FieldContext& context)
    : _backgroundImage(LegacyUIRawImage::ImageType::Normal, *context.uiCreator),
      _animObject(parent, "BackLog"),
      _window(_animObject.GetTransform(), *context.uiCreator),
      _messageBoard(_animObject.GetTransform(), {.visibleName = true, .itemMax = kLines, .useLegacyUIText = true},
                    {*context.messageResource, *context.masterDatas, *context.saveData, *context.userData,
                     *context.gameConfigData, *context.uiCreator}) {
    using Anchor = RectTransformAnchor;
    _backgroundImage.SetParent(parent);
    _backgroundImage.GetRectTransform().SetSiblingIndex(_animObject.GetTransform().GetSiblingIndex());
    _backgroundImage.SetAnchor(Anchor::StretchWidth | Anchor::StretchHeight);
    _backgroundImage.SetSize(0, 0);
    _backgroundImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    // The background is a child of `parent`, not of _animObject, so deactivating that doesn't hide
    // it. Alpha 0 keeps it invisible while the log is closed.
    _backgroundImage.SetAlphaColor(0);

    const Message& messages = context.messageResource->fieldMessage;
    _window.SetTitle(messages.GetMessage(kTitle));
    _window.SetSize(616, 636);
    _window.CreateButtons(1);
    _window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel, messages.GetMessage(kCloseCaption));
    _window.SetButtonSize(0, 152);
    _window.SetButtonPosition(0, -190);

    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    _animObject.SetAnchor(Anchor::Center);
    _animObject.SetOpenObject(this);
    _animObject.SetCloseObject(this);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
    _messageBoard.CalculateList();
}

void LegacyUIBackLogBoard::Destroy() {
    _messageBoard.Destroy();
    _backgroundImage.Destroy();
    _animObject.Destroy();
}

void LegacyUIBackLogBoard::AddMessage(const std::string& msg, const std::string& name, bool narration) {
    using Sender = UIMessageBoardItemData::SenderType;
    // Only a message that has no name and isn't narration counts as the player's own.
    _messageBoard.AddMessage(
        {.message = msg, .title = name, .senderType = !name.empty() || narration ? Sender::Other : Sender::My});
    _messageBoard.CalculateList();
}

bool LegacyUIBackLogBoard::GetPushedFlagCloseButton() const {
    return IsActive() && _enableControl && _window.GetButton(0).GetPushedFlag();
}

void LegacyUIBackLogBoard::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    _messageBoard.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

void LegacyUIBackLogBoard::StartOpenAnimation() {
    _animObject.SetActive(true);
    // Starts from nothing, so the window doesn't appear at full size before the first animation
    // step.
    _animObject.SetScale(0, 0);
    _animObject.StartOpenAnimation();
}

void LegacyUIBackLogBoard::StartCloseAnimation() {
    _animObject.SetScale(1, 1);
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIBackLogBoard::UpdateOpenAnimation(float t) {
    // BackEaseOut exceeds 1 before it settles, so the window briefly overshoots its size. The
    // darkness uses `t` itself and stays within kDarkness: at t = 0.5 it is 0.25.
    const float scale = EaseHelper::BackEaseOut(t);
    _animObject.SetScale(scale, scale);
    _backgroundImage.SetAlphaColor(kDarkness * t);
}

void LegacyUIBackLogBoard::UpdateCloseAnimation(float t) {
    // At t = 0.5 the scale is 1 - 0.25 = 0.75, while the alpha has already halved to 0.25.
    const float scale = 1 - EaseHelper::QuadEaseIn(t);
    _animObject.SetScale(scale, scale);
    _backgroundImage.SetAlphaColor(kDarkness * (1 - t));
}

} // namespace game
