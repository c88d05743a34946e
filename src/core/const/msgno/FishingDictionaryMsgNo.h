#pragma once

#include <cstdint>

namespace game {

enum FishingDictionaryMsgNo : std::int32_t {
    FISH_DICT_ROOT_TITLE = 1,
    FISH_DICT_TITLE = 2,
    FISH_DICT_DETAIL = 3,
    FISH_DICT_TITLE_DEFAULT = 4,
    FISH_DICT_DESC_DEFAULT = 5,
    FISH_DICT_NUM = 6,
    FISH_DICT_SIZE = 7,
    FISH_DICT_SIZE_MIN = 8,
    FISH_DICT_SIZE_MAX = 9,
    SIZE_PERIOD = 10,
    SIZE_MM = 11,
    SIZE_CM = 12,
    SIZE_M = 13,
    SIZE_CM_DECIMAL = 14,
    SIZE_M_DECIMAL = 15,
    FISH_DICT_LIST_TITLE = 16,
    FISH_DICT_LIST_EMPTY = 17,
};

} // namespace game
