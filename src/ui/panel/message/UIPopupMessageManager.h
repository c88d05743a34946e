#pragma once

#include "data/master/partner/MasterPartnerActionTalkData.h"
#include "ui/panel/message/UIPopupMessage.h"

#include <array>
#include <optional>
#include <span>
#include <string>

namespace game {

// The content of a speech balloon, which is shown immediately or after a delay.
struct UIReservedPopupMessage {
    enum class Type : std::int32_t { Default = 0, Talk = 1, QuestMenu = 2, AlbumMenu = 3 };

    Type type = Type::Default;
    std::shared_ptr<Character> character = {}; // the speaker, or null
    std::string message = {};
    UIPopupMessage::CloseEventArgs speaker = {}; // passed to the callback when the balloon closes
    const PartnerSpeakData* TalkData = nullptr;  // text for Talk and QuestMenu; depends on the speaker's gender
    std::string value1 = {}, value2 = {};        // values for the text's placeholders
    std::vector<PartnerActionTalkData::ChoiceData> choiceDatas = {};
    UIPopupMessage::TalkCallback talkCallback = {};
    UIPopupMessage::CloseCallback closeCallback = {};
    float resumeTime = 0; // when to show the balloon, in engine::Time
};

// Manages all speech balloons of the field. Further messages of a character replace the text in its balloon. If no
// balloon is free, the oldest one is reused. Only one delayed message can be pending. Until it is shown, further
// delayed messages are dropped.
class UIPopupMessageManager : public UIBase {
public:
    using Balloon = UIPopupMessage;
    using CharacterPtr = UIPopupMessage::CharacterPtr;
    using SPEAKER_MODE = UIPopupMessage::SPEAKER_MODE;
    using TalkCallback = UIPopupMessage::TalkCallback;
    using CloseCallback = UIPopupMessage::CloseCallback;
    using Choices = std::vector<PartnerActionTalkData::ChoiceData>;

    // Ranges of balloons by type of speaker: 20 for players, 3 more that only game masters use, one for NPCs, and one
    // for messages without a speaker.
    static constexpr std::size_t OPC_POPUP_MESSAGE_END = 20, GMONLY_POPUP_MESSAGE_END = 23;
    static constexpr std::size_t NPC_POPUP_MESSAGE_START = 23, TUTORIAL_POPUP_MESSAGE_START = 24;
    static constexpr std::size_t POPUP_MESSAGE_MAX = 25;
    static constexpr float CLOSE_TIME_DEFAULT = 5, CLOSE_TIME_TALK = 10; // seconds

    using UIBase::UIBase;

    // Shows a player's chat message. If `imageData` isn't null, shows this stamp instead.
    void setChatMessage(const CharacterPtr& character, std::string_view message, const UIImageData* imageData,
                        std::int32_t speakerId, SPEAKER_MODE speakerMode);

    void setReservedMessage(CharacterPtr character, std::string message, std::int32_t speakerId,
                            SPEAKER_MODE speakerMode, std::int32_t questId, float delayTime, CloseCallback callback);
    void setReservedDefault(CharacterPtr character, std::string message);
    void setReservedMapMessage(CharacterPtr character, std::string message, float delayTime);
    // Shows a message without a speaker.
    void setReservedOutSideScreenMessage(std::string message, CloseCallback closeCallback = {});
    void setReservedTalk(CharacterPtr character, const PartnerSpeakData& talkData, std::string value1,
                         std::string value2, Choices choiceDatas, TalkCallback talkCallback,
                         CloseCallback closeCallback);
    void setReservedQuestMenuTalk(CharacterPtr character, const PartnerSpeakData& talkData, std::string value1,
                                  std::string value2, Choices choiceDatas, TalkCallback callback);
    void setReservedAlbumMenuTalk(CharacterPtr character, std::string message);
    void showPopup(const UIReservedPopupMessage& reserved); // ignores resumeTime

    void deleteMessage(const CharacterPtr& character); // also removes the character's delayed message
    void deleteAll();                                  // removes all messages immediately, without calling callbacks

    Balloon* getNonSpeakerPopupMessage() const { return searchPopupMessage(nullptr); } // null if not found
    Balloon* searchPopupMessage(const CharacterPtr& character) const;
    bool checkAlreadySpeaking(const CharacterPtr& character) const { return searchPopupMessage(character); }

    // Call this for each tap on the field before anything else handles it. Returns whether the tap hit a balloon.
    bool OnPointerClick(engine::Vector2 position, const engine::Camera* camera);

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    using BalloonPtr = std::shared_ptr<UIPopupMessage>;

    BalloonPtr addBalloon(UICanvas& canvas, UIPopupMessage::MESSAGE_TYPE type);
    std::span<const BalloonPtr> getBalloons(const CharacterPtr& character, bool blank) const;
    Balloon& getPopupMessage(const CharacterPtr& character) const; // returns the character's balloon, or a free one
    Balloon& setTalk(const UIReservedPopupMessage& reserved);
    void reserve(UIReservedPopupMessage reserved, float delayTime = 0);

    std::array<BalloonPtr, POPUP_MESSAGE_MAX> opcPopupMessage;
    BalloonPtr choicePopup, questMenuMessage;
    std::optional<UIReservedPopupMessage> reservedPopupMessage;
};

} // namespace game
