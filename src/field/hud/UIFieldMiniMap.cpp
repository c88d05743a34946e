/*
 * Builds the map's widgets once, then moves them each frame to follow the world. loadMinimap must
 * run before updateNormal does anything, because it sets mapData and starts loading the picture
 * that updateNormal polls for. World positions pass through getPlace, which turns them into
 * fractions of the map, and put, which turns those into screen positions from the map widget's
 * current size, so icons follow while the map grows or moves. Facility, character and footstep
 * icons come from fixed pools that are made hidden and reused; destination icons are made on
 * request through the AnnounceIcons methods.
 */
#include "field/hud/UIFieldMiniMap.h"

#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/resource/ResourceManager.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/graphics/Texture.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldBuffList.h"
#include "field/hud/UIFieldMiniMapNameFrame.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "platform/Hardware.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {

using engine::Vector2;
using engine::Vector3;

namespace {

// MinimapTexPadding counts pixels of the map picture, not of the screen; put scales it to the size
// at which the map is shown.
constexpr std::int32_t MinimapTexPadding = 8, MinimapSize = 176, kBigSize = 512;
constexpr std::int32_t MinimapIconSize = 40;
// Stands in for the picture's width and height when a map has none, so that put still has a size
// to scale the padding by.
constexpr std::int32_t kNoPictureSize = 256;
// A footstep stays for 4 seconds and fades for 2, so its image is busy for 6. With one step a
// second, the pool of 6 images is just enough.
constexpr float FOOTSTEPS_LIFETIME = 4, FOOTSTEPS_CLOSING_ANIMATION_TIME = 2; // seconds
constexpr float kFootstepInterval = 1, kFadeAfterMove = 1, kSizeChangeTime = 0.5f;
constexpr engine::Color32 kPositionColor{204, 255, 255, 255}, kPositionOutline{54, 149, 255, 255};
constexpr engine::Color32 kDistanceColor{225, 225, 225, 255}, kDistanceOutline{74, 74, 74, 255};

// Position of an icon in the common texture. The size is given where it is used: 40 for
// facilities, 16 for characters.
struct IconCell {
    std::int32_t x, y;
};

IconCell GetFacilityCell(MiniMapIconType type) {
    switch (type) {
        case MiniMapIconType::Warehouse:
            return {200, 984};
        case MiniMapIconType::Fishing:
            return {240, 984};
        case MiniMapIconType::TokenExchange:
            return {280, 984};
        case MiniMapIconType::Mining:
            return {320, 984};
        case MiniMapIconType::Housing:
            return {360, 984};
        case MiniMapIconType::BoxGacha:
            return {320, 944};
        case MiniMapIconType::Oxcart:
            return {120, 944};
        default:
            // The remaining types lie in a grid, three to a row, in the order of their values. A
            // value of 5 gives index 4, so column 1 and row 1, which is {768, 248}. A new type
            // outside this grid needs its own case above.
            const std::int32_t index = static_cast<std::int32_t>(type) - 1;
            return {728 + index % 3 * MinimapIconSize, 208 + index / 3 * MinimapIconSize};
    }
}

// The order of the tests matters: the special kinds are sorted out first, so the party comparison
// applies to the remaining users. With partyId 3, a user of party 5 gets {944, 248} and one of
// party 3 gets {848, 272}; with partyId 0 both get the latter.
IconCell GetCharacterCell(const Character& character, std::int32_t partyId) {
    if (character.isNpcPc)
        return {896, 272};
    if (character.IsPartner())
        return {864, 272};
    if (!character.IsUser())
        return {character.IsEnemy() ? 880 : 912, 272};
    return partyId != 0 && character.partyId != partyId ? IconCell{944, 248} : IconCell{848, 272};
}

} // namespace

UIFieldMiniMap::UIFieldMiniMap(UICanvas& canvas, const FieldContext& fieldContext)
    : UIBase(canvas), _context(fieldContext) {}

// Widgets

