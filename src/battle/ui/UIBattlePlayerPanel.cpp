/*
 * Runs a sliding drawer as a state machine: updateNormal handles the toggle, moves the drawer
 * through Slide, and switches between the list of members and the buffs of one of them. Members
 * occupy fixed slots that are hidden and reused, and _memberFlag tells which slots are taken.
 * Positions derive from _panelffsetX, which Slide sets while the drawer moves and locateObjects
 * sets while it rests. The widgets come from createObjects, which has to run before members are
 * added.
 */
#include "battle/ui/UIBattlePlayerPanel.h"

#include "battle/BattleStatus.h"
#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/LegacyUIBattleBuffList.h"
#include "battle/ui/UIBattleCharacterStatus.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Time.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kMemberHeight = 46;

std::int32_t GetMembersTop() { return UIGlobal::uiScreen->getLandScapeFlag() ? 24 : 58; }

// Returns a pointer into the character's own battle status, so fetch it anew for each use instead
// of storing it. It is null for a status with character id 0, whose character isn't touched, and
// for a character without a battle context.
const BattleStatusEffectList* GetBuffs(const UIBattleCharacterStatus& status) {
    const CharacterBattleContext* context =
        status.getCharacterId() == 0 ? nullptr : status.getCharacter()->battleContext.get();
    return context ? &context->battleStatus->buffStatus : nullptr;
}

} // namespace

UIBattlePlayerPanel::UIBattlePlayerPanel(UICanvas& canvas, const FieldMessageResource& message,
                                         const LegacyUICreator& uiCreator)
    : UIBase(canvas), _message(message), _uiCreator(uiCreator) {
    setOpenCloseAnimation(FADE);
}

// Defined here because the header only declares LegacyUIBattleBuffList, and unique_ptr needs the
// complete type to delete it.
UIBattlePlayerPanel::~UIBattlePlayerPanel() = default;

void UIBattlePlayerPanel::createObjects() {
    _uiButtonPanelBack = addUI<UIWrapButton>();
    // The background covers the whole drawer, so it must yield touches to the members in front of
    // it.
    _uiButtonPanelBack->setColliderPriority(UIWrapButton::LOW);
    _uiPanelBack = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {472, 72, 8, 8}));
    _uiImageEdge = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {496, 64, 8, 8}));
    _uiImageShowButtonBack = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {160, 872, 72, 72}));
    _uiImageShowButton = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 448, .y = 0, .width = 64, .height = 72, .sheet = UIResource::COMMON_LOCALIZE_2}));
    _uiButtonShowPanelButton = addUI<UIWrapButton>();
    for (auto& status : _uiPlayerStatus)
        status = AddHidden(*this, std::make_shared<UIBattleCharacterStatus>(*uiCanvas));
    _uiSelectedPlayerStatus = AddHidden(*this, std::make_shared<UIBattleCharacterStatus>(*uiCanvas));
    _uiSelectedPlayerStatus->SetSelected();
    _uiBuffList = std::make_unique<LegacyUIBattleBuffList>(*uiCanvas, _message, _uiCreator);
    _uiBuffList->SetActive(false);
    // Comes last, because it positions all the widgets created above.
    locateObjects();
}

// The buff list was not added to this panel like the other widgets, so it is destroyed by hand.
void UIBattlePlayerPanel::destroyObjects() { _uiBuffList->Destroy(); }

// If the screen was hidden while the panel showed a member's buffs, return to the list of members.
void UIBattlePlayerPanel::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    _listener.Open();
    if (_state != State::Status)
        return;
    // The state is set before locateObjects, which then places the drawer fully open.
    SetState(State::Open);
    _uiSelectedPlayerStatus->setSuspendImmediately();
    ShowCharacterList();
    locateObjects();
}

void UIBattlePlayerPanel::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    // A hidden panel must not react to the back key; the listener opens again on resume.
    _listener.Close();
    // The buff list is null until createObjects has run.
    if (suspend && _uiBuffList)
        _uiBuffList->SetActive(false);
}

// Party

void UIBattlePlayerPanel::ResetMember() {
    _memberFlag = {};
    for (const auto& status : _uiPlayerStatus) {
        status->HideBattleLog();
        status->setSuspendImmediately();
    }
    // With the flags cleared no slot can raise the warning, so this stops the blinking at once.
    UpdateHpWarning();
}

