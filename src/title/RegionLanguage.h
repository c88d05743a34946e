#pragma once

#include "engine/app/Application.h"

#include <string_view>

namespace game {

// The language of the region that an account belongs to, or the given one where the game isn't served there.
inline engine::SystemLanguage GetRegionLanguage(std::string_view regionCode, engine::SystemLanguage otherwise) {
    using engine::SystemLanguage;
    return regionCode == "jp"   ? SystemLanguage::Japanese
           : regionCode == "en" ? SystemLanguage::English
           : regionCode == "kr" ? SystemLanguage::Korean
           : regionCode == "tw" ? SystemLanguage::ChineseTraditional
                                : otherwise;
}

} // namespace game