std::shared_ptr<UIWrapImage> UIFieldMiniMap::addIcon(std::int32_t size) {
    // The icon starts suspended, so nothing shows until an update method has given it a picture
    // cell and a place.
    auto icon = addUI<UIWrapImage>();
    icon->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    icon->setSize(size, size);
    icon->setIndependentResumeFlag(true);
    icon->setSuspendImmediately();
    return icon;
}

std::shared_ptr<UIWrapText> UIFieldMiniMap::addLabel(std::int32_t messageId, POSX anchor) {
    auto text = addUI<UIWrapText>();
    // Id 0 makes an empty label whose text comes later: the coordinates from updatePlayerPos, the
    // percentage from loadMinimap.
    if (messageId)
        text->setText(_context.messageResource->fieldMessage.GetMessage(messageId));
    text->setAnchor(anchor, POSY::TOP);
    text->setColor(kDistanceColor);
    text->setOutLine(true);
    text->setOutLineColor(kDistanceOutline);
    text->setIndependentResumeFlag(true);
    text->setSuspendImmediately();
    return text;
}

void UIFieldMiniMap::createObjects() {
    minimap = addUI<UIWrapImage>();
    for (Footstep& footstep : uiFootSteps) {
        footstep.image = addIcon(8);
        footstep.image->setUVPixel(848, 264, 8, 8);
        footstep.image->setOpenCloseAnimation(NONE, FADE);
        footstep.image->setOpenCloseAnimationtime(FOOTSTEPS_CLOSING_ANIMATION_TIME);
    }
    for (auto& icon : characterIcons)
        icon = addIcon(16);
    for (auto& icon : minimapIcons)
        icon = addIcon(MinimapIconSize);
    cameraArrow = addUI<UIWrapImage>();
    cameraArrow->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    cameraArrow->setUVPixel(912, 328, 56, 32);
    cameraArrow->setSize(56, 32);
    cameraArrow->getMainObj()->setAnchor(POSX::CENTER, POSY::TOP);
    charaArrow = addUI<UIWrapImage>();
    charaArrow->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    charaArrow->setSize(24, 24);
    // Needs charaArrow. Applying the stored party id again gives the new arrow its picture,
    // whichever party was set last.
    setPartyMemberIconColorEnabled(currentPartyId);

    uiNameFrame = addUI<UIFieldMiniMapNameFrame>();
    uiNameFrame->getSizeChangeButton().setColliderPriority(UIWrapButton::COLLIDER_PRIORITY::LOW);
    playerPosText = addLabel(0, POSX::RIGHT);
    playerPosText->setColor(kPositionColor);
    playerPosText->setOutLineColor(kPositionOutline);
    auto gauge = std::make_shared<UIGauge>(*uiCanvas);
    gauge->setGaugeType(UIGauge::HP_ONHEAD);
    gauge->setSize(136, 24);
    uiGaugeDungeonDistance = addOptionalUIAndInstantiate(gauge);
    uiGaugeDungeonDistance->setIndependentResumeFlag(true);
    uiGaugeDungeonDistance->setSuspendImmediately();
    uiTextDistanceDungeonPercentage = addLabel(0, POSX::CENTER);
    // Replaces the top anchor from addLabel, since locateObjects puts this text at the same point
    // as the gauge and it should sit in the middle of it.
    uiTextDistanceDungeonPercentage->setAnchor(POSX::CENTER, POSY::CENTER);
    uiTextDungeonDistanceStart = addLabel(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_DISTANCE_START, POSX::LEFT);
    uiTextDungeonDistanceEnd = addLabel(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_DISTANCE_END, POSX::RIGHT);

    const ConfigData& config = GlobalData::saveData->configData;
    playerPosVisible = config.IsMinimapPlayerPosVisible();
    // Comes last because it resizes the icons and lays out the name frame, gauge and labels, which
    // must exist by then. It doesn't call onSizeChangeButtonPushed, so restoring the saved size
    // isn't reported as a change.
    setMapSize(config.GetMinimapSize() != 0);
}

