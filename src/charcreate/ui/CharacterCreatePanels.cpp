/*
 * Animates views in and out by position and transparency, and looks up the title and help texts of
 * the pages. Panels, cursors, the page dot and the help lines all go through InView and OutView
 * and differ in their offsets. A view keeps one animation ID, so a new movement first stops the
 * one in progress, whose end handler may change the view; the order of the steps around Stop
 * depends on this. Input is off during a movement and on again when it ends.
 */
#include "charcreate/ui/CharacterCreatePanels.h"

#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/ui/CharacterCreateMenuUI.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/message/Message.h"
#include "engine/scene/SceneObject.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/widgets/animation/LegacyUIAlphaEffect.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {
namespace {

using Constant = CharacterCreateConstant;
using CharacterCreateNo = CharacterCreateMsgNo;

constexpr engine::Vector2 panelOffset{Constant::DefaultInOutOffset, 0};
constexpr engine::Vector2 helpOffset{Constant::TitleInOutOffsetX, 0};

// Applies to all views below the panel, so enabling also turns on views that were disabled
// individually. A caller that wants one to stay off has to disable it afterwards, as PageGender
// does. Enabling doesn't give the focus back; InView requests it separately.
void EnablePanel(LegacyUIView& panel, bool enabled) {
    for (LegacyUIView* view : panel.GetObject().GetComponentsInChildren<LegacyUIView>()) {
        view->SetUserInteractionEnabled(enabled);
        if (!enabled)
            view->LostFocus();
    }
}

// Returns the message ID of the page's title. The help messages are in the same order as the titles.
std::int32_t GetTitleNumber(CharacterCreateMode mode) {
    // Modes without a title, such as None, give -1, which GetHelpMessage relies on.
    switch (mode) {
        case CharacterCreateMode::Gender:
            return CharacterCreateNo::CREATE_MSG_TITLE_GENDER;
        case CharacterCreateMode::Preset:
            return CharacterCreateNo::CREATE_MSG_TITLE_PRESET;
        case CharacterCreateMode::ModeSelect:
            return CharacterCreateNo::CREATE_MSG_TITLE_MODE_SELECT;
        case CharacterCreateMode::Age:
            return CharacterCreateNo::CREATE_MSG_TITLE_AGE;
        case CharacterCreateMode::Shape:
            return CharacterCreateNo::CREATE_MSG_TITLE_SHAPE;
        case CharacterCreateMode::Face:
            return CharacterCreateNo::CREATE_MSG_TITLE_FACE;
        case CharacterCreateMode::Hair:
            return CharacterCreateNo::CREATE_MSG_TITLE_HAIR;
        case CharacterCreateMode::Voice:
            return CharacterCreateNo::CREATE_MSG_TITLE_VOICE;
        case CharacterCreateMode::Detail:
            return CharacterCreateNo::CREATE_MSG_TITLE_DETAIL;
        case CharacterCreateMode::Detail1:
            return CharacterCreateNo::CREATE_MSG_TITLE_DETAIL1;
        case CharacterCreateMode::Detail2:
            return CharacterCreateNo::CREATE_MSG_TITLE_DETAIL2;
        case CharacterCreateMode::NameInput:
            return CharacterCreateNo::CREATE_MSG_TITLE_NAME_INPUT;
        case CharacterCreateMode::FinalConfirm:
            return CharacterCreateNo::CREATE_MSG_TITLE_FINAL_CONFIRM;
        default:
            return -1;
    }
}

} // namespace

// Stopping a panel's last animation enables its touch input, so disable that afterwards.
void CharacterCreatePanels::InView(LegacyUIView& view, bool quick, engine::Vector2 offset) {
    const std::int32_t id = _animationList.CreateAnimationId(view);
    _animations.Stop(id);
    // Has to follow Stop: if the view was closing, the end handler of that animation deactivates
    // it.
    view.GetObject().SetActive(true);
    EnablePanel(view, false);
    // Starts fully transparent, so the view isn't seen before the first step of the animation.
    const auto effects = LegacyUIAlphaEffect::AddInChildren(view.GetObject());
    for (const auto& effect : effects)
        effect->SetAlpha(0);
    const float duration = quick ? Constant::DefaultQuickInOutDuration : Constant::DefaultInOutDuration;
    // The handlers keep a reference to the view, which therefore has to exist until the animation
    // has ended.
    _animations.Play(
        duration, quick ? duration : 0, id,
        [&view, offset, effects](float t) {
            // The view starts at its root position plus the offset and slows down as it arrives.
            // At t = 0.5 the easing gives 0.75, so a quarter of the offset is left, while the
            // alpha is 0.5. The root position is read at each step, so the movement follows a
            // change of layout.
            view.SetPosition(view.GetRootPosition() + offset * (1 - EaseHelper::QuadEaseOut(t)));
            for (const auto& effect : effects)
                effect->SetAlpha(t);
        },
        [this, &view](bool) {
            EnablePanel(view, true);
            const auto controls = view.GetObject().GetComponentsInChildren<LegacyUIControl>(false);
            // The first control gets the focus for key input, but not while the alert or the name
            // input has it.
            if (!controls.empty() && !_menuUI.alert->HasFocus() && !_menuUI.nameWindow->inputView->HasFocus())
                controls.front()->RequestFocus();
            // Undoes what OutView does to this button, whichever view has opened.
            _menuUI.exchangeButton->SetEnabled(true);
            // Called for every view that opens through InView, including cursors, the page dot and
            // help lines, and not once per page.
            if (viewShown)
                viewShown();
        });
}

