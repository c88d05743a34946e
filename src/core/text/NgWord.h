#pragma once

#include "core/text/NgWordList.h"

#include <string>
#include <string_view>

namespace game {

// Decides whether a text that the player typed may be used, and masks what is wrong with one that may not. Texts are
// compared in one form: capital full-width letters, full-width katakana and symbols. Ten digits, however they are
// written, count as a phone number.
class NgWord {
public:
    static void Initialize() {}
    static void Terminate() {}

    static bool CheckNgWord(std::string_view text) { return CheckNgWord(text, ngWordList, okWordList); }
    static bool CheckNgWord(std::string_view text, const NgWordList& ngWords, const OkWordList& okWords);
    // The text in that form, with a * for each character of a banned word.
    static std::string DeleteNGWord(std::string_view text);

    static std::string UnifyString(std::string_view text);
    static std::string UnifyNumberString(std::string_view text); // written digits and their readings become digits too
    static std::string ToNumberString(std::string_view text);    // the digits alone
    static bool IsPhoneNumberString(std::string_view text);

    static NgWordList ngWordList;
    static OkWordList okWordList;
};

} // namespace game