// Releases the picture of the current map. loadMinimap calls this too when the map changes; the
// reset makes a second call without a new picture do nothing.
void UIFieldMiniMap::destroyObjects() {
    if (minimapResource)
        ResourceManager::Unload(minimapResource);
    minimapResource.reset();
}

void UIFieldMiniMap::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // Runs after the base class so that the rules about what this map may show have the last word.
    setShowingStateEachObjects();
}

void UIFieldMiniMap::afterCalledSetSuspendOrSetDestroy(bool /*suspend*/) { hideFootsteps(); }

void UIFieldMiniMap::CalledChangedScreenSize() {
    hideFootsteps();
    locateObjects();
}

// Hides what the current map or the settings don't allow: the map, its arrows and the size button
// without a picture, the coordinates when switched off, and the distance widgets when the map has
// no distance. The latter two also stay hidden while the whole mini map is suspended.
void UIFieldMiniMap::setShowingStateEachObjects() {
    if (!miniMapDataExistFlag)
        for (UIBase* const part :
             {static_cast<UIBase*>(minimap.get()), static_cast<UIBase*>(cameraArrow.get()),
              static_cast<UIBase*>(charaArrow.get()), static_cast<UIBase*>(&uiNameFrame->getSizeChangeButton())})
            part->setSuspendImmediately();
    playerPosText->resumeOrSuspend(playerPosVisible && !getSuspendFlag());
    for (UIBase* const part :
         {static_cast<UIBase*>(uiGaugeDungeonDistance.get()), static_cast<UIBase*>(uiTextDungeonDistanceStart.get()),
          static_cast<UIBase*>(uiTextDistanceDungeonPercentage.get()),
          static_cast<UIBase*>(uiTextDungeonDistanceEnd.get())}) {
        if (showDungeonDistance && !getSuspendFlag())
            part->resume();
        else
            part->setSuspendImmediately();
    }
}

// Layout

void UIFieldMiniMap::setMapSize(bool big) {
    // Applies the final size at once and cancels a running animation. updateSize relies on this
    // order: it calls here first and starts its animation afterwards.
    showingBigMapFlag = big;
    _isAnimating = false;
    uiNameFrame->getSizeChangeButton().getBackImage().setUVPixel(big ? 704 : 640, 288, 64, 56);
    const std::int32_t size = big ? kBigSize : MinimapSize, iconSize = big ? MinimapIconSize : MinimapIconSize / 2;
    minimap->setSize(size, size);
    for (const auto& icon : minimapIcons)
        icon->setSize(iconSize, iconSize);
    // updateMinimapIcon skips characters and footsteps on the small map, so nothing would hide
    // them later if they weren't hidden here.
    if (!big) {
        for (const auto& icon : characterIcons)
            icon->setSuspend();
        hideFootsteps();
    }
    // Must follow the new map size, because the map's centre is derived from its width and height.
    locateObjects();
}

// In a group battle in portrait mode, other widgets are above the map.
std::int32_t UIFieldMiniMap::getTopOffset() const {
    if (!_context.groupBattleInfo.IsActive() || Hardware::IsLandscape())
        return 25;
    return UIFieldBuffList::NeedsRoom(_context) ? 159 : 95;
}

