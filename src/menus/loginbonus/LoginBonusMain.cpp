/*
 * Presents the cards of the login bonus one after another in the field, with a character who
 * stands in for the player and greets them. Start prepares the scene, and Update must then be
 * called repeatedly: it waits for the character's model, opens the windows, shows each different
 * card until it's closed, and finally cleans up. The other players' characters and the leader are
 * hidden meanwhile, and Destroy brings them back. The presenter is optional, so every later step
 * has to work without one.
 */
#include "menus/loginbonus/LoginBonusMain.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/CameraTalkType.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Random.h"
#include "field/FieldContext.h"
#include "menus/loginbonus/UIFieldLoginBonus.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/message/UITalkWindow.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Row of MasterCoordinateData with the character who presents the cards.
constexpr std::int32_t loginBonusNavigater = 3000;

} // namespace

LoginBonusMain::LoginBonusMain() = default;
LoginBonusMain::~LoginBonusMain() { Destroy(); }

// Keeps only a pointer to the context, which therefore has to outlive the presentation, including
// the cleanup in Destroy.
void LoginBonusMain::Start(std::vector<LoginBonusParameter> items, const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _loginBonusItems = std::move(items);
    CreateNavigater();
    _state = StateId::Load;
}

void LoginBonusMain::CreateNavigater() {
    CharacterManager& characters = *_fieldContext->characterManager;
    // Without this row there's no presenter. Nobody is hidden then, and IsNavigaterLoaded lets the
    // cards start at once.
    if (!_fieldContext->masterDatas->masterCoordinateData->GetById(loginBonusNavigater))
        return;
    _player = characters.GetLeaderCharacter();
    for (const auto& character : characters.characters)
        if (character->IsUser() && character != _player) {
            // Remembers whom it hides, so that Destroy can activate exactly these characters
            // again.
            character->SetActive(false);
            _bystanders.push_back(character);
        }
    // The direction from the player to the camera, flattened so that the presenter faces the
    // camera without leaning up or down.
    engine::Vector3 way = CameraManager::GetCameraField().Posture.Position - _player->GetPosition();
    way.y = 0;
    _navigater = characters.AddUnknownCharacter(
        _player->GetPosition(), 0, 0,
        std::make_shared<CharacterCoordinateAvatarData>(loginBonusNavigater, *_fieldContext->masterDatas));
    _navigater->SetRotation(engine::Quaternion::LookRotation(way));
    _navigater->SetField();
    _navigater->displayNameVisible = _navigater->talkEnabled = false;
    // The presenter occupies the leader's position, so the leader must be hidden. The presenter
    // stays invisible as well until the model is ready, which IsNavigaterLoaded checks.
    _navigater->SetVisible(false);
    _player->SetVisible(false);
}

// Polled by Update during the Load state. False means keep waiting, while true means that the
// cards can start, with or without a presenter.
bool LoginBonusMain::IsNavigaterLoaded() {
    if (!_navigater)
        return true;
    if (!_partnerTimeout.IsOver(*_navigater))
        return false;
    if (!_navigater->IsModelAndMotionReady()) { // the character didn't load in time, so show only the card
        // Clearing the member makes Init, ViewCard and Destroy skip the presenter from here on.
        // The leader reappears now, because nobody takes that place any more.
        _fieldContext->characterManager->RemoveCharacter(std::exchange(_navigater, nullptr));
        _player->SetVisible(true);
        return true;
    }
    _navigater->modelObject->DuplicateMaterial();
    _navigater->modelObject->SetLightProbeEnabled(false);
    _navigater->SetVisible(true);
    return true;
}

// Runs once, after the question of the presenter is settled, since the camera needs a character to
// turn to. Both windows start suspended, so Update sees no open card and goes on to pick the first
// one.
void LoginBonusMain::Init() {
    PressListener::Rest();
    _talkWindow = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UITalkWindow>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_MINIMAP), UITalkWindow::WINDOW_TYPE::LOGIN_BONUS));
    _talkWindow->setSuspendImmediately();
    _stampCard = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldLoginBonus>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSYSTEM), *_fieldContext->messageResource,
        *_fieldContext->masterDatas, *_fieldContext->saveData));
    _stampCard->setSuspendImmediately();
    if (_navigater)
        CameraManager::CameraToTalk(0.6f, CameraTalkType::Right, *_navigater);
}

