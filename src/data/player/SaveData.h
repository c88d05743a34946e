#pragma once

#include "core/util/Language.h"
#include "data/player/CharacterData.h"
#include "data/player/ConfigData.h"
#include "data/player/save/TopicLists.h"
#include "data/player/social/UserContactListData.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
enum class SystemLanguage;
}

namespace game {

enum class CommunityFirendSortFilterType : std::int32_t;
enum class HaveSkillSortType : std::int32_t;
enum class ItemSortType : std::int32_t;
enum class PresentBoxSortType : std::int32_t;

struct FieldData {
    std::int32_t mapId = 0; // 0 until the first map of the field has loaded
};

struct ChatMessageList {
    std::vector<std::string> records;
};

// The player's progress and local state. One lives for the whole run; what belongs to a login is replaced in place.
class SaveData {
public:
    SaveData();

    void ClearCharacterSaveData(); // what one character chose in its lists

    // Where a file lies whose content depends on the language: folder, code of the language, name.
    static std::string GetLanguagePath(std::string_view path, std::string_view filename, Language language);
    std::string GetLanguagePath(std::string_view path, std::string_view filename) const {
        return GetLanguagePath(path, filename, language);
    }
    static std::string GetLanguagePath(std::string_view filename, Language language) {
        return GetLanguagePath("", filename, language);
    }
    std::string GetLanguagePath(std::string_view filename) const { return GetLanguagePath(filename, language); }
    static std::string_view GetLanguageName(Language language); // its folder
    std::string_view GetLanguageName() const { return GetLanguageName(language); }
    static Language GetSystemLanguageToLanguage(engine::SystemLanguage systemLanguage);

    const CharacterData& GetPlayer() const { return characterDatas[0]; }
    const CharacterData& GetPartner() const { return characterDatas[1]; }

    CharacterData characterDatas[2]; // the player's, and the partner
    FieldData fieldData;
    ConfigData configData;
    bool configDataLoaded = false; // from a file that was good
    UserContactListData contactListData;
    ChatMessageList chatLogMessages; // kept across maps and logins until the title
    std::vector<std::int32_t> achievementIdListForLog;
    WebTopicList webTopicList;
    ComebackTopicList comebackTopicList;
    InGameTopicList ingameTopicList;
    Language language = Language::Japanese;
    engine::SystemLanguage currentSystemLanguage; // the phone's, as the title found it
    ItemSortType itemSortType{};
    CommunityFirendSortFilterType friendListSortType{};
    HaveSkillSortType haveSkillSortType{};
    PresentBoxSortType presentBoxSortType{};
    bool autoBattleEnabled = false;
};

} // namespace game
