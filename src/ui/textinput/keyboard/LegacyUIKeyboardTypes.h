#pragma once

namespace game {

enum class LegacyUIKeyboardType { JapaneseKana = 0, JapaneseRomaji = 1, Kaomoji = 2, Max = 3 };

// The kind of characters that a keyboard enters.
enum class LegacyUIKeyboardInputType {
    Default = 0, // hiragana
    Katakana = 1,
    ASCII = 2,
    NumbersAndPunctuation = 3,
    Max = 4,
};

// The layout of the hardware keyboard.
enum class LegacyUIKeyboardLayoutType { US = 0, USForJapanese = 1, JIS = 2, Max = 3 };

enum class LegacyUIReturnKeyType { Default = 0, Done = 1, Send = 2 };

enum class LegacyUIKeyboardFlickDirection { Center = 0, Left = 1, Up = 2, Right = 3, Down = 4 };

} // namespace game
