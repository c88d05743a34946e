/*
 * Hands out a fixed pool of nameplates to the characters around the leader and hangs two other
 * displays on them: the experience panels of the party and the gauge of a raid character. Each
 * frame, updateNormal first settles which character has which plate, and the later steps search
 * the plates for their character and take over its position and visibility. Experience events
 * reach the panels through FindStatus, which matches the ids that updateCharacterList has
 * assigned.
 */
#include "field/hud/nameplate/UIFieldCharacterManager.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "field/hud/nameplate/UIBattlePlayerStatusExp.h"
#include "field/hud/nameplate/UIFieldNameplateOnHead.h"
#include "net/ServerTime.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

// Compared with squared distances, thus as 900 and 225.
constexpr float kPlateDistance = 30, kNameDistance = 15; // from the player

} // namespace

UIFieldCharacterManager::UIFieldCharacterManager(UICanvas& canvas, const FieldContext& fieldContext,
                                                 std::shared_ptr<UIFieldTargetMenu> targetMenu)
    : UIBase(canvas), _fieldContext(fieldContext), uiFieldTargetMenu(std::move(targetMenu)) {}

void UIFieldCharacterManager::createObjects() {
    for (Plate& plate : uiStatusOnHead)
        plate = AddHidden(*this, std::make_shared<UIFieldNameplateOnHead>(*uiCanvas));
    for (auto& status : uiPlayerStatuses)
        status = AddHidden(*this, std::make_shared<UIBattlePlayerStatusExp>(*uiCanvas));
    const auto gauge = std::make_shared<UIGauge>(*uiCanvas);
    gauge->setGaugeType(UIGauge::HP_ONHEAD_ENEMY);
    gauge->setSize(320, 24);
    gauge->setIndependentScaleFlag(true);
    uiRaidLifeGauge = AddHidden(*this, gauge);
    uiRaidTimeText = AddHidden(*this, std::make_shared<UIWrapText>(*uiCanvas));
    uiRaidTimeText->setColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    addOptionalUIAndInstantiate(uiFieldTargetMenu);
}

void UIFieldCharacterManager::updateNormal() {
    // Has to precede the panels and the raid gauge, which would otherwise follow plates that are
    // about to be freed or reassigned.
    UpdatePlates();
    uiFieldTargetMenu->checkAddAndRemoveCharacter();
    UpdatePlayerStatuses();
    UpdateRaidGauge();
}

// Nameplates, assigned to the nearest characters

float UIFieldCharacterManager::GetSquaredDistance(const Character& character) const {
    const auto leader = _fieldContext.characterManager->GetLeaderCharacter();
    // Without a leader everyone counts as infinitely far away, so UpdatePlates frees all
    // nameplates and assigns none.
    if (!leader)
        return std::numeric_limits<float>::max();
    const engine::Vector3 way = leader->GetPosition() - character.GetPosition();
    return Dot(way, way);
}

bool UIFieldCharacterManager::HasPlate(const Character& character) const {
    // Compares addresses, so the answer concerns this very object and not another one with the
    // same id. UpdatePlates relies on it to give no character two plates.
    return std::ranges::any_of(uiStatusOnHead,
                               [&](const Plate& plate) { return plate->getCharacter().get() == &character; });
}

void UIFieldCharacterManager::Free(UIFieldNameplateOnHead& plate) {
    // A null character is what marks a plate as free for FindPlateFor.
    plate.setCharacter(nullptr, 0);
    plate.setSuspendImmediately();
}

