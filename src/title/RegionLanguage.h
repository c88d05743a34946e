#pragma once

#include "engine/app/Application.h"

#include <string_view>

namespace game {

// The language of an account's region. Returns `otherwise` where the game isn't offered.
inline engine::SystemLanguage GetRegionLanguage(std::string_view regionCode, engine::SystemLanguage otherwise) {
    using engine::SystemLanguage;
    return regionCode == "jp"   ? SystemLanguage::Japanese
           : regionCode == "en" ? SystemLanguage::English
           : regionCode == "kr" ? SystemLanguage::Korean
           : regionCode == "tw" ? SystemLanguage::ChineseTraditional
                                : otherwise;
}

} // namespace game
