#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Character;
enum class ChatType;
enum class MissionAchievementMissionCategory;
enum class PartnerActionTrigger;
struct EmotionData;

// Interface between the chat and the field.
class IChatField {
public:
    virtual const std::shared_ptr<Character>& GetLeaderCharacter() const = 0; // the character that the player controls
    // Shows a chat message in the log and above the speaker.
    virtual void AddChatData(std::int32_t characterId, std::string_view name, std::string_view message,
                             ChatType chatType, bool gm, std::int64_t msgId, float talkTime) = 0;
    virtual void StartEmotion(const std::shared_ptr<Character>& character, const EmotionData& emotion) = 0;
    virtual void StartPartnerAction(PartnerActionTrigger trigger, std::int32_t argument) = 0;
    virtual void CountProgress(MissionAchievementMissionCategory category, std::int32_t count) = 0;
    virtual bool IsCasinoRun() const = 0; // whether the player is in a casino game

protected:
    ~IChatField() = default;
};

} // namespace game