// Takes the first free slot, so a newcomer fills a gap: if slot 1 of 0 to 2 was left, the next
// member goes there and not to slot 3. When all eight slots are taken, the call has no effect.
void UIBattlePlayerPanel::AddMember(const std::shared_ptr<Character>& character) {
    const auto free = std::ranges::find(_memberFlag, false);
    if (free == _memberFlag.end())
        return;
    *free = true;
    UIBattleCharacterStatus& status = *_uiPlayerStatus[static_cast<std::size_t>(free - _memberFlag.begin())];
    status.setCharacter(character);
    // While the buffs of a member are shown the list is hidden, and ShowCharacterList brings the
    // new member up later.
    if (_state != State::Status)
        status.resume();
}

void UIBattlePlayerPanel::LeaveMember(std::int32_t characterId) {
    for (std::size_t i = 0; i < _uiPlayerStatus.size(); ++i) {
        if (!_memberFlag[i] || _uiPlayerStatus[i]->getCharacterId() != characterId)
            continue;
        // The slot is free for AddMember from now on, even while its status is still closing. The
        // other members keep their places.
        _memberFlag[i] = false;
        _uiPlayerStatus[i]->setSuspend();
    }
}

void UIBattlePlayerPanel::SetBattleLog(std::int32_t characterId, std::string_view text) {
    // Messages that arrive during a slide or while buffs are shown are dropped, not kept for
    // later.
    if (_state != State::Close && _state != State::Open)
        return;
    for (std::size_t i = 0; i < _uiPlayerStatus.size(); ++i)
        if (_memberFlag[i] && _uiPlayerStatus[i]->getCharacterId() == characterId)
            _uiPlayerStatus[i]->SetBattleLog(text);
}

void UIBattlePlayerPanel::ShowCharacterList() {
    for (std::size_t i = 0; i < _uiPlayerStatus.size(); ++i)
        if (_memberFlag[i])
            _uiPlayerStatus[i]->resume();
}

// Opening and closing the drawer

void UIBattlePlayerPanel::SetState(State state) {
    // The timer restarts with the state, so that each slide begins at zero.
    _state = state;
    _moveTimer = 0;
}

bool UIBattlePlayerPanel::IsToggled() const {
    return _uiButtonShowPanelButton->getPushedFlag() || KeyConfig::BackKeyDown(_listener);
}

void UIBattlePlayerPanel::updateNormal() {
    switch (_state) {
        case State::Close:
            if (!IsToggled())
                break;
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            SetState(State::Opening);
            break;
        case State::Opening:
            Slide(State::Open);
            break;
        case State::Open:
            StateOpen();
            break;
        case State::Closing:
            Slide(State::Close);
            break;
        case State::Status:
            StateStatus();
            break;
    }
    UpdateHpWarning();
}

void UIBattlePlayerPanel::Slide(State end) {
    _moveTimer += engine::Time::GetDelta();
    const float way = std::min(_moveTimer / OpenCloseTime, 1.f), width = static_cast<float>(CloseOffsetX);
    _panelffsetX = end == State::Open ? width * way : width * (1 - way);
    if (way == 1)
        SetState(end);
    // Called after the state change, so that the last frame uses the exact offset of the resting
    // state.
    locateObjects();
}

void UIBattlePlayerPanel::StateOpen() {
    if (IsToggled()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return SetState(State::Closing);
    }
    for (std::size_t i = 0; i < _uiPlayerStatus.size(); ++i) {
        const UIBattleCharacterStatus& status = *_uiPlayerStatus[i];
        if (!_memberFlag[i] || !status.GetPushedFlag())
            continue;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        const BattleStatusEffectList* buffs = GetBuffs(status);
        // A member without buffs still gives the sound, but the list stays.
        if (buffs && buffs->effectNum > 0)
            ShowStatus(status);
        // Handles one member per frame, since ShowStatus has changed the state by now.
        return;
    }
}

// Buffs of a member

void UIBattlePlayerPanel::ShowStatus(const UIBattleCharacterStatus& status) {
    for (const auto& member : _uiPlayerStatus) {
        member->HideBattleLog();
        member->setSuspend();
    }
    // A separate status takes over the character, so this view doesn't depend on the slot, which
    // can be freed or reused meanwhile.
    _uiSelectedPlayerStatus->setCharacter(status.getCharacter());
    _uiSelectedPlayerStatus->resume();
    _uiBuffList->SetActive(true);
    SetState(State::Status);
}

