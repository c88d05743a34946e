#pragma once

#include "engine/app/Application.h"

#include <string_view>

namespace game {

// Returns the language of the account's region, or `otherwise` if the game isn't available there.
inline engine::SystemLanguage GetRegionLanguage(std::string_view regionCode, engine::SystemLanguage otherwise) {
    using engine::SystemLanguage;
    return regionCode == "jp"   ? SystemLanguage::Japanese
           : regionCode == "en" ? SystemLanguage::English
           : regionCode == "kr" ? SystemLanguage::Korean
           : regionCode == "tw" ? SystemLanguage::ChineseTraditional
                                : otherwise;
}

} // namespace game