void UIFieldMiniMap::locateObjects() {
    // The screen size can change before createObjects has made the widgets.
    if (!uiNameFrame)
        return;
    const UIScreen& screen = *UIGlobal::uiScreen;
    _topOffset = getTopOffset();
    const std::int32_t right = screen.getRightX(), top = screen.getTopY() + _topOffset;
    uiNameFrame->setUpright(screen.getWidth() < screen.getHeight());
    // Offsets run leftwards from the right edge and downwards from the top, and give the part's
    // centre. The small map is 176 wide, so its centre lies 176 / 2 + 8 = 96 from the right, which
    // leaves a margin of 8. That margin stays the same as the map grows, so it expands to the left
    // and down.
    const auto place = [&](UIBase& part, std::int32_t fromRight, std::int32_t fromTop) {
        part.setPosition(right - fromRight, top + fromTop);
    };
    const std::int32_t gaugeWidth = uiGaugeDungeonDistance->getWidth(), half = uiGaugeDungeonDistance->getHeight() / 2;
    place(*uiNameFrame, uiNameFrame->getWidth() / 2, uiNameFrame->getHeight() / 2 + 56);
    place(*minimap, minimap->getWidth() / 2 + 8, minimap->getHeight() / 2 + 80);
    place(*playerPosText, 208 / 2 - 32, 22 / 2 + 54);
    place(*uiGaugeDungeonDistance, 30 + gaugeWidth / 2, half + 150);
    place(*uiTextDungeonDistanceStart, 30 + gaugeWidth, half + 112);
    place(*uiTextDistanceDungeonPercentage, 30 + gaugeWidth / 2, half + 150);
    place(*uiTextDungeonDistanceEnd, 30, half + 166);
}

void UIFieldMiniMap::updateSize() {
    if (uiNameFrame->getSizeChangeButton().getPushedFlag()) {
        // Has to be read before setMapSize flips the flag; the target is read after it.
        _startSize = static_cast<float>(showingBigMapFlag ? kBigSize : MinimapSize);
        if (onSizeChangeButtonPushed)
            onSizeChangeButtonPushed(!showingBigMapFlag);
        setMapSize(!showingBigMapFlag);
        _targetSize = static_cast<float>(showingBigMapFlag ? kBigSize : MinimapSize);
        _currentAnimTime = 0;
        _isAnimating = true;
    }
    if (!_isAnimating)
        return;
    _currentAnimTime += engine::Time::GetDelta();
    // The frame that passes the half second still runs the code below. With 0.48 seconds passed
    // and a delta of 0.04, the flag turns false, the ratio is held at 1, and the map gets its last
    // size before the animation ends.
    _isAnimating = _currentAnimTime < kSizeChangeTime;
    const float eased = EaseHelper::BackEaseOut(std::min(_currentAnimTime / kSizeChangeTime, 1.f));
    const auto size = static_cast<std::int32_t>(_startSize + (_targetSize - _startSize) * eased);
    minimap->setSize(size, size);
    locateObjects();
}

// Map images

void UIFieldMiniMap::loadMinimap(const MapData& map) {
    mapData = &map;
    destroyObjects();
    uiNameFrame->setPlaceName(TextUtil::GetPlaceName(map, _context.messageResource->placeNameMessage));
    // Keeps the player's choice of size across maps, while ending any size animation and laying
    // out the widgets again.
    setMapSize(showingBigMapFlag);
    // A distance of 0 or less means that the gauge, its percentage and the start and end labels
    // stay hidden.
    showDungeonDistance = map.distance >= 1;
    if (showDungeonDistance) {
        uiGaugeDungeonDistance->setPercentageImmediately(map.distance);
        uiTextDistanceDungeonPercentage->setText(std::to_string(map.distance) + "%");
    }
    const std::string& name = map.mapSettingData.minimapName;
    // Both flags start out equal. The loading flag drops once updateNormal has taken the picture;
    // the other stays and keeps the icons updating.
    miniMapDataExistFlag = minimapLoadingFlag = !name.empty();
    if (miniMapDataExistFlag) {
        minimapResource = ResourceManager::Load("ui/" + name);
    } else {
        minimap->setImage(nullptr);
        minimapTexSizeX = minimapTexSizeY = kNoPictureSize;
    }
    setShowingStateEachObjects();
}

bool UIFieldMiniMap::CheckInDungeon() const { return mapData && mapData->warpMapPosId != 0; }

void UIFieldMiniMap::calledWhenCharacterMoving() { lastMoveTime = engine::Time::GetUnscaled(); }

