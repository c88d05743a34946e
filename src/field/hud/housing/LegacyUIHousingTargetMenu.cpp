/*
 * Picks the housing gimmick or action point nearest to a spot in front of the leader, once per
 * Update, and offers it on a button that bears its name. UpdateTarget keeps the choice in one of
 * two pointers, and Update then shows or hides the widgets and reacts to the button, the action
 * key or a tap. OnPointerClick merely records a tap on the current target; the activation itself
 * waits for the next Update.
 */
#include "field/hud/housing/LegacyUIHousingTargetMenu.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterTouchArea.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "field/hud/TargetMenuField.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <utility>

namespace game {
namespace {

// The gap between the two limits keeps the button from flickering at the edge: an object 2.2 away
// stays the target if it already is, but isn't picked up when there is none.
constexpr float kAddDistance = 2, kRemoveDistance = 2.5f;
constexpr float kCenterOffset = 1; // distances are measured from a point this far in front of the player
constexpr engine::Color kThingColor = engine::Color32(255, 249, 125, 255),
                        kActionColor = engine::Color32(156, 242, 163, 255);

} // namespace

LegacyUIHousingTargetMenu::LegacyUIHousingTargetMenu(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                     const FieldContext& context, const TargetMenuField& field)
    : _context(context),
      _field(field),
      uiTargetBase(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      uiTargetText(uiCreator.CreateText()),
      uiTargetButton(uiCreator) {
    constexpr RectTransformAnchor corner = RectTransformAnchor::Left | RectTransformAnchor::Bottom;
    const UIResource::NUM skin = UIPreset::GetCommonTexture();
    uiTargetBase.SetParent(canvas.getTransform());
    uiTargetBase.SetAnchor(corner);
    // The part is 80 wide with borders of 24 and 48, so only the 8 between them stretch to reach
    // the width of 144.
    uiTargetBase.SetPart(skin, 432, 904, 80, 48);
    uiTargetBase.SetNinePatchBorder(24, 0, 48, 0);
    uiTargetBase.SetSize(144, 48);

    engine::RectTransform& text = uiTargetText->GetRectTransform();
    text.SetParent(&canvas.getTransform(), false);
    RectTransformExtension::SetAnchor(text, corner);
    // The pivot is at the left edge, so the x position in LocateObjects is where the text starts,
    // whatever its length.
    text.SetPivot({0, 0.5f});
    uiTargetText->SetAlignment(engine::TextAnchor::MiddleLeft);
    uiTargetText->SetText(context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_TARGET));
    uiTargetText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);

    uiTargetButton.SetParent(canvas.getTransform());
    uiTargetButton.SetAnchor(corner);
    if (UIPreset::GetPresetType() == UIPreset::PresetType::Type2) {
        uiTargetButton.baseImage.SetPart(skin, 112, 0, 48, 48);
        uiTargetButton.baseImage.SetNinePatchBorder(22, 0, 22, 0);
    } else {
        uiTargetButton.baseImage.SetPart(skin, 512, 88, 56, 56);
        uiTargetButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    }
    uiTargetButton.SetSizeAndColliderSize(296, 56);
    uiTargetButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    uiTargetButton.SetTextAlignment(engine::TextAnchor::MiddleLeft);
    uiTargetButton.SetTextPosition({20, 0});
    // Hides the widgets until an Update finds a target, and disables the button's control until
    // SetActive(true).
    SetActive(false);
    LocateObjects();
}

void LegacyUIHousingTargetMenu::Destroy() {
    uiTargetBase.Destroy();
    uiTargetText->GetObject().DestroyImmediate();
    uiTargetButton.Destroy();
}

void LegacyUIHousingTargetMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX(), y = coords.getBottomY() + 516;
    uiTargetBase.SetPosition(left + 72, y);
    uiTargetText->SetPosition(left + 26, y + 22);
    uiTargetButton.SetPosition(left + 172, y - 23);
}

// Activating only enables the control; the next Update decides whether there is something to show.
// Deactivating also drops the target, so that neither an old object nor a pending tap survives
// until the menu is used again.
void LegacyUIHousingTargetMenu::SetActive(bool active) {
    uiTargetButton.SetEnableControlReserve(active);
    if (active)
        return;
    Show(false);
    ForgetTarget();
}

void LegacyUIHousingTargetMenu::Show(bool show) {
    uiTargetBase.SetActive(show);
    uiTargetText->SetActive(show);
    uiTargetButton.SetActive(show);
}

// Target

bool LegacyUIHousingTargetMenu::HasTarget() const {
    // A target that has been destroyed in the meantime counts as none, even though the shared
    // pointer still holds it.
    return !Character::IsNullOrDestroy(nearestCharacter) || !MapActionPoint::IsNullOrDestroy(nearestActionPoint);
}
bool LegacyUIHousingTargetMenu::CanActivate() const {
    // False for a character, since only an action point can be activated from here. A true result
    // also guarantees that nearestActionPoint may be dereferenced.
    return !MapActionPoint::IsNullOrDestroy(nearestActionPoint) && nearestActionPoint->CanActivate();
}