// Returns a free nameplate, or that of a character farther away; null if all are in use for nearer ones.
UIFieldNameplateOnHead* UIFieldCharacterManager::FindPlateFor(const Character& character) {
    // Only a game master may take a free plate beyond the first 30. Another character finds `free
    // == end` even if the last two are unused, and must then compete by distance.
    const auto end = uiStatusOnHead.begin() + (character.isGm ? CHARACTER_ARRAY_MAX : NORMAL_CHARACTER_ARRAY_MAX);
    const auto free =
        std::find_if(uiStatusOnHead.begin(), end, [](const Plate& plate) { return !plate->getCharacter(); });
    if (free != end)
        return free->get();
    // An empty plate ranks as -1, below any squared distance. As at least the first 30 plates are
    // occupied here, the maximum is always an occupied one, and its character can be dereferenced
    // below.
    const auto farthest = std::ranges::max_element(uiStatusOnHead, {}, [this](const Plate& plate) {
        return plate->getCharacter() ? GetSquaredDistance(*plate->getCharacter()) : -1;
    });
    // At equal distances the present holder keeps the plate, so two characters can't take it from
    // each other in turn.
    if (GetSquaredDistance(*(*farthest)->getCharacter()) <= GetSquaredDistance(character))
        return nullptr;
    Free(**farthest);
    return farthest->get();
}

void UIFieldCharacterManager::UpdatePlates() {
    const auto& characters = _fieldContext.characterManager->characters;
    const auto isNear = [this](const Character& character) {
        return GetSquaredDistance(character) <= kPlateDistance * kPlateDistance;
    };
    // Plates of characters that have left the list or the range are released first, so that the
    // next loop can reuse them before it displaces anyone.
    for (const Plate& plate : uiStatusOnHead)
        if (const auto& character = plate->getCharacter();
            character && (std::ranges::find(characters, character) == characters.end() || !isNear(*character)))
            Free(*plate);
    for (const auto& character : characters) {
        // Skipping characters that already have a plate keeps assignments stable from frame to
        // frame.
        if (!character->displayNameVisible || !isNear(*character) || HasPlate(*character))
            continue;
        if (UIFieldNameplateOnHead* plate = FindPlateFor(*character))
            plate->setCharacter(character, _currentPartyId);
    }
    for (const Plate& plate : uiStatusOnHead)
        if (const auto& character = plate->getCharacter()) {
            plate->resume(); // the nameplate was suspended together with all others
            plate->setNearLeader(GetSquaredDistance(*character) < kNameDistance * kNameDistance);
        }
}

void UIFieldCharacterManager::updateCharacter(std::int32_t characterId) {
    for (const Plate& plate : uiStatusOnHead)
        if (const auto& character = plate->getCharacter();
            character && character->IsUser() && character->NetworkId() == characterId)
            plate->updateDisplayName();
}

// Experience of the player's own characters

void UIFieldCharacterManager::updateCharacterList(const SaveData& saveData) {
    for (std::size_t i = 0; i < uiPlayerStatuses.size(); ++i) {
        const std::int32_t id = saveData.GetPartyMemberId(static_cast<std::int32_t>(i));
        const bool isThere = _fieldContext.characterManager->GetUserById(id) != nullptr;
        // A party member who isn't on the field gets id 0, which FindStatus never returns, and its
        // panel closes without waiting for the timer.
        uiPlayerStatuses[i]->setCharacterId(isThere ? id : 0);
        if (!isThere)
            uiPlayerStatuses[i]->setSuspendImmediately();
    }
}

UIBattlePlayerStatusExp* UIFieldCharacterManager::FindStatus(std::int32_t characterId) const {
    const auto found =
        std::ranges::find_if(uiPlayerStatuses, [&](const auto& s) { return s->getCharacterId() == characterId; });
    // The check for 0 is needed because unassigned panels carry that id and would match. While
    // this manager is suspended the result is null as well, so gains arriving then are dropped
    // rather than shown later.
    return characterId != 0 && found != uiPlayerStatuses.end() && !getSuspendFlag() ? found->get() : nullptr;
}

void UIFieldCharacterManager::showExpStart(std::int32_t characterId, std::int32_t prevBaseLevel,
                                           std::int32_t nextBaseLevel, std::int32_t prevBaseExp,
                                           std::int32_t nextBaseExp, std::int32_t prevBaseNextExp,
                                           std::int32_t nextBaseNextExp) {
    if (UIBattlePlayerStatusExp* status = FindStatus(characterId))
        status->showExp(
            {characterId, prevBaseLevel, nextBaseLevel, prevBaseExp, nextBaseExp, prevBaseNextExp, nextBaseNextExp});
}

