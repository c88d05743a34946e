/*
 * Computes the sizes and positions of the widgets from the canvas size, its insets and the
 * orientation. Positions depend on the widgets' sizes, so a size that changes here is set before
 * it is used. Nothing is carried over from an earlier call, so Resize can run again after each
 * rotation. It must not run before Load, since it dereferences the canvas and the widgets.
 */
#include "charcreate/ui/CharacterCreateMenuUI.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {
namespace {

// Sets the position to which a panel opens, and from which it closes.
void PlaceWidget(LegacyUIView& view, engine::Vector2 position) {
    view.SetPosition(position);
    view.SetRootPosition(position);
}

} // namespace

// All positions are those of a widget's centre, relative to the corner or side of its anchor. In portrait mode, the
// title bar is one row higher, so the widgets above it are moved up by a row.
void CharacterCreateMenuUI::Resize(const LegacyUICanvasAutorotation& sender) {
    const engine::Vector2 screen = sender.GetCanvasSize();
    const UICoordinateSystem& coords = _uiCanvas->getCoords();
    // The four values are used as distances inwards from the edges: left and bottom are added,
    // right and top are subtracted.
    const float left = coords.getLeftX(), right = coords.getRightX(), top = coords.getTopY(),
                bottom = coords.getBottomY();
    const bool isLandscape = Hardware::IsLandscape();
    // Equal to the height of the title bar below. It is added to heights above the bottom edge,
    // and not to widgets anchored at the top.
    const float row = isLandscape ? 0 : 72;

    // Gestures are accepted on the full canvas, so both areas must follow its size.
    for (const auto* area : {&touchArea, &modelDragArea})
        (*area)->SetBoxColliderSize(screen);

    // `margin` is the gap to the right edge and `above` the gap below the widget. A view of 400 by
    // 300 with margin 32, above 224 and no insets gets its centre at (-232, 374), or at (-232,
    // 446) in portrait mode.
    const auto placeRight = [&](LegacyUIView& view, float margin, float above) {
        const engine::Vector2 size = view.GetSize();
        PlaceWidget(view, {-right - size.x / 2 - margin, bottom + size.y / 2 + above + row});
    };
    // The windows have different classes, so they are cast to their common base to fit into one
    // list.
    for (LegacyUIView* window :
         {static_cast<LegacyUIView*>(presetWindow.Get()), static_cast<LegacyUIView*>(muscleMassWindow.Get()),
          static_cast<LegacyUIView*>(simpleBreastSizeWindow.Get()),
          static_cast<LegacyUIView*>(simpleMuscleMassWindow.Get())})
        placeRight(*window, 8, 220);
    placeRight(*ageWindow, 32, 264);
    placeRight(*simpleAgeWindow, 8, 0);
    placeRight(*voiceSelectWindow, 8, 0);
    // Fixes the upper edge at 560 instead of the lower one. With a height of 200, `above` is 360,
    // and the window reaches from 360 to 560.
    placeRight(*breastSizeWindow, 32, 560 - breastSizeWindow->GetSize().y);
    for (const auto& window : faceWindows)
        placeRight(*window, 32, 224);
    for (const HairPickers& windows : hairWindows)
        for (const auto& window : windows)
            placeRight(*window, 32, 224);
    for (const auto& window : simpleColorWindows)
        placeRight(*window, 32, 224);
    placeRight(*eyePositionWindow, 32, 208);
    placeRight(*shapeWindow, 32, 208);
    for (const auto& window : colorWindows)
        placeRight(*window, 32, 176);
    for (const auto& window : hairAdjustWindows)
        placeRight(*window, 32, 176);
    for (const auto* window :
         {&noseAdjustWindow, &noseShapeWindow, &mouthAdjustWindow, &eyebrowShapeWindow, &eyeSizeWindow})
        placeRight(**window, 32, 176);

    for (const auto& window : detailWindows) {
        const engine::Vector2 size = window->GetSize();
        // The upper edge is fixed here too: with a height of 320, the centre is at 568 - 160 = 408
        // in landscape mode, and 72 higher in portrait mode.
        PlaceWidget(*window, {left + (isLandscape ? 32 : 8) + size.x / 2, 568 - size.y / 2 + row});
    }
    const engine::Vector2 nameSize = nameWindow->GetSize();
    // The anchor changes with the orientation, and with it the meaning of x: measured from the
    // right edge in landscape mode, from the middle in portrait mode. Both must be changed
    // together.
    nameWindow->SetAnchor(isLandscape ? RectTransformAnchor::Right | RectTransformAnchor::Bottom
                                      : RectTransformAnchor::Bottom);
    PlaceWidget(*nameWindow,
                {isLandscape ? -20 - right - nameSize.x / 2 : -right, bottom + nameSize.y / 2 + 144 + row});

    for (const auto* window : {&genderWindow, &modeSelectWindow}) {
        (*window)->SetSize(screen);
        PlaceWidget(**window, {0, 0});
        // The centre is 180 from the edge. With a button width of 216, 72 remain free beside it.
        PlaceWidget((*window)->LButton(), {left + 180, bottom + 396});
        PlaceWidget((*window)->RButton(), {-180 - right, bottom + 396});
    }

    pageControl->SetSize({screen.x, 120});
    // Half of the height of 120, so the bar stands on the lower inset.
    PlaceWidget(*pageControl, {0, bottom + 60});
    PlaceWidget(pageControl->LButton(), {left + 48, 36});
    PlaceWidget(pageControl->RButton(), {-48 - right, 36});
    // 112 is half the width of the OK button, so its right side meets the inset.
    PlaceWidget(*finalConfirmWindow, {-112 - right, bottom + 48});
    PlaceWidget(*pageDot, {0, bottom + pageDot->GetSize().y / 2 + 112 + row});
    title->SetSize({screen.x, 72});
    title->SetPosition({0, 36});
    // The bar itself lies at the very bottom and spans the full width. The insets are passed on,
    // so that its contents can keep clear of them.
    title->SetOffset(left, right, bottom);
    title->Resize(isLandscape);
    // 160 in landscape and 232 in portrait mode. Half of it is the height of the centre, so the
    // band begins at the bottom inset.
    const float helpHeight = 160 + row;
    helpBg->GetRectTransform().SetSizeDelta({screen.x, helpHeight});
    helpBg->GetRectTransform().SetAnchoredPosition({0, bottom + helpHeight / 2});
    for (const auto& help : helps) {
        PlaceWidget(*help, {left + 112 + help->GetWidth() / 2, bottom + help->GetSize().y / 2 + 72 + row});
        help->SetMargin(0, right + 112);
        // Comes last, so that the text starts over with the new position and margin.
        help->Restart();
    }

    PlaceWidget(*restoreButton, {-100 - right, bottom + 172 + row});
    PlaceWidget(*oddEyeOnOffButton, {-300 - right, bottom + 172 + row});
    // For widgets anchored at the upper right: the centre is 68 below the top inset.
    const auto placeTop = [&](LegacyUIView& button, float x) { PlaceWidget(button, {x - right, -68 - top}); };
    // The button is 168 wide and ends 16 before the edge. The smaller ones are 100 wide and follow
    // in steps of 116, which leaves gaps of 16.
    placeTop(*exchangeButton, -100);
    placeTop(*leftSideOddEyeButton, -250);
    placeTop(*rightSideOddEyeButton, -366);
    using Hair = CharacterCreateHairMode;
    // The first two places are the same as those of the buttons for odd eyes, so the two groups
    // can't be shown together.
    placeTop(*hairButtons[Hair::AddHair], -250);
    placeTop(*hairButtons[Hair::BackHair], -366);
    placeTop(*hairButtons[Hair::FrontHair], -482);
    placeTop(*hairButtons[Hair::Hair], -598);
    PlaceWidget(*bodyShapeDisplay, {-404 - right, -56 - top});
    alert->Resize(sender);
}

} // namespace game
