#pragma once

#include "core/text/NgWordList.h"

#include <string>
#include <string_view>

namespace game {

// Profanity filter for text that the player types. Normalises text before comparing it: to upper-case full-width
// letters, full-width katakana and symbols. Ten digits in any notation count as a phone number, which isn't allowed
// either.
class NgWord {
public:
    static void Initialize() {}
    static void Terminate() {}

    static bool CheckNgWord(std::string_view text) { return CheckNgWord(text, ngWordList, okWordList); }
    static bool CheckNgWord(std::string_view text, const NgWordList& ngWords, const OkWordList& okWords);
    // Returns the normalised text with a * for each character of a banned word.
    static std::string DeleteNGWord(std::string_view text);

    static std::string UnifyString(std::string_view text);
    // Like UnifyString, but also converts number words and other notations of digits.
    static std::string UnifyNumberString(std::string_view text);
    static std::string ToNumberString(std::string_view text); // returns only the digits
    static bool IsPhoneNumberString(std::string_view text);

    static NgWordList ngWordList;
    static OkWordList okWordList;
};

} // namespace game