void UIFieldCharacterManager::showBaseLevelUp(std::int32_t characterId) {
    if (UIBattlePlayerStatusExp* status = FindStatus(characterId))
        status->showLevelUp();
}

bool UIFieldCharacterManager::isShowExp() const {
    return std::ranges::any_of(uiPlayerStatuses, [](const auto& status) { return status->isShowExp(); });
}

void UIFieldCharacterManager::UpdatePlayerStatuses() {
    for (const auto& status : uiPlayerStatuses) {
        // A panel whose time is up has suspended itself, so it mustn't be resumed here.
        if (!status->isShowExp())
            continue;
        const auto plate = std::ranges::find_if(uiStatusOnHead, [&](const Plate& each) {
            return each->getCharacter() && each->getCharacter()->IsUser() &&
                   each->getCharacter()->NetworkId() == status->getCharacterId();
        });
        // The panel needs a plate in view to be attached to. Its timer runs on regardless, so a
        // character that comes into view late shows it only for the remaining time.
        const bool isSeen = plate != uiStatusOnHead.end() && (*plate)->isInView();
        // Equal flags mean that the state is wrong: seen but suspended, or unseen but open.
        // Otherwise nothing is called, so an open panel isn't resumed again in each frame.
        if (isSeen == status->getSuspendFlag())
            status->resumeOrSuspend(isSeen);
        // With a height of 60 the centre is 30 - 16 = 14 below the plate's position, which puts
        // the top edge 16 above it.
        if (isSeen)
            status->setPosition((*plate)->getX(), (*plate)->getY() + status->getHeight() / 2 - 16);
    }
}

void UIFieldCharacterManager::UpdateRaidGauge() {
    const UIFieldNameplateOnHead* nearest = nullptr;
    // Only raid characters that hold a nameplate are considered, and the nearest one wins. If that
    // one is out of view, the gauge is hidden even when another is visible.
    for (const Plate& plate : uiStatusOnHead)
        if (plate->getCharacter() && plate->getCharacter()->IsRaid() &&
            (!nearest || GetSquaredDistance(*plate->getCharacter()) < GetSquaredDistance(*nearest->getCharacter())))
            nearest = plate.get();
    if (!nearest || !nearest->isInView()) {
        uiRaidLifeGauge->setSuspendImmediately();
        uiRaidTimeText->setSuspendImmediately();
        return;
    }
    const Character& raid = *nearest->getCharacter();
    const std::int64_t left =
        ServerTime::UtcTicksToServerTime(raid.limitedTick).ticks - _fieldContext.serverDateTime.ticks;
    // A limit that has passed gives 0 instead of a negative number. Division drops the rest, so
    // 119 seconds count as 1 minute and 59 as 0.
    const std::int64_t minutes = std::max<std::int64_t>(0, left / DateTime::TicksPerSecond) / 60;
    uiRaidLifeGauge->setPercentageImmediately(raid.GetHitPointPercentage());
    uiRaidTimeText->setText(TextUtil::Replace(
        _fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_RAID_TIME_LIMIT),
        std::to_string(minutes)));
    // Adding half the height puts the gauge's top edge at the plate's position.
    uiRaidLifeGauge->setPosition(nearest->getX(), nearest->getY() + uiRaidLifeGauge->getHeight() / 2);
    uiRaidTimeText->setPosition(nearest->getX(), nearest->getY() - 36);
    // Resumed only after value, text and position are set, so that no outdated state appears.
    // Gauge and text are always switched together, so the gauge's flag stands for both.
    if (uiRaidLifeGauge->getSuspendFlag()) {
        uiRaidLifeGauge->resume();
        uiRaidTimeText->resume();
    }
}

} // namespace game
