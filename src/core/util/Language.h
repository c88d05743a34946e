#pragma once

namespace game {

// Languages that content is available in.
enum class Language {
    Japanese = 0,
    English = 1,
    ChineseSimplified = 2,
    Korean = 3,
    ChineseTraditional = 4,
    French = 5,
    Spanish = 6,
    German = 7,
    Portuguese = 8,
    Russian = 9,
    Indonesian = 10,
    Thai = 11,
    Max = 12,
    Unknown = 12,
};

} // namespace game
