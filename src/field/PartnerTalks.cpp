/*
 * Makes the partner react to touches in the quest menu, and sends the partner's talks to the
 * display that suits the running scene. Two countdowns limit the reactions: TouchPartner starts
 * them and UpdatePartnerTalk runs them down, so the latter has to be called every frame. The
 * remaining methods pass requests on to the field and its scenes.
 */
#include "field/PartnerTalks.h"

#include "battle/BattleMain.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/ScreenshotMain.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPointManager.h"
#include "menus/quest/QuestMenuMain.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {
namespace {

constexpr float kPartnerTalkIntervalMin = 120, kPartnerTalkIntervalMax = 600, kPartnerTouchInterval = 10; // seconds

} // namespace

PartnerTalks::PartnerTalks(FieldMain& field) : _field(field), _context(field.fieldContext) {}

void PartnerTalks::OnPointerClick(engine::Vector2 position) {
    // The first match ends the search, so one click causes at most one reaction.
    for (const std::shared_ptr<Character>& character : _context.characterManager->characters)
        if (character->isActive && character->IsFollowingCharacter() && character->IsPartner() &&
            !character->IsBusy() && character->ContainsTouchArea(position))
            return TouchPartner();
}

void PartnerTalks::TouchPartner() {
    // The order matters: `questMenu` is used only once the menu is known to be running.
    if (!_context.sceneList->IsQuestMenuRun() || !_context.sceneList->questMenu->HasPartnerTalk())
        return;
    // A talk takes precedence over a simple reaction and starts both countdowns. If 300 seconds
    // are drawn, a touch after 5 seconds does nothing, one after 12 gets the touch reaction, and
    // one after 301 starts a talk again.
    if (_partnerTalkTime <= 0) {
        _context.partnerAction->Action(PartnerActionTrigger::NaviTalkMode);
        _partnerTalkTime = engine::Random::Range(kPartnerTalkIntervalMin, kPartnerTalkIntervalMax);
        _partnerTouchTime = kPartnerTouchInterval;
    } else if (_partnerTouchTime <= 0) {
        _context.partnerAction->Action(PartnerActionTrigger::NaviTouchPartner);
        _partnerTouchTime = kPartnerTouchInterval;
    }
}

void PartnerTalks::UpdatePartnerTalk() {
    const float deltaTime = engine::Time::GetDelta();
    // A countdown may end slightly below zero, which is why TouchPartner tests for `<= 0`.
    for (float* time : {&_partnerTalkTime, &_partnerTouchTime})
        if (*time > 0)
            *time -= deltaTime;
    _context.partnerAction->Update(deltaTime);
}

void PartnerTalks::PlayTalk(const std::shared_ptr<Character>& partner, const PartnerTalk& talk,
                            std::function<void()> closeCallback) {
    UIPopupMessageManager& balloons = *_context.uiPopupMessageManager;
    // The partner may be null or have no animated face; the talk is then shown without lip
    // movement.
    const auto moveLips = [&] {
        if (partner && partner->modelObject && partner->modelObject->humanFacialAnimation)
            partner->modelObject->humanFacialAnimation->SetLipSyncCount(3);
    };
    // The quest menu wins over the album, and both show the talk even if the player has hidden
    // partner talks in the settings.
    if (_context.sceneList->IsQuestMenuRun()) {
        moveLips();
        balloons.setReservedQuestMenuTalk(partner, *talk.data, talk.value1, talk.value2, talk.choiceDatas,
                                          talk.callback);
    } else if (_context.sceneList->IsAlbumRun()) {
        moveLips();
        // The album takes only the first value, without choices or a callback.
        balloons.setReservedAlbumMenuTalk(partner, talk.value1);
    } else if (_context.saveData->configData.IsPartnerTalkVisible()) {
        // Only this branch uses `closeCallback`; in the menus, or with talks hidden, it is
        // dropped. It must not be empty here, since calling an empty std::function throws. The
        // closure owns it, because the balloon closes after this method has returned.
        balloons.setReservedTalk(partner, *talk.data, talk.value1, talk.value2, talk.choiceDatas, talk.callback,
                                 [close = std::move(closeCallback)](auto&&...) { close(); });
    }
}

std::int32_t PartnerTalks::GetTreasureCount() const { return _context.actionPointManager->treasures.GetCount(); }

bool PartnerTalks::IsBattleRun() const { return _context.sceneList->IsBattleRun(); }
// Call this only while IsBattleRun is true, since `battle` is dereferenced unchecked.
void PartnerTalks::PlayBattleTalk(const PartnerTalk& talk) { _context.sceneList->battle->PlayPartnerTalk(talk); }
void PartnerTalks::OpenWorldMap() { _field.sceneDirector.TransitionWorldMapMenuMode(false); }
void PartnerTalks::OpenStatusMenu() { _field.sceneDirector.TransitionStatusMenuMode(false); }
void PartnerTalks::EnterScreenshotMode() { _field.TransitionScreenshotMode(ScreenshotType::Default); }

} // namespace game