void CharacterCreatePanels::OutView(LegacyUIView& view, bool quick, engine::Vector2 offset) {
    // Nothing to close. Returning here also keeps the exchange button enabled.
    if (!view.GetObject().IsActiveSelf())
        return;
    const std::int32_t id = _animationList.CreateAnimationId(view);
    // Read before Stop, whose end handler may put the view back at its root position. A panel that
    // is still opening thus leaves from where it is.
    const engine::Vector2 from = view.GetPosition();
    _animations.Stop(id);
    EnablePanel(view, false);
    // Stays disabled until the next view has finished opening.
    _menuUI.exchangeButton->SetEnabled(false);
    const auto effects = LegacyUIAlphaEffect::AddInChildren(view.GetObject());
    _animations.Play(
        quick ? Constant::DefaultQuickInOutDuration : Constant::DefaultInOutDuration, id,
        [&view, from, offset, effects](float t) {
            // Covers three quarters of the offset in the first half of the time, starting from the
            // position read above.
            view.SetPosition(from + offset * EaseHelper::QuadEaseOut(t));
            for (const auto& effect : effects)
                effect->SetAlpha(1 - t);
        },
        [&view, effects](bool) { // restores the view, for callers that show it without an animation
            view.GetObject().SetActive(false);
            view.SetPosition(view.GetRootPosition());
            EnablePanel(view, true);
            for (const auto& effect : effects)
                effect->SetAlpha(1);
        });
}

// Right panels leave towards the side they came from. Left panels use the negated offset for the
// same effect on the other side.
void CharacterCreatePanels::InRightPanel(LegacyUIView& view, bool quick) { InView(view, quick, panelOffset); }
void CharacterCreatePanels::OutRightPanel(LegacyUIView& view, bool quick) { OutView(view, quick, panelOffset); }
void CharacterCreatePanels::InLeftPanel(LegacyUIView& view) { InView(view, false, -panelOffset); }
void CharacterCreatePanels::OutLeftPanel(LegacyUIView& view) { OutView(view, false, -panelOffset); }

// InView would make a visible cursor transparent and fade it in again, so it is skipped. The empty
// offset leaves a pure fade.
void CharacterCreatePanels::InCursor(LegacyUIView& view) {
    if (!view.GetObject().IsActiveSelf())
        InView(view, false, {});
}
void CharacterCreatePanels::OutCursor(LegacyUIView& view) { OutView(view, false, {}); }
// Moves along y, unlike the panels.
void CharacterCreatePanels::InPageDot() { InView(*_menuUI.pageDot, false, {0, -Constant::DefaultInOutOffset}); }

// A negative ID means that the view has no animation, which counts as not moving.
bool CharacterCreatePanels::IsMoving(const LegacyUIView& view) const {
    const std::int32_t id = _animationList.GetAnimationId(view);
    return id >= 0 && _animations.IsPlay(id);
}

const std::string& CharacterCreatePanels::GetTitleMessage(CharacterCreateMode mode) const {
    return _message.GetMessage(GetTitleNumber(mode));
}

const std::string& CharacterCreatePanels::GetHelpMessage(CharacterCreateMode mode) const {
    const std::int32_t title = GetTitleNumber(mode);
    // Carries the distance from the first title over to the help messages: the gender title gives
    // the gender help, and a title two numbers later gives the help two numbers later. This needs
    // both groups to have the same order without gaps. A negative number is passed on unchanged.
    return _message.GetMessage(title < 0 ? title
                                         : title - CharacterCreateNo::CREATE_MSG_TITLE_GENDER +
                                               CharacterCreateNo::CREATE_MSG_HELP_GENDER);
}

void CharacterCreatePanels::SetNextTitle(CharacterCreateMode mode, CharacterCreateMode previous,
                                         CharacterCreateMode next) {
    // The order is that of the title's texts: 0 is the current page, 1 the previous one and 2 the
    // next one.
    const CharacterCreateMode modes[] = {mode, previous, next};
    for (std::size_t i = 0; i < std::size(modes); ++i)
        _menuUI.title->texts[i]->SetText(GetTitleMessage(modes[i]));
    // Comes after the loop, so that all three new texts are set when their sizes are computed.
    _menuUI.title->ResizeText();
}

void CharacterCreatePanels::SetNextHelp(const std::string& message) {
    _helpIndex = 1 - _helpIndex;
    _menuUI.helps[_helpIndex]->SetText(message);
}
// A line enters from the positive side and leaves to the negative side, so the old and the new one
// move in the same direction.
void CharacterCreatePanels::InHelp(bool quick) { InView(*_menuUI.helps[_helpIndex], quick, helpOffset); }
void CharacterCreatePanels::OutHelp(bool quick) { OutView(*_menuUI.helps[_helpIndex], quick, -helpOffset); }

} // namespace game
