/*
 * Keeps a list of the characters and action points near the leader and offers the nearest one on a
 * single button. checkAddAndRemoveCharacter() drops entries that are gone or too far away and then
 * appends new ones; updateNormal() reads that list, starts the event of a tapped or chosen entry
 * and updates the button. OnPointerClick() only remembers a tap as an index into the list, which
 * takes effect in the next updateNormal(), so whatever changes the list must also correct or reset
 * clickEventStartNpc. refresh() empties the list, the index and the menu together when the panel
 * is instantiated or resumed.
 */
#include "field/hud/UIFieldTargetMenu.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterTouchArea.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/text/TextUtil.h"
#include "field/hud/TargetMenuField.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UISelectMenu2.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <limits>

namespace game {

using engine::Vector3;

namespace {

// A target enters the list below the ADD distance and leaves it at the REMOVE distance. The gap
// keeps a target near the limit from flickering in and out: at 2.2 a listed NPC stays, while an
// unlisted one is not added yet.
constexpr float ADDDISTANCE = 2, REMOVEDISTANCE = 2.5f;
constexpr float ADDDISTANCE_BY_ENEMY = 8, REMOVEDISTANCE_BY_ENEMY = 8.5f;
constexpr float CENTER_OFFSET_FOWARD = 1; // distances are measured from a point this far in front of the player
// Factor for the squared distances of objects and NPCs, so that they are preferred to players, enemies and mounts.
constexpr float kThingsFirst = 0.1f;
constexpr std::int32_t kVisibleRows = 3;

bool IsPlayerLike(const Character& character) { return character.IsUser() || character.IsFollowingCharacter(); }

} // namespace

bool UIFieldTargetMenu::UIManagedCharacter::hasTarget() const {
    // With no character the point is tested, so an entry with neither has no target.
    return character ? !Character::IsNullOrDestroy(character) : !MapActionPoint::IsNullOrDestroy(point);
}
// A listed target can be unusable for the moment, such as a character whose talkEnabled is off. It
// stays in the list, but it is neither offered on the button nor found by a tap.
bool UIFieldTargetMenu::UIManagedCharacter::visibleTargetName() const {
    return hasTarget() && (character ? character->talkEnabled : point->CanActivate());
}
// Reads the pointer without a check, so hasTarget() must hold. That is why callers test the target
// before they measure its distance.
Vector3 UIFieldTargetMenu::UIManagedCharacter::getPosition() const {
    return character ? character->GetPosition() : point->GetPosition();
}
Vector3 UIFieldTargetMenu::UIManagedCharacter::getTouchPosition() const {
    // Taps are tested at the hips of a character whose model is ready. Before that, and for action
    // points, the plain position is used.
    return character && character->IsModelReady() ? character->modelObject->GetHipsPosition() : getPosition();
}
const std::string& UIFieldTargetMenu::UIManagedCharacter::getDisplayName() const {
    return character ? character->GetDisplayName() : point->GetDisplayName();
}

UIFieldTargetMenu::UIFieldTargetMenu(UICanvas& canvas, const Services& services) : UIBase(canvas), _services(services) {
    setOpenCloseAnimation(FADE);
}

void UIFieldTargetMenu::createObjects() {
    uiImageTarget = addUI<UIWrapImage>(UICanvas::NINE_PATCH);
    uiImageTarget->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    uiImageTarget->setUVPixel(432, 904, 80, 48);
    uiImageTarget->setNinePatchBorder(24, 0, 48, 0);
    uiImageTarget->setSize(144, 48);
    uiTextTarget = addUI<UIWrapText>();
    uiTextTarget->setText(_services.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_TARGET));
    uiTextTarget->setColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    uiTextTarget->setFontSize(UIGlobal::FONTSIZE_NORMAL);
    uiTextTarget->setAnchor(POSX::LEFT, POSY::CENTER);
    uiMenu = addUI<UISelectMenu2>();
    uiMenu->setVisibleRow(kVisibleRows);
    // The three parts start suspended; showOrHide() resumes them together once there is a target.
    for (UIBase* const part : {static_cast<UIBase*>(uiImageTarget.get()), static_cast<UIBase*>(uiTextTarget.get()),
                               static_cast<UIBase*>(uiMenu.get())}) {
        part->setOpenCloseAnimation(FADE);
        part->setIndependentResumeFlag(true);
        part->setSuspendImmediately();
    }
    locateObjects();
}