void UIBattlePlayerPanel::StateStatus() {
    const BattleStatusEffectList* buffs = GetBuffs(*_uiSelectedPlayerStatus);
    // The view lasts until the buffs can't be reached any more, or the player toggles, touches the
    // background or touches the member. A toggle here leads back to the list instead of closing
    // the drawer. Buffs that run out don't end the view.
    if (buffs && !IsToggled() && !_uiButtonPanelBack->getPushedFlag() && !_uiSelectedPlayerStatus->GetPushedFlag())
        return _uiBuffList->Update(*buffs);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _uiSelectedPlayerStatus->setSuspend();
    _uiBuffList->SetActive(false);
    ShowCharacterList();
    SetState(State::Open);
}

// The drawer's handle and edge blink while a member has low HP.
void UIBattlePlayerPanel::UpdateHpWarning() {
    bool isWarning = false;
    for (std::size_t i = 0; i < _uiPlayerStatus.size(); ++i)
        isWarning |= _memberFlag[i] && _uiPlayerStatus[i]->IsHpWarning();
    // Lowering only green and blue turns the images red; 1 leaves their colours alone. The
    // fraction of the passed time makes the blinking repeat.
    const float rest = isWarning ? LegacyUIUtil::BlinkAnim(MathHelper::Frac(getPassedTime())) : 1;
    // The panel's alpha is passed on, or else the new colour would override the fade.
    for (const auto& image : {_uiImageShowButton, _uiImageShowButtonBack, _uiImageEdge})
        image->setColor({1, rest, rest, getAlphaColor()});
}

// Layout

void UIBattlePlayerPanel::locateObjects() {
    const std::int32_t left = static_cast<std::int32_t>(uiCanvas->getCoords().getLeftX()),
                       top = static_cast<std::int32_t>(uiCanvas->getCoords().getTopY()), height = uiCanvas->getHeight();
    // The drawer also covers the strip outside the safe area: with left = 40 it is 200 wide.
    CloseOffsetX = left + PanelWidth;
    if (_state == State::Close)
        _panelffsetX = 0;
    else if (_state == State::Open || _state == State::Status)
        _panelffsetX = static_cast<float>(CloseOffsetX);
    const auto offset = static_cast<std::int32_t>(_panelffsetX);
    // The handle stays inside the safe area, but the area beside it can be touched, too.
    const std::int32_t handle = std::max(left, offset), more = left > 0 ? 36 - std::min(36, offset) : 0;
    _uiImageShowButton->setPosition(handle + 31, top + 64);
    _uiImageShowButtonBack->setPosition(handle - 1, top + 64);
    _uiButtonShowPanelButton->setSize(64 + more, 72);
    _uiButtonShowPanelButton->setPosition(handle + (64 + more) / 2 - more, top + 64);
    _uiImageEdge->setSize(8, height);
    _uiImageEdge->setPosition(offset + 3, height / 2);
    _uiPanelBack->setSize(CloseOffsetX, height);
    _uiPanelBack->setPosition(offset - CloseOffsetX / 2 - 1, height / 2);
    _uiButtonPanelBack->setSize(CloseOffsetX, height);
    _uiButtonPanelBack->setPosition(offset - CloseOffsetX / 2 - 1, height / 2);
    locateMembers(offset, top + GetMembersTop());
}

// Slots keep their row even if those above are empty: slot 2 is 92 below the top. The selected
// status uses the row of slot 0, which is hidden while buffs are shown.
void UIBattlePlayerPanel::locateMembers(std::int32_t offset, std::int32_t top) {
    for (std::int32_t i = 0; i < PlayerMax; ++i)
        _uiPlayerStatus[static_cast<std::size_t>(i)]->setPosition(offset - 96, top + kMemberHeight * i);
    _uiSelectedPlayerStatus->setPosition(offset - 96, top);
    // The buff list is positioned from the centre of the canvas with y pointing up, hence the half
    // sizes and the reversed sign of top.
    _uiBuffList->SetPosition(
        static_cast<float>(offset - PanelWidth - uiCanvas->getWidth() / 2 + LegacyUIBattleBuffList::Width / 2),
        static_cast<float>(uiCanvas->getHeight() / 2 - top - 45 - LegacyUIBattleBuffList::Height / 2));
}

} // namespace game
