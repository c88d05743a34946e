/*
 * Filters a fixed text, in which one word also begins a longer one, by the accepted list. The list
 * is static, so it outlives each run.
 */
#include "Fuzz.h"
#include "core/text/NgWord.h"

void Fuzz(std::span<const std::uint8_t> data) {
    if (game::NgWord::ngWordList.LoadBinary(data))
        game::NgWord::DeleteNGWord("cat catalog 爆弾 090-1234-5678");
}
