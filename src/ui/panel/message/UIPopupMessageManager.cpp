/*
 * Keeps a fixed set of balloons and decides which one shows a message. Chat messages go to a
 * balloon directly, while the setReserved methods store their content in a single pending slot,
 * which updateNormal hands to showPopup when its time has come. Players, NPCs and messages without
 * a speaker each use their own range of one shared array; partner talk and menu talk have
 * dedicated balloons outside it. A balloon is always hidden first, then filled, resumed and
 * finally placed with setStartPosition.
 */
#include "ui/panel/message/UIPopupMessageManager.h"

#include "character/runtime/Character.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <utility>

namespace game {

using MessageType = UIPopupMessage::MESSAGE_TYPE;
using ReservedType = UIReservedPopupMessage::Type;

void UIPopupMessageManager::createObjects() {
    // Covers indexes 0 to 22, so game masters' extra balloons are of the same type as players'
    // balloons.
    for (std::size_t i = 0; i < NPC_POPUP_MESSAGE_START; ++i)
        opcPopupMessage[i] = addBalloon(*uiCanvas, MessageType::DEFAULT);
    opcPopupMessage[NPC_POPUP_MESSAGE_START] = addBalloon(*uiCanvas, MessageType::NPC_TALK);
    opcPopupMessage[TUTORIAL_POPUP_MESSAGE_START] = addBalloon(UICanvasManager::getCanvas(25), MessageType::TUTORIAL);
    // Kept out of the array, so that the search for a free or old balloon can't take these two for
    // other messages.
    choicePopup = addBalloon(*uiCanvas, MessageType::PARTNER_TALK);
    questMenuMessage = addBalloon(*uiCanvas, MessageType::PARTNER_TALK_QUEST_MENU);
}

UIPopupMessageManager::BalloonPtr UIPopupMessageManager::addBalloon(UICanvas& canvas, MessageType type) {
    auto balloon = std::make_shared<UIPopupMessage>(canvas, type);
    balloon->setOpenCloseAnimation(FADE);
    balloon->setIndependentResumeFlag(true);
    balloon->setSuspendImmediately();
    return addOptionalUIAndInstantiate(balloon);
}

// Finding and reusing balloons

std::span<const UIPopupMessageManager::BalloonPtr> UIPopupMessageManager::getBalloons(const CharacterPtr& character,
                                                                                      bool blank) const {
    const std::span all(opcPopupMessage);
    // Must come first, because the checks below dereference the character. A destroyed speaker is
    // treated like none and leads to the balloon at index 24.
    if (Character::IsNullOrDestroy(character))
        return all.subspan(TUTORIAL_POPUP_MESSAGE_START, 1);
    if (character->IsNonPlayer())
        return all.subspan(NPC_POPUP_MESSAGE_START, 1);
    return all.first(blank && character->isGm ? GMONLY_POPUP_MESSAGE_END : OPC_POPUP_MESSAGE_END);
}

UIPopupMessage* UIPopupMessageManager::searchPopupMessage(const CharacterPtr& character) const {
    const bool nobody = Character::IsNullOrDestroy(character);
    for (const BalloonPtr& balloon : getBalloons(character, false)) {
        const CharacterPtr& speaker = balloon->getCharacter();
        // Compares network IDs, so another Character object with the same ID still finds its
        // balloon.
        const bool same =
            nobody ? Character::IsNullOrDestroy(speaker) : speaker && speaker->NetworkId() == character->NetworkId();
        // A hidden balloon keeps its last speaker, so a matching speaker alone doesn't mean that a
        // message is showing.
        if (same && !balloon->getSuspendedFlagWithOutClosing())
            return balloon.get();
    }
    return nullptr;
}

// Prefers the speaker's visible balloon, then the first hidden one, then the one shown longest: if
// all are in use for 1 to 4.5 seconds, the one with 4.5 is taken. NPCs share a single balloon, so
// a new NPC message replaces that of another NPC. The ranges are never empty, so there is always a
// result.
UIPopupMessage& UIPopupMessageManager::getPopupMessage(const CharacterPtr& character) const {
    if (UIPopupMessage* own = searchPopupMessage(character))
        return *own;
    const std::span<const BalloonPtr> balloons = getBalloons(character, true);
    const auto blank = std::ranges::find_if(balloons, &UIBase::getSuspendedFlagWithOutClosing);
    return blank != balloons.end() ? **blank : **std::ranges::max_element(balloons, {}, &UIBase::getPassedTime);
}

// Showing and removing messages

void UIPopupMessageManager::setChatMessage(const CharacterPtr& character, std::string_view message,
                                           const UIImageData* imageData, std::int32_t speakerId,
                                           SPEAKER_MODE speakerMode) {
    UIPopupMessage& balloon = getPopupMessage(character);
    // The balloon can still show an older message. Hiding it first lets resume start it afresh,
    // and the older message's close callback isn't called.
    balloon.setSuspendImmediately();
    balloon.setCharacter(character);
    balloon.setStamp(imageData);
    balloon.setMessage(message);
    balloon.setAutoCloseTime(CLOSE_TIME_DEFAULT);
    balloon.setCloseEventArgs({.speakerMode = speakerMode, .speakerId = speakerId});
    // Removes the callback of an earlier message in this balloon, which would otherwise run when
    // the chat message closes.
    balloon.setCloseCallBack({});
    balloon.resume();
    balloon.setStartPosition();
}

void UIPopupMessageManager::showPopup(const UIReservedPopupMessage& reserved) {
    // Can clear the pending slot, so `reserved` must not refer to the content of
    // reservedPopupMessage.
    deleteMessage(reserved.character);
    UIPopupMessage& balloon =
        reserved.type == ReservedType::Default ? getPopupMessage(reserved.character) : setTalk(reserved);
    // For the other types, setTalk has already done these steps.
    if (reserved.type == ReservedType::Default) {
        balloon.setSuspendImmediately();
        balloon.setQuestFieldMessage(reserved.message);
        balloon.setAutoCloseTime(CLOSE_TIME_DEFAULT);
    }
    balloon.setCharacter(reserved.character);
    balloon.setCloseEventArgs(reserved.speaker);
    // Needed even though there is no stamp: it sets up the window's frame and size, and removes
    // the stamp of an earlier chat message.
    balloon.setStamp(nullptr);
    balloon.setCloseCallBack(reserved.closeCallback);
    balloon.resume();
    balloon.setStartPosition();
}

// Fills one of the two dedicated balloons; AlbumMenu shares the one for QuestMenu. The caller sets
// the rest and resumes it.
UIPopupMessage& UIPopupMessageManager::setTalk(const UIReservedPopupMessage& reserved) {
    UIPopupMessage& balloon = reserved.type == ReservedType::Talk ? *choicePopup : *questMenuMessage;
    balloon.setSuspendImmediately();
    std::string text = reserved.message;
    // AlbumMenu has no TalkData and uses the message as it is. If there is a TalkData but no
    // speaker, the female text is chosen.
    if (reserved.TalkData) {
        const bool male = reserved.character && reserved.character->GetGender() == GenderType::Male;
        text = male ? reserved.TalkData->maleMsg : reserved.TalkData->femaleMsg;
    }
    balloon.setQuestFieldMessage(TextUtil::Replace(text, reserved.value1, reserved.value2));
    balloon.setChoiceCallBack(reserved.talkCallback);
    // Allows 10 seconds instead of 5 if there is something to answer.
    balloon.setAutoCloseTime(reserved.choiceDatas.empty() ? CLOSE_TIME_DEFAULT : CLOSE_TIME_TALK);
    balloon.clearChoices();
    for (std::int32_t i = 0; const auto& [choice, next, action, value, speakId] : reserved.choiceDatas) {
        // The first empty text ends the list, even if others follow: "A", "", "B" gives one
        // choice. The limit keeps the index within 0 to 3.
        if (choice.empty() || i == UIPopupMessage::ANSOR_MAX)
            break;
        balloon.setChoice(i++, choice);
    }
    return balloon;
}

void UIPopupMessageManager::deleteMessage(const CharacterPtr& character) {
    if (UIPopupMessage* own = searchPopupMessage(character))
        own->setSuspend();
    // The search above covers only the array, so the partner's balloon is checked separately. It
    // has no speaker until its first talk.
    const CharacterPtr& partner = choicePopup->getCharacter();
    if (character && partner && partner->NetworkId() == character->NetworkId())
        choicePopup->setSuspend();
    questMenuMessage->setSuspend();
    // Compares the pointers, not the network IDs. Two null pointers match as well, so null removes
    // a pending message without a speaker.
    if (reservedPopupMessage && reservedPopupMessage->character == character)
        reservedPopupMessage.reset();
}

void UIPopupMessageManager::deleteAll() {
    for (const BalloonPtr& balloon : opcPopupMessage)
        balloon->setSuspendImmediately();
    choicePopup->setSuspendImmediately();
    questMenuMessage->setSuspendImmediately();
    reservedPopupMessage.reset();
}

bool UIPopupMessageManager::OnPointerClick(engine::Vector2 position, const engine::Camera* camera) {
    // Stops at the first balloon hit, so one tap closes at most one. The tutorial balloon is left
    // out, because its own button accepts pushes.
    return std::ranges::any_of(std::span(opcPopupMessage).first(TUTORIAL_POPUP_MESSAGE_START),
                               [&](const BalloonPtr& balloon) { return balloon->takeTap(position, camera); }) ||
           choicePopup->takeTap(position, camera);
}

// Showing delayed messages

void UIPopupMessageManager::updateNormal() {
    if (!reservedPopupMessage || engine::Time::Get() < reservedPopupMessage->resumeTime)
        return;
    // Empties the slot before showing, because showPopup can reset it while still reading the
    // content. Moving alone isn't enough: the optional would still hold a value and block later
    // messages.
    const UIReservedPopupMessage due = std::move(*reservedPopupMessage);
    reservedPopupMessage.reset();
    showPopup(due);
}

// Drops the new message, including its callbacks, if one is pending; the caller isn't told. For
// example, a message reserved at time 12 with delay 1.5 is due at 13.5, and another one reserved
// at 13 is lost. Even without a delay, the message waits for updateNormal.
void UIPopupMessageManager::reserve(UIReservedPopupMessage reserved, float delayTime) {
    if (reservedPopupMessage)
        return;
    reserved.resumeTime = engine::Time::Get() + delayTime;
    reservedPopupMessage = std::move(reserved);
}

void UIPopupMessageManager::setReservedMessage(CharacterPtr character, std::string message, std::int32_t speakerId,
                                               SPEAKER_MODE speakerMode, std::int32_t questId, float delayTime,
                                               CloseCallback callback) {
    // The inner braces follow the member order of CloseEventArgs (mode, quest, speaker), which
    // differs from the order of the parameters.
    reserve({.character = std::move(character),
             .message = std::move(message),
             .speaker = {speakerMode, questId, speakerId},
             .closeCallback = std::move(callback)},
            delayTime);
}

void UIPopupMessageManager::setReservedDefault(CharacterPtr character, std::string message) {
    reserve({.character = std::move(character), .message = std::move(message)});
}

void UIPopupMessageManager::setReservedMapMessage(CharacterPtr character, std::string message, float delayTime) {
    // Read before the move, which leaves `character` null. The caller must pass an existing
    // character.
    const std::int32_t id = character->NetworkId();
    setReservedMessage(std::move(character), std::move(message), id, SPEAKER_MODE::MAP_FIELD_SPEAKER, 0, delayTime, {});
}

void UIPopupMessageManager::setReservedOutSideScreenMessage(std::string message, CloseCallback closeCallback) {
    // With no character set, getBalloons selects the tutorial balloon.
    reserve({.message = std::move(message),
             .speaker = {.speakerMode = SPEAKER_MODE::QUEST_FIELD_NONSPEAKER},
             .closeCallback = std::move(closeCallback)});
}

void UIPopupMessageManager::setReservedTalk(CharacterPtr character, const PartnerSpeakData& talkData,
                                            std::string value1, std::string value2, Choices choiceDatas,
                                            TalkCallback talkCallback, CloseCallback closeCallback) {
    // Stores only the address of talkData, and setTalk reads it when the message is shown, so the
    // data must outlive the delay.
    reserve({.type = ReservedType::Talk,
             .character = std::move(character),
             .TalkData = &talkData,
             .value1 = std::move(value1),
             .value2 = std::move(value2),
             .choiceDatas = std::move(choiceDatas),
             .talkCallback = std::move(talkCallback),
             .closeCallback = std::move(closeCallback)});
}

void UIPopupMessageManager::setReservedQuestMenuTalk(CharacterPtr character, const PartnerSpeakData& talkData,
                                                     std::string value1, std::string value2, Choices choiceDatas,
                                                     TalkCallback callback) {
    // Sets no close callback, so only an answer is reported; closing by timeout goes unnoticed by
    // the caller. As above, talkData must stay alive until the message is shown.
    reserve({.type = ReservedType::QuestMenu,
             .character = std::move(character),
             .TalkData = &talkData,
             .value1 = std::move(value1),
             .value2 = std::move(value2),
             .choiceDatas = std::move(choiceDatas),
             .talkCallback = std::move(callback)});
}

void UIPopupMessageManager::setReservedAlbumMenuTalk(CharacterPtr character, std::string message) {
    reserve({.type = ReservedType::AlbumMenu, .character = std::move(character), .message = std::move(message)});
}

} // namespace game
