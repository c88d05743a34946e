#pragma once

#include "data/master/partner/MasterPartnerActionTalkData.h"
#include "ui/panel/message/UIPopupMessage.h"

#include <array>
#include <optional>
#include <span>
#include <string>

namespace game {

// What a balloon is to say, now or a little later.
struct UIReservedPopupMessage {
    enum class Type : std::int32_t { Default = 0, Talk = 1, QuestMenu = 2, AlbumMenu = 3 };

    Type type = Type::Default;
    std::shared_ptr<Character> character = {}; // null for none
    std::string message = {};
    UIPopupMessage::CloseEventArgs speaker = {}; // handed back when the balloon closes
    const PartnerSpeakData* TalkData = nullptr;  // the text of Talk and QuestMenu, by the speaker's gender
    std::string value1 = {}, value2 = {};        // these words replace the placeholders of the text
    std::vector<PartnerActionTalkData::ChoiceData> choiceDatas = {};
    UIPopupMessage::TalkCallback talkCallback = {};
    UIPopupMessage::CloseCallback closeCallback = {};
    float resumeTime = 0; // shown when engine::Time reaches this
};

// All speech balloons of the field. Who speaks again keeps the balloon; when there is none left, the one that has been
// there for longest is taken. One balloon can be reserved for later; while it waits, further reservations are dropped.
class UIPopupMessageManager : public UIBase {
public:
    using Balloon = UIPopupMessage;
    using CharacterPtr = UIPopupMessage::CharacterPtr;
    using SPEAKER_MODE = UIPopupMessage::SPEAKER_MODE;
    using TalkCallback = UIPopupMessage::TalkCallback;
    using CloseCallback = UIPopupMessage::CloseCallback;
    using Choices = std::vector<PartnerActionTalkData::ChoiceData>;

    // Which balloons are for whom. Game masters may also use those behind the ones of other players.
    static constexpr std::size_t OPC_POPUP_MESSAGE_END = 20, GMONLY_POPUP_MESSAGE_END = 23;
    static constexpr std::size_t NPC_POPUP_MESSAGE_START = 23, TUTORIAL_POPUP_MESSAGE_START = 24;
    static constexpr std::size_t POPUP_MESSAGE_MAX = 25;
    static constexpr float CLOSE_TIME_DEFAULT = 5, CLOSE_TIME_TALK = 10; // seconds

    using UIBase::UIBase;

    // Shows what a player says. `imageData` is a stamp to be shown instead, or null.
    void setChatMessage(const CharacterPtr& character, std::string_view message, const UIImageData* imageData,
                        std::int32_t speakerId, SPEAKER_MODE speakerMode);

    void setReservedMessage(CharacterPtr character, std::string message, std::int32_t speakerId,
                            SPEAKER_MODE speakerMode, std::int32_t questId, float delayTime, CloseCallback callback);
    void setReservedDefault(CharacterPtr character, std::string message);
    void setReservedMapMessage(CharacterPtr character, std::string message, float delayTime);
    void setReservedOutSideScreenMessage(std::string message, CloseCallback closeCallback = {}); // it has no speaker
    void setReservedTalk(CharacterPtr character, const PartnerSpeakData& talkData, std::string value1,
                         std::string value2, Choices choiceDatas, TalkCallback talkCallback,
                         CloseCallback closeCallback);
    void setReservedQuestMenuTalk(CharacterPtr character, const PartnerSpeakData& talkData, std::string value1,
                                  std::string value2, Choices choiceDatas, TalkCallback callback);
    void setReservedAlbumMenuTalk(CharacterPtr character, std::string message);
    void showPopup(const UIReservedPopupMessage& reserved); // at once

    void deleteMessage(const CharacterPtr& character); // also what is reserved for it
    void deleteAll();                                  // at once, and nobody is told

    Balloon* getNonSpeakerPopupMessage() const { return searchPopupMessage(nullptr); } // null for none, also below
    Balloon* searchPopupMessage(const CharacterPtr& character) const;
    bool checkAlreadySpeaking(const CharacterPtr& character) const { return searchPopupMessage(character); }

    // To be called for each tap on the field before anything else takes it. Returns whether the tap hit a balloon.
    bool OnPointerClick(engine::Vector2 position, const engine::Camera* camera);

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    using BalloonPtr = std::shared_ptr<UIPopupMessage>;

    BalloonPtr addBalloon(UICanvas& canvas, UIPopupMessage::MESSAGE_TYPE type);
    std::span<const BalloonPtr> getBalloons(const CharacterPtr& character, bool blank) const;
    Balloon& getPopupMessage(const CharacterPtr& character) const; // the one that the character has, or else a free one
    Balloon& setTalk(const UIReservedPopupMessage& reserved);
    void reserve(UIReservedPopupMessage reserved, float delayTime = 0);

    std::array<BalloonPtr, POPUP_MESSAGE_MAX> opcPopupMessage;
    BalloonPtr choicePopup, questMenuMessage;
    std::optional<UIReservedPopupMessage> reservedPopupMessage;
};

} // namespace game