void UIFieldTargetMenu::locateObjects() {
    // Covers a change of the screen size that comes before createObjects(). uiMenu is created
    // last, so if it exists, the image and the text do too.
    if (!uiMenu)
        return;
    const std::int32_t left = UIGlobal::uiScreen->getLeftX(), bottom = UIGlobal::uiScreen->getBottomY();
    uiImageTarget->setPosition(left + 72, bottom - 516);
    uiTextTarget->setPosition(left + 26, bottom - 526);
    // Half the menu's width is added so that its left edge stays 24 from the edge of the screen:
    // at a width of 296, x is left + 172.
    uiMenu->setPosition(left + uiMenu->getWidth() / 2 + 24, bottom - 493);
}

void UIFieldTargetMenu::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    refresh();
}

void UIFieldTargetMenu::refresh() {
    managedCharacterList.clear();
    clickEventStartNpc = -1;
    uiImageTarget->setSuspendImmediately();
    uiTextTarget->setSuspendImmediately();
    // With its command gone, the button counts as hidden, so showOrHide() builds it again for the
    // next target.
    uiMenu->deleteAllCommand();
    uiMenu->setSuspendImmediately();
}

// Nearby targets

float UIFieldTargetMenu::getSquaredDistance(const UIManagedCharacter& target) const {
    // A leader must exist here; checkAddAndRemoveCharacter() and getNearest() return early without
    // one. The result stays squared, so limits are squared before they are compared with it: 2.5
    // becomes 6.25.
    const auto leader = _services.characterManager.GetLeaderCharacter();
    const Vector3 center = leader->GetPosition() + leader->GetTransformForward() * CENTER_OFFSET_FOWARD;
    const Vector3 way = target.getPosition() - center;
    return Dot(way, way);
}

void UIFieldTargetMenu::checkAddAndRemoveCharacter() {
    // In a mode other than NORMAL, or without a leader to measure from, the list is left as it is.
    if (getMode() != NORMAL || !_services.characterManager.GetLeaderCharacter())
        return;
    // Goes backwards, so that erasing an entry moves only entries that were already examined.
    for (std::size_t i = managedCharacterList.size(); i-- > 0;) {
        const UIManagedCharacter& target = managedCharacterList[i];
        const bool isEnemy = target.character && target.character->IsEnemy();
        const float limit = isEnemy ? REMOVEDISTANCE_BY_ENEMY : REMOVEDISTANCE;
        if (target.hasTarget() && getSquaredDistance(target) < limit * limit)
            continue;
        managedCharacterList.erase(managedCharacterList.begin() + static_cast<std::ptrdiff_t>(i));
        const auto index = static_cast<std::int32_t>(i);
        // Later entries move up by one: if entry 2 goes while entry 4 is the tapped one, the index
        // becomes 3. If the tapped entry itself goes, the tap is dropped.
        if (clickEventStartNpc == index)
            clickEventStartNpc = -1;
        else if (clickEventStartNpc > index)
            --clickEventStartNpc;
    }
    // Characters come before points, so they take the remaining places first when the list is
    // nearly full.
    addCharacters();
    MapActionPointManager& points = _services.actionPointManager;
    addPoints(points.harvests);
    addPoints(points.treasures);
    addPoints(points.treasureHunts);
    addPoints(points.dropChests);
    // Points added with true are not activated while the leader is busy; startCharacterEvent()
    // tests that.
    addPoints(points.actionEvents, true);
    addPoints(points.fishings, true);
    addPoints(points.miningEvents, true);
    addPoints(points.actionGimmicks);
}

