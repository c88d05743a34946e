/*
 * Keeps a text label over one character's head and decides when it can be seen. setCharacter picks
 * the colours and builds the text, which is rebuilt on resume because the display settings feed
 * into it. updateNormal then combines that result with the near-leader flag, the battle state and
 * the camera projection, and either suspends the label or moves and recolours it. createObjects
 * must have run before a character is set, and a character must be set before updateNormal runs,
 * since both pointers are used unchecked there.
 */
#include "field/hud/nameplate/UIFieldNameplateOnHead.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t kPlateSize = 152;

// An empty result means there is nothing to show, and updateDisplayName hides the label for it.
// Display names are escaped so that tag characters in them appear as plain text. The id-only mode
// returns early and so leaves out the trophy. With a visible trophy "Hero", name "Ann" and id 7,
// the fullest form is "Hero\nAnn\n7".
std::string GetNameplateText(const Character& character, const ConfigData& config) {
    const std::string id = std::to_string(character.NetworkId());
    std::string text;
    switch (config.GetDisplayNameType()) {
        case DisplayNameType::NameOnly:
            text = TextUtil::EscapeTags(character.GetDisplayName());
            break;
        case DisplayNameType::UserIdOnly:
            return id;
        case DisplayNameType::NameAndUserId:
            text = TextUtil::EscapeTags(character.GetDisplayName()) + "\n" + id;
            break;
        default:
            return {};
    }
    return config.IsTrophyVisible() && !character.GetTrophyName().empty() ? character.GetTrophyName() + "\n" + text
                                                                          : text;
}

} // namespace

UIFieldNameplateOnHead::UIFieldNameplateOnHead(UICanvas& canvas) : UIBase(canvas) { setSize(kPlateSize, kPlateSize); }

void UIFieldNameplateOnHead::createObjects() {
    uiTextName = addUI<UIWrapText>();
    uiTextName->setAnchor(POSX::CENTER, POSY::CENTER);
    uiTextName->setOutLine(true);
    uiTextName->setIndependentResumeFlag(true);
    // The label starts suspended, so isInView is false until updateNormal finds a place for it.
    uiTextName->setSuspendImmediately();
}

void UIFieldNameplateOnHead::setCharacter(std::shared_ptr<Character> newCharacter, std::int32_t partyId) {
    character = std::move(newCharacter);
    // Cleared before the null check, so that a freed nameplate doesn't keep the previous
    // character's visibility.
    displayNameVisible = false;
    if (!character)
        return;
    nameColor = UINameColor::getNameColor(*character, true, partyId);
    uiTextName->setOutLineColor(nameColor.outline);
    uiTextName->setColor(nameColor.name);
    updateDisplayName();
}

// The settings may have changed while the nameplate was hidden.
void UIFieldNameplateOnHead::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (character)
        updateDisplayName();
}

void UIFieldNameplateOnHead::updateDisplayName() {
    const std::string text = GetNameplateText(*character, GlobalData::saveData->configData);
    displayNameVisible = !text.empty();
    uiTextName->setText(text);
}

bool UIFieldNameplateOnHead::isInView() const { return !uiTextName->getSuspendFlag(); }

void UIFieldNameplateOnHead::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // The label is null until createObjects has run, and a position may be set before that.
    if (uiTextName)
        uiTextName->setPosition(newX, newY);
}

bool UIFieldNameplateOnHead::FindPlace(engine::Vector3& viewPosition) const {
    const CharacterSetting& setting = character->characterSetting;
    if (setting.nameplateViewPositionType != CharacterBattleNameplateViewPositionType::Fixed)
        return CameraManager::GetHeadViewPosition(*character, viewPosition, {0, 0.5f});
    // The fixed height grows with the character: a setting of 1.5 at scale 2 puts the name 3 units
    // above its position.
    const float height = setting.nameplateViewPositionY * character->GetScale();
    return CameraManager::GetViewPosition(character->GetPosition() + engine::Vector3{0, height, 0}, viewPosition);
}

void UIFieldNameplateOnHead::updateNormal() {
    engine::Vector3 place;
    const bool isHidden = character->IsPerson() && character->inBattleForSymbol; // like the character's model
    // FindPlace comes last, so the projection is skipped when another condition already hides the
    // name. It also means that place is used below only after FindPlace has succeeded.
    const bool isSeen = displayNameVisible && isNearLeader && !isHidden && FindPlace(place);
    uiTextName->resumeOrSuspend(isSeen);
    if (!isSeen)
        return;
    const UICoordinateSystem& coords = getCanvasManager().getCoords();
    setPosition(coords.convertFromViewportX(place.x), coords.convertFromViewportY(place.y));
    // The colour is chosen anew on each visible update, so the default case brings back the
    // character's own colour once an announcement ends.
    switch (character->outsideOption) {
        case QuestOutsideOption::CompleteAnnounce:
            return uiTextName->setColor(UINameColor::COMPLETE_ANNOUNCE_COLOR);
        case QuestOutsideOption::ProgressAnnounce:
            return uiTextName->setColor(UINameColor::PROGRESS_ANNOUNCE_COLOR);
        case QuestOutsideOption::OfferAnnounce:
            return uiTextName->setColor(UINameColor::OFFER_ANNOUNCE_COLOR);
        default:
            return uiTextName->setColor(nameColor.name);
    }
}

} // namespace game