// Runs before each new assignment, so at most one of the two pointers is set. The pending tap is
// cleared too, because it was meant for the old target and mustn't activate the next one.
void LegacyUIHousingTargetMenu::ForgetTarget() {
    nearestCharacter.reset();
    nearestActionPoint.reset();
    directTouched = false;
}

void LegacyUIHousingTargetMenu::SetTarget(const std::string& name, engine::Color color) {
    uiTargetButton.SetText(name);
    // This preset draws the button slightly transparent; the colour was passed by value, so the
    // shared constants keep their alpha.
    if (UIPreset::GetPresetType() == UIPreset::PresetType::Type2)
        color.a = 0.75f;
    uiTargetButton.SetBaseColor(color);
}

void LegacyUIHousingTargetMenu::UpdateTarget() {
    const CharacterManager& characters = *_context.characterManager;
    const std::shared_ptr<Character> leader = characters.GetLeaderCharacter();
    if (Character::IsNullOrDestroy(leader))
        return;
    const engine::Vector3 center = leader->GetPosition() + leader->GetTransformForward() * kCenterOffset;
    // Squared distances order objects just like real ones and need no root, but every limit must
    // be squared as well: 2 becomes 4, and 2.5 becomes 6.25.
    const auto getDistance = [&](const auto& target) { // squared distance
        const engine::Vector3 way = target.GetPosition() - center;
        return Dot(way, way);
    };
    float nearest = kRemoveDistance * kRemoveDistance;
    // Since at most one pointer is set, a non-null action point is the live target here, and
    // otherwise the character is.
    if (HasTarget())
        nearest = nearestActionPoint ? getDistance(*nearestActionPoint) : getDistance(*nearestCharacter);
    // Without a usable target, a new one must be within the shorter distance. With one, `nearest`
    // stays its own distance, so any nearer object replaces it: a target at 2.4 gives way to one
    // at 2.3.
    if (!HasTarget() || nearest > kRemoveDistance * kRemoveDistance) {
        ForgetTarget();
        nearest = kAddDistance * kAddDistance;
    }

    for (const std::shared_ptr<Character>& character : characters.characters)
        if (character->IsHousingGimmick() && !Character::IsNullOrDestroy(character) &&
            getDistance(*character) < nearest) {
            nearest = getDistance(*character);
            ForgetTarget();
            nearestCharacter = character;
            SetTarget(character->GetDisplayName(), kThingColor);
        }
    // Shares `nearest` with the loop above, so each list has to beat the best object so far. A tie
    // keeps the earlier choice, and the current target, being no nearer than itself, isn't set
    // again; that preserves its pending tap.
    const auto check = [&](const MapActionPointList& points, engine::Color color) {
        for (std::int32_t i = 0; i < points.GetCount(); ++i) {
            const std::shared_ptr<MapActionPoint>& point = points.GetByIndex(i);
            if (getDistance(*point) >= nearest)
                continue;
            nearest = getDistance(*point);
            ForgetTarget();
            nearestActionPoint = point;
            SetTarget(point->GetDisplayName(), color);
        }
    };
    check(_context.actionPointManager->actionEvents, kActionColor);
    if (nearestActionPoint) {
        // Passed on in each frame while the point remains the target, so that it works with the
        // current leader and follower.
        nearestActionPoint->SetLeaderCharacter(leader);
        nearestActionPoint->SetPartnerCharacter(characters.GetFollowingCharacter());
    }
    check(_context.actionPointManager->actionGimmicks, kThingColor);
}

void LegacyUIHousingTargetMenu::Update() {
    // Must come first: the input below then applies to the target that is shown, and a tap on a
    // target that was just replaced is already forgotten.
    UpdateTarget();
    Show(HasTarget());
    if (!HasTarget() || !uiTargetButton.GetEnableControl())
        return;
    // Reads and clears the tap in one step, so that one tap activates the object only once.
    const bool isTouched = std::exchange(directTouched, false);
    if (!isTouched && !uiTargetButton.GetPushedFlag() &&
        !(_field.IsKeyControlEnabled() && KeyConfig::ActionDown(KeyActionType::CommonAction)))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Button and key presses haven't been checked yet, and a recorded tap was checked before this
    // frame's target update.
    if (CanActivate())
        nearestActionPoint->OnActivate();
}

bool LegacyUIHousingTargetMenu::OnPointerClick(engine::Vector2 touch) {
    // CanActivate comes first because it ensures that there is an action point to take the
    // position from. A tap elsewhere overwrites an earlier hit with false.
    directTouched = CanActivate() && CharacterTouchArea::IsTouched(nearestActionPoint->GetPosition(), touch);
    return directTouched;
}

} // namespace game