void UIFieldTargetMenu::addCharacters() {
    // add() appends, so the entries from this index on are the ones added by this call.
    const auto count = static_cast<std::ptrdiff_t>(managedCharacterList.size());
    for (const auto& character : _services.characterManager.characters)
        if (!character->IsLeader() && !character->IsFollowingCharacter() && character->parentCharacterId == 0)
            add({character, nullptr});
    // Iterate over a copy, since the scripts that start here may remove characters from the map.
    const std::vector<UIManagedCharacter> added(managedCharacterList.begin() + count, managedCharacterList.end());
    // A non-player character is approached once when it enters the list, not in each frame. One
    // that leaves the list and returns is approached again.
    for (const UIManagedCharacter& target : added)
        if (target.character->IsNonPlayer())
            _services.field.ApproachActor(*target.character);
}
void UIFieldTargetMenu::addPoints(const MapActionPointList& points, bool needsFeet) {
    for (std::int32_t i = 0; i < points.GetCount(); ++i)
        add({nullptr, points.GetByIndex(i), needsFeet});
}

// Silently ignores a target if the list is full, or if the target is already listed, gone or too
// far away. The distance is tested last, when the target is known to exist.
void UIFieldTargetMenu::add(UIManagedCharacter target) {
    const float limit = target.character && target.character->IsEnemy() ? ADDDISTANCE_BY_ENEMY : ADDDISTANCE;
    const bool isKnown = std::ranges::any_of(managedCharacterList, [&](const UIManagedCharacter& other) {
        return other.character == target.character && other.point == target.point;
    });
    if (managedCharacterList.size() == MANAGED_CHARACTER_MAX || isKnown || !target.hasTarget() ||
        getSquaredDistance(target) >= limit * limit)
        return;
    // A point is told the leader and the partner on entering the list, before it can be activated
    // from here.
    if (target.point) {
        target.point->SetLeaderCharacter(_services.characterManager.GetLeaderCharacter());
        target.point->SetPartnerCharacter(_services.characterManager.GetFollowingCharacter());
    }
    managedCharacterList.push_back(std::move(target));
}

std::int32_t UIFieldTargetMenu::getNearest() const {
    std::int32_t nearest = -1;
    float smallest = std::numeric_limits<float>::max();
    if (!_services.characterManager.GetLeaderCharacter())
        return nearest;
    for (std::size_t i = 0; i < managedCharacterList.size(); ++i) {
        const UIManagedCharacter& target = managedCharacterList[i];
        if (!target.visibleTargetName())
            continue;
        const Character* const character = target.character.get();
        const bool isPlain = character && (IsPlayerLike(*character) || character->IsEnemy() || character->IsPet());
        // An NPC at distance 1.5 counts as 2.25 * 0.1 = 0.225 and so wins over a player at
        // distance 0.5, who counts as 0.25.
        const float distance = getSquaredDistance(target) * (isPlain ? 1 : kThingsFirst);
        // At equal values the entry that comes first in the list is kept.
        if (distance >= smallest)
            continue;
        smallest = distance;
        nearest = static_cast<std::int32_t>(i);
    }
    return nearest;
}

// Button

bool UIFieldTargetMenu::isPushed() const {
    // Without a command the menu has no button 0 to ask.
    if (uiMenu->getCommandMax() == 0)
        return false;
    const UIMenuButton& button = uiMenu->getButton(0);
    // The action key works like a click on the button, but only while the button is neither
    // suspended nor disabled and the field accepts keys.
    return uiMenu->getResult() >= 0 ||
           (!button.getSuspendFlag() && button.getEnableControl() && _services.field.IsKeyControlEnabled() &&
            KeyConfig::ActionDown(KeyActionType::CommonAction));
}

void UIFieldTargetMenu::updateNormal() {
    // Taking the tap also clears it, so that it starts one event at most.
    std::int32_t chosen = std::exchange(clickEventStartNpc, -1);
    // If the button is pushed in the same frame as a tap, the button wins. The nearest target is
    // looked up again, since the list may have changed after the button got its text.
    if (isPushed())
        if (const std::int32_t nearest = getNearest(); nearest >= 0)
            chosen = nearest;
    if (chosen >= 0) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // The event gets a copy, whose shared pointers keep the target alive even if the list
        // changes while the event runs.
        startCharacterEvent(UIManagedCharacter(managedCharacterList[static_cast<std::size_t>(chosen)]));
    }
    // Evaluated after the event, so if that has taken away the field's control, the button is
    // hidden in the same frame.
    showOrHide(_services.field.IsUIFieldControlEnabled() ? getNearest() : -1);
}