void LoginBonusMain::Destroy() {
    // Resetting the state first makes further calls do nothing. This matters because Update calls
    // Destroy at the end and the destructor calls it again.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    // The windows don't exist yet if this is called during the Load state.
    if (_stampCard)
        _stampCard->setDestroyImmediately();
    if (_talkWindow)
        _talkWindow->setDestroyImmediately();
    // Characters can disappear from the field during the presentation, so each one is checked
    // before it's touched.
    for (const auto& character : _bystanders)
        if (!Character::IsNullOrDestroy(character))
            character->SetActive(true);
    if (!Character::IsNullOrDestroy(_player))
        _player->SetVisible(true);
    if (!Character::IsNullOrDestroy(_navigater))
        _fieldContext->characterManager->RemoveCharacter(_navigater);
}

void LoginBonusMain::Update() {
    if (_state == StateId::Load) {
        if (!IsNavigaterLoaded())
            return;
        Init();
        _state = StateId::Update;
    }
    // Goes no further while a card is open. Otherwise each call does one step: show the chosen
    // card, examine the next item, or finish.
    if (_state != StateId::Update || UpdateStampCard())
        return;
    // The count advances when a card is shown, and TakeNext advances it for a skipped one. With
    // the cards 5, 5, 7 it shows the first 5, skips the second, shows 7 and ends with a count of
    // 3.
    if (std::exchange(_waitCardView, false))
        return ViewCard(_loginBonusItems[_loginBonusCount++]);
    if (_loginBonusCount < _loginBonusItems.size())
        return TakeNext();
    CameraManager::CameraToNormal();
    Destroy();
}

// If several presents have the same card, show that card only once.
void LoginBonusMain::TakeNext() {
    const auto next = _loginBonusItems.begin() + static_cast<std::ptrdiff_t>(_loginBonusCount);
    const auto isSame = [&](const LoginBonusParameter& item) { return item.CardID == next->CardID; };
    // Searches only the items before the next one, so the first item with a given card is the one
    // shown, even if the duplicates aren't adjacent.
    if (std::any_of(_loginBonusItems.begin(), next, isSame))
        ++_loginBonusCount;
    else
        _waitCardView = true;
}

void LoginBonusMain::ViewCard(const LoginBonusParameter& item) {
    using Emotion = AnimationGroupConstant;
    constexpr std::int32_t emotions[] = {Emotion::ANIM_EMOTION_HAPPY, Emotion::ANIM_EMOTION_SALUTATION_H,
                                         Emotion::ANIM_EMOTION_BYEBYE};
    _stampCard->ViewLoginBonusWindow(item);
    // Picks one of three greetings with consecutive message numbers. The emotion below is drawn
    // separately, and its range has to match the number of entries in the array.
    _talkWindow->setContentText(_fieldContext->messageResource->fieldMessage.GetMessage(
        FieldMsgNo::FIELD_MSG_LOGIN_BONUS_GREETING + engine::Random::Range(0, 3)));
    // The talk window is suspended between cards, so it has to be resumed for each one.
    _talkWindow->resume();
    if (_navigater)
        _navigater->PlayEmotion(emotions[engine::Random::Range(0, 3)]);
}

// Card

bool LoginBonusMain::UpdateStampCard() {
    if (_stampCard->getSuspendFlag())
        return false;
    // The order of the conditions matters, since CloseStampCard really closes the card. A press
    // that turns the page must not reach it, and the talk window goes away only if the card did
    // close.
    if (!_stampCard->getPushedPageChange() && _talkWindow->getPushedButton() && CloseStampCard())
        _talkWindow->setSuspend();
    return true;
}

// Refuses while the stamp animation is playing, so the player has to press again afterwards.
bool LoginBonusMain::CloseStampCard() {
    if (_stampCard->isStampAnimationPlaying())
        return false;
    _stampCard->Close();
    return true;
}

// Lets a click on the field close the card too. Returns true only if this click closed it, and
// false before the card window exists or while it's suspended.
bool LoginBonusMain::OnPointerClickField() { return _stampCard && !_stampCard->getSuspendFlag() && CloseStampCard(); }

} // namespace game
