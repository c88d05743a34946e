#include "data/player/SaveData.h"

#include "engine/app/Application.h"

#include <cstddef>

namespace game {
namespace {

constexpr std::string_view kLanguagePath[] = {"ja", "en", "zh_cn", "ko", "zh_tw", "fr",
                                              "es", "de", "pt",    "ru", "id",    "th"};

} // namespace

SaveData::SaveData() : currentSystemLanguage(engine::SystemLanguage::Japanese) {}

void SaveData::ClearCharacterSaveData() {
    autoBattleEnabled = false;
    itemSortType = {};
    friendListSortType = {};
    haveSkillSortType = {};
    presentBoxSortType = {};
}

std::string SaveData::GetLanguagePath(std::string_view path, std::string_view filename, Language language) {
    return std::string(path).append(GetLanguageName(language)).append("/").append(filename);
}

std::string_view SaveData::GetLanguageName(Language language) {
    return kLanguagePath[static_cast<std::size_t>(language)];
}

Language SaveData::GetSystemLanguageToLanguage(engine::SystemLanguage systemLanguage) {
    switch (systemLanguage) {
        case engine::SystemLanguage::Japanese:
            return Language::Japanese;
        case engine::SystemLanguage::Korean:
            return Language::Korean;
        case engine::SystemLanguage::ChineseTraditional:
            return Language::ChineseTraditional;
        default:
            return Language::English;
    }
}

} // namespace game
