#pragma once

#include "ui/textinput/keyboard/LegacyUIInputView.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
struct PointerEvent;
}

namespace game {

class LegacyUIInputViewButton;

// Base class of keyboards for an input view. Handles touches, common keys, hardware keyboards, and the conversion of
// readings to kanji, clause by clause. Derived classes arrange their keys and assign key codes. They define the
// function of all codes below SpecialKeyStart.
class LegacyUIKeyboard {
public:
    static constexpr std::int32_t SpecialKeyStart = 1000;
    static constexpr std::int32_t KeyShift = 1000;
    static constexpr std::int32_t KeyLeft = 1001;
    static constexpr std::int32_t KeyRight = 1002;
    static constexpr std::int32_t KeyBackspace = 1003;
    static constexpr std::int32_t KeyReturn = 1004;
    static constexpr std::int32_t KeySpace = 1005;
    static constexpr std::int32_t KeyConversion = 1006;
    static constexpr std::int32_t KeyChangeInput = 1007;
    static constexpr std::int32_t KeyChangeKeyboard = 1008;
    static constexpr std::int32_t KeyReserve = 1100; // first code for special keys of derived classes

    static constexpr float ReverseConversionPressTime = 0.5f; // seconds; a longer press selects the previous candidate
    static constexpr float CapsLockHoldTime = 0.5f;
    static constexpr float FlickLength = 30; // minimum distance of a flick in pixels

    explicit LegacyUIKeyboard(LegacyUIInputView& view) : inputView(view) {}
    virtual ~LegacyUIKeyboard() = default;

    // Functions that the input view calls.
    virtual void Update(float deltaTime);
    virtual void UpdateLayout() = 0;
    virtual void Change(); // commits the text, and cancels touches
    virtual void ChangeInput(LegacyUIKeyboardInputType nextType);
    virtual void ResetKeyboard();
    virtual void Enter();
    void ProcessDownEvent(const engine::PointerEvent& event);
    void ProcessMoveEvent(const engine::PointerEvent& event);
    void ProcessUpEvent(const engine::PointerEvent& event);

protected:
    using State = LegacyUIInputView::StateId;
    using Flick = LegacyUIKeyboardFlickDirection;

    // The state of a finger that presses a key.
    struct PressInfo {
        std::int32_t GetFirstCode() const;
        std::int32_t GetCurrentCode() const;

        std::int32_t pointerId = 0;
        LegacyUIInputViewButton* firstObject = nullptr;
        LegacyUIInputViewButton* currentObject = nullptr;
        bool down = true; // whether this is the first update after the press
        float currentRepTime = 0, currentTotalTime = 0;
        bool toggleable = true;                   // whether the press can cycle through characters; false after a flick
        const char* const* flickGuides = nullptr; // the text for each direction; null if the key doesn't support flicks
        Flick flickDirection = Flick::Center;
    };

    // A reading that is being converted to kanji, clause by clause. `phrases` are the candidates for the first clause.
    struct ConversionInfo {
        std::u32string clause, rest;
        std::vector<std::string> phrases;
        std::size_t phraseIndex = 0;
        std::u32string completeShortcut; // reading of all clauses converted so far, to learn it as a whole
        std::string completePhrase;
    };

    virtual void OnPointerDown(PressInfo& press);
    virtual void OnDefault(const PressInfo& press); // called when a key defined by the derived class is released
    virtual void StartInput();                      // commits uncommitted text
    virtual void StartEdit();
    virtual void AddPhraseList(const std::u32string& editText, std::size_t clauseLength, ConversionInfo& conversion);
    virtual void AddText(std::u32string_view text);
    virtual void DeleteBackward();
    virtual void Left();
    virtual void Right();
    virtual void Space();
    virtual void Conversion(bool reverse);
    virtual void NextInput() {}

    // SetKeyLook sets the appearance of a key according to its code. UpdateEditKeyboard does this for keys that change
    // while the player types.
    void SetKeyLook(LegacyUIInputViewButton& button, std::int32_t code) const;
    void UpdateEditKeyboard();

    const std::u32string& GetReading() const { return inputView.GetLayer(State::Edit).text; }
    std::size_t GetReadingPosition() const { return inputView.GetLayer(State::Edit).position; }
    bool IsInput() const { return inputView.GetState() == State::Input; }
    bool IsEdit() const { return inputView.GetState() == State::Edit; }
    bool IsConversion() const { return inputView.GetState() == State::Conversion; }
    bool IsJapaneseInput() const; // whether readings are converted to kanji
    bool IsPressShift() const;

    // Adds the phrases for a reading. Those that the player has chosen before come first.
    static void AddPhrases(const std::u32string& reading, std::vector<std::string>& phrases);
    // Adds the phrase, unless it is empty or already in the list.
    static void AddPhrase(std::string phrase, std::vector<std::string>& phrases);

    LegacyUIInputView& inputView;
    ConversionInfo conversionInfo;
    std::int32_t playSEId = 0; // sound to play at the end of the update, or 0

private:
    struct HeldKey {
        std::int32_t key = 0;
        std::u32string text, shiftText;
    };

    void UpdateHardwareKeys(float deltaTime);
    void ActHardwareKey();
    void UpdatePress(float deltaTime, PressInfo& press);
    LegacyUIInputViewButton* GetNearButton(const engine::PointerEvent& event) const;
    PressInfo* FindPress(std::int32_t pointerId);
    static void UpdateFlick(PressInfo& press, const engine::PointerEvent& event);
    void SetSelectButton(const PressInfo* press);
    void FinishPress(std::size_t index);
    void Decide(const PressInfo& press);
    void OnShift(const PressInfo& press);
    void StartConversion(std::size_t clauseLength); // 0: the longest clause in the dictionaries
    void UpdateConversionClause();

    std::vector<PressInfo> pressInfos; // oldest first; while there are two, the first one is the shift key
    HeldKey _heldKey;
    float _keyRepTime = 0;
};

} // namespace game