void UIFieldMiniMap::setPartyMemberIconColorEnabled(std::int32_t partyId) {
    currentPartyId = partyId;
    if (partyId != 0)
        charaArrow->setUVPixel(800, 32, 24, 24);
    else
        charaArrow->setUVPixel(928, 80, 24, 24);
}

void UIFieldMiniMap::setPlayerPosVisible(bool visible) {
    playerPosVisible = visible;
    // The text is refreshed by updatePlayerPos, which does nothing while the coordinates are
    // hidden.
    playerPosText->resumeOrSuspend(visible && !getSuspendFlag());
}

void UIFieldMiniMap::updateNormal() {
    const std::shared_ptr<Character> leader = _context.characterManager->GetLeaderCharacter();
    if (!mapData || Character::IsNullOrDestroy(leader))
        return;
    updatePlayerPos(*leader);
    // The offset depends on the group battle and the buff list, which can change without a change
    // of screen size, so it is compared each frame.
    if (_topOffset != getTopOffset())
        locateObjects();
    // The coordinates and the layout above are kept up to date even on a map without a picture;
    // the icons, the size button and the arrows are not.
    if (!miniMapDataExistFlag)
        return;
    if (minimapLoadingFlag && minimapResource->IsReady()) {
        minimapLoadingFlag = false;
        // If the resource isn't a texture, the cast gives null: the map is then drawn as a black
        // square, and the icons are placed as if the picture were 256 by 256.
        const auto picture = std::dynamic_pointer_cast<const engine::Texture>(minimapResource->GetResource());
        minimap->setImage(picture);
        minimap->setColor(picture ? engine::Color::White() : UIGlobal::IMAGE_COLOR_BLACK);
        minimapTexSizeX = picture ? picture->GetWidth() : kNoPictureSize;
        minimapTexSizeY = picture ? picture->GetHeight() : kNoPictureSize;
    }
    updateSize();
    // calledWhenCharacterMoving only stores a time, so the big map stays half transparent until
    // one second after the last call.
    const bool isMoving = engine::Time::GetUnscaled() - lastMoveTime < kFadeAfterMove;
    minimap->setAlphaColor(showingBigMapFlag && isMoving ? 0.5f : 1);
    updateMinimapIcon(*leader);
}

void UIFieldMiniMap::updatePlayerPos(const Character& leader) {
    const Vector3 position = leader.GetPosition();
    // Building the text is skipped while the position is unchanged. The cast drops the fraction
    // towards zero, so 12.9 is shown as 12.
    if (!playerPosVisible || position == prevPlayerPos)
        return;
    prevPlayerPos = position;
    const auto write = [](float value) { return std::to_string(static_cast<std::int32_t>(value)); };
    playerPosText->setText("(" + write(position.x) + "," + write(position.y) + "," + write(position.z) + ")");
}

// Icons

Vector2 UIFieldMiniMap::getPlace(Vector3 position) const {
    // Gives the position within the map's collision bounds, with 0 at the centre. For bounds from
    // 0 to 200, a position of 150 gives 150 / 200 - 0.5 = 0.25. Bounds without extent give 0,
    // which avoids a division by zero. Height is ignored.
    const MapSettingData& map = mapData->mapSettingData;
    const Vector3 size = map.collisionMax - map.collisionMin, from = position - map.collisionMin;
    const auto getPart = [](float value, float whole) { return whole != 0 ? value / whole - 0.5f : 0; };
    return {getPart(from.x, size.x), getPart(from.z, size.z)};
}