void UIFieldTargetMenu::showOrHide(std::int32_t nearest) {
    // The number of commands serves as the flag for a visible button: one while it is shown, none
    // while it is hidden.
    const bool isShown = uiMenu->getCommandMax() > 0;
    if (nearest < 0) {
        if (!isShown)
            return;
        uiImageTarget->setSuspend();
        uiTextTarget->setSuspend();
        uiMenu->setSuspend();
        uiMenu->deleteAllCommand();
        if (tutorialContext)
            tutorialContext->DetachGuide();
        return;
    }
    // The parts are resumed only when the button was hidden before, not each time the nearest
    // target changes.
    if (!isShown) {
        uiImageTarget->resume();
        uiTextTarget->resume();
        uiMenu->resume();
        uiMenu->addCommand("");
        locateObjects();
    }
    // The button is set up in each call, since another target may have become the nearest without
    // the button being hidden in between.
    const UIManagedCharacter& target = managedCharacterList[static_cast<std::size_t>(nearest)];
    const bool isSlim = static_cast<std::int32_t>(UIPreset::GetPresetType()) == 1;
    UIMenuButton& button = uiMenu->getButton(0);
    // Escaped so that characters in a name are not read as text tags.
    button.setText(TextUtil::EscapeTags(target.getDisplayName()));
    button.setSize(296, isSlim ? 48 : 56);
    button.setBGType(static_cast<UIMenuButton::BUTTON_BG_TYPE>(getButtonLook(target)));
    button.setTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    if (isSlim)
        button.getBackImage().setAlphaColor(0.75f);
    if (tutorialContext)
        tutorialContext->AttachGuide(uiMenu->getSharedButton(0));
}

std::int32_t UIFieldTargetMenu::getButtonLook(const UIManagedCharacter& target) const {
    // A point counts as a gimmick only if the gimmick list holds this very object. Finding its id
    // there is not enough, hence the comparison of the pointers.
    if (!target.character)
        return _services.actionPointManager.actionGimmicks.GetById(target.point->objectId) == target.point
                   ? UIMenuButton::TARGET_NPC
                   : UIMenuButton::TARGET_ITEM;
    // The order decides: isNpcPc is tested first and wins over the later tests. A character that
    // matches none of them gets the look of an NPC.
    return target.character->isNpcPc         ? UIMenuButton::TARGET_SNPC
           : IsPlayerLike(*target.character) ? UIMenuButton::TARGET_PC
           : target.character->IsEnemy()     ? UIMenuButton::TARGET_ENEMY
                                             : UIMenuButton::TARGET_NPC;
}

bool UIFieldTargetMenu::OnPointerClick(engine::Vector2 touch) {
    // Takes the first touched entry in the order of the list, not the nearest one. Only listed
    // targets are tested, so a tap on a distant character returns false.
    const auto target = std::ranges::find_if(managedCharacterList, [&](const UIManagedCharacter& entry) {
        return entry.visibleTargetName() && CharacterTouchArea::IsTouched(entry.getTouchPosition(), touch);
    });
    if (target == managedCharacterList.end())
        return false;
    clickEventStartNpc = static_cast<std::int32_t>(target - managedCharacterList.begin());
    return true;
}

void UIFieldTargetMenu::startCharacterEvent(const UIManagedCharacter& target) {
    // Tested again here, because the target or the field's control may have changed since the tap.
    if (!_services.field.IsUIFieldControlEnabled() || !target.visibleTargetName())
        return;
    if (target.character)
        _services.field.StartTalk(target.character, tutorialContext);
    else if (!target.needsFeet || !_services.characterManager.GetLeaderCharacter()->IsBusy())
        target.point->OnActivate();
}

} // namespace game
