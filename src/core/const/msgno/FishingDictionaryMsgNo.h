#pragma once

#include <cstdint>

namespace game {

struct FishingDictionaryMsgNo {
    static constexpr std::int32_t FISH_DICT_ROOT_TITLE = 1;
    static constexpr std::int32_t FISH_DICT_TITLE = 2;
    static constexpr std::int32_t FISH_DICT_DETAIL = 3;
    static constexpr std::int32_t FISH_DICT_TITLE_DEFAULT = 4;
    static constexpr std::int32_t FISH_DICT_DESC_DEFAULT = 5;
    static constexpr std::int32_t FISH_DICT_NUM = 6;
    static constexpr std::int32_t FISH_DICT_SIZE = 7;
    static constexpr std::int32_t FISH_DICT_SIZE_MIN = 8;
    static constexpr std::int32_t FISH_DICT_SIZE_MAX = 9;
    static constexpr std::int32_t SIZE_PERIOD = 10;
    static constexpr std::int32_t SIZE_MM = 11;
    static constexpr std::int32_t SIZE_CM = 12;
    static constexpr std::int32_t SIZE_M = 13;
    static constexpr std::int32_t SIZE_CM_DECIMAL = 14;
    static constexpr std::int32_t SIZE_M_DECIMAL = 15;
    static constexpr std::int32_t FISH_DICT_LIST_TITLE = 16;
    static constexpr std::int32_t FISH_DICT_LIST_EMPTY = 17;
};

} // namespace game