void UIFieldMiniMap::put(UIWrapImage& image, Vector2 place) const {
    // The part of the shown map that the bounds cover, without the border on both sides. A map
    // shown at 176 from a 256 pixel picture with no padding of its own has a border of 2 * 8 * 176
    // / 256 = 11, which leaves 165. Before the first picture size is known, pixels is 0 and the
    // whole size is used.
    const auto getExtent = [](std::int32_t size, std::int32_t padding, std::int32_t pixels) {
        return static_cast<float>(pixels ? size - 2 * (padding + MinimapTexPadding) * size / pixels : size);
    };
    const MapSettingData& map = mapData->mapSettingData;
    const float x = place.x * getExtent(minimap->getWidth(), map.minimapPaddingX, minimapTexSizeX);
    const float y = place.y * getExtent(minimap->getHeight(), map.minimapPaddingY, minimapTexSizeY);
    // x is subtracted because the map's x axis points left. With an extent of 165, a place of 0.25
    // lies 41 pixels left of the centre.
    image.setPosition(static_cast<std::int32_t>(static_cast<float>(minimap->getX()) - x),
                      static_cast<std::int32_t>(static_cast<float>(minimap->getY()) + y));
}

void UIFieldMiniMap::updateMinimapIcon(const Character& leader) {
    // Sizes and positions are settled by now: updateSize runs earlier in the frame, so put works
    // with the map as it will be shown.
    updateFacilities(leader);
    if (showingBigMapFlag)
        updateCharacters(leader);
    updateAnnounceIcons();
    const Vector2 place = getPlace(leader.GetPosition());
    put(*cameraArrow, place);
    put(*charaArrow, place);
    cameraArrow->setRotation(0, 0, -CameraManager::GetCameraField().GetNormalEulerAngle().y);
    charaArrow->setRotation(0, 0, -leader.GetRotationY());
    if (showingBigMapFlag)
        updateFootsteps(place);
}

// Takes the next icon of the pool and advances the caller's counter. Type None is turned away
// before an icon is spent on it, and once the pool is empty further points are left out.
void UIFieldMiniMap::showFacility(std::size_t& used, MiniMapIconType type, Vector3 position) {
    if (type == MiniMapIconType::None || used == minimapIcons.size())
        return;
    UIWrapImage& icon = *minimapIcons[used++];
    const IconCell cell = GetFacilityCell(type);
    icon.setUVPixel(cell.x, cell.y, MinimapIconSize, MinimapIconSize);
    icon.resume();
    put(icon, getPlace(position));
}

// Refills the pool from the start each frame. The order decides who gets an icon when there are
// more than 15 points: triggers first, then fishing, mining, and characters with an icon of their
// own. Icons left over are hidden, which also clears those of points that have gone.
void UIFieldMiniMap::updateFacilities(const Character& leader) {
    std::size_t used = 0;
    for (const MapTriggerData& trigger : _context.mapObjectResource->masterTriggerData.records)
        if (_context.triggerManager->IsEnabled(trigger))
            showFacility(used, static_cast<MiniMapIconType>(trigger.iconType), trigger.position);
    const auto showPoints = [&](const MapActionPointList& points, MiniMapIconType type) {
        for (std::int32_t i = 0; i < points.GetCount(); ++i)
            if (points.GetByIndex(i)->IsIconVisible())
                showFacility(used, type, points.GetByIndex(i)->GetPosition());
    };
    showPoints(_context.actionPointManager->fishings, MiniMapIconType::Fishing);
    showPoints(_context.actionPointManager->miningEvents, MiniMapIconType::Mining);
    for (const auto& character : _context.characterManager->characters)
        if (character.get() != &leader)
            showFacility(used, character->minimapIcon, character->GetPosition());
    for (; used < minimapIcons.size(); ++used)
        minimapIcons[used]->setSuspendImmediately();
}

void UIFieldMiniMap::updateCharacters(const Character& leader) {
    std::size_t used = 0;
    for (const auto& character : _context.characterManager->characters) {
        // Characters with a facility icon were already shown by updateFacilities and would
        // otherwise appear twice.
        if (character.get() == &leader || character->IsPet() || character->minimapIcon != MiniMapIconType::None)
            continue;
        if (used == characterIcons.size())
            break;
        UIWrapImage& icon = *characterIcons[used++];
        const IconCell cell = GetCharacterCell(*character, currentPartyId);
        icon.setUVPixel(cell.x, cell.y, 16, 16);
        icon.resume();
        put(icon, getPlace(character->GetPosition()));
    }
    for (; used < characterIcons.size(); ++used)
        characterIcons[used]->setSuspend();
}

void UIFieldMiniMap::updateFootsteps(Vector2 place) {
    const float now = engine::Time::GetUnscaled();
    // Looks for an image that has finished fading, since reusing one in the middle of its fade
    // would cut it short.
    const auto next = std::ranges::find_if(
        uiFootSteps, [](const Footstep& footstep) { return footstep.image->getSuspendedFlagWithOutClosing(); });
    // If no image is free, the check time stays as it is, so the step is tried again in the next
    // frame. A step is added each second whether or not the player has moved.
    if (now - footStepLastCheckTime >= kFootstepInterval && next != uiFootSteps.end()) {
        footStepLastCheckTime = next->shownTime = now;
        next->place = place;
        next->image->resume();
        // Restores full opacity on an image that may have faded out before.
        next->image->setAlphaColor(1);
    }
    for (const Footstep& footstep : uiFootSteps) {
        if (!footstep.image->getSuspendFlag() && now - footstep.shownTime >= FOOTSTEPS_LIFETIME)
            footstep.image->setSuspend();
        // Steps are stored as places on the map and put again each frame, so they keep to their
        // spot while the map changes size.
        put(*footstep.image, footstep.place);
    }
}

void UIFieldMiniMap::hideFootsteps() {
    for (const Footstep& footstep : uiFootSteps)
        if (footstep.image)
            footstep.image->setSuspendImmediately();
}

// Destinations

void UIFieldMiniMap::SetAnnounceIconSize(std::int32_t count) {
    // With an unchanged count, the icons keep their targets. Otherwise they are made anew without
    // targets, and the caller must set each one again.
    if (count == static_cast<std::int32_t>(navigationIcons.size()))
        return;
    for (const UIFieldAnnounceIcon& icon : navigationIcons)
        icon.icon->setDestroyImmediately();
    navigationIcons.clear();
    for (std::int32_t i = 0; i < count; ++i) {
        UIFieldAnnounceIcon& icon = navigationIcons.emplace_back();
        icon.icon = addIcon(24);
        icon.icon->setUVPixel(928, 104, 24, 32);
        // addIcon makes square icons, but this one is taller than it is wide.
        icon.icon->setSize(24, 32);
    }
}

void UIFieldMiniMap::SetAnnounceIconByCharacterId(std::int32_t index, std::int32_t characterId,
                                                  QuestOutsideOption type) {
    if (index >= static_cast<std::int32_t>(navigationIcons.size()))
        return;
    UIFieldAnnounceIcon& icon = navigationIcons[static_cast<std::size_t>(index)];
    icon.characterID = characterId;
    icon.type = type;
}

void UIFieldMiniMap::SetAnnounceIconToPosition(std::int32_t index, float x, float z, QuestOutsideOption type) {
    if (index >= static_cast<std::int32_t>(navigationIcons.size()))
        return;
    UIFieldAnnounceIcon& icon = navigationIcons[static_cast<std::size_t>(index)];
    // The height is left at 0 because getPlace doesn't use it.
    icon.position = {x, 0, z};
    icon.type = type;
    icon.trigger = true;
}

void UIFieldMiniMap::updateAnnounceIcons() {
    for (UIFieldAnnounceIcon& icon : navigationIcons) {
        // A character id takes precedence over a fixed position. The character's position is read
        // anew each frame, so the icon follows it; an entry with neither a character nor a
        // position is skipped.
        if (icon.characterID != -1) {
            const auto actor = _context.characterManager->GetActorById(icon.characterID);
            if (!actor || icon.type == QuestOutsideOption::None)
                continue;
            icon.position = actor->GetPosition();
        } else if (!icon.trigger) {
            continue;
        }
        icon.icon->resume();
        put(*icon.icon, getPlace(icon.position));
    }
}

} // namespace game
