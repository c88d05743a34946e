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
// readings to kanji, clause by clause. Derived classes arrange their keys and assign key codes; codes below
// SpecialKeyStart are their own.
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
    static constexpr std::int32_t KeyReserve = 1100; // derived classes have their own special keys from here on

    static constexpr float ReverseConversionPressTime = 0.5f; // when it is held so long, it goes backwards
    static constexpr float CapsLockHoldTime = 0.5f;
    static constexpr float FlickLength = 30; // pixels

    explicit LegacyUIKeyboard(LegacyUIInputView& view) : inputView(view) {}
    virtual ~LegacyUIKeyboard() = default;

    // Called by the input view.
    virtual void Update(float deltaTime);
    virtual void UpdateLayout() = 0;
    virtual void Change(); // commits the text, and clears the touches
    virtual void ChangeInput(LegacyUIKeyboardInputType nextType);
    virtual void ResetKeyboard();
    virtual void Enter();
    void ProcessDownEvent(const engine::PointerEvent& event);
    void ProcessMoveEvent(const engine::PointerEvent& event);
    void ProcessUpEvent(const engine::PointerEvent& event);

protected:
    using State = LegacyUIInputView::StateId;
    using Flick = LegacyUIKeyboardFlickDirection;

    // A finger on a key.
    struct PressInfo {
        std::int32_t GetFirstCode() const;
        std::int32_t GetCurrentCode() const;

        std::int32_t pointerId = 0;
        LegacyUIInputViewButton* firstObject = nullptr;
        LegacyUIInputViewButton* currentObject = nullptr;
        bool down = true; // true in the first update
        float currentRepTime = 0, currentTotalTime = 0;
        bool toggleable = true;                   // false once the finger has flicked
        const char* const* flickGuides = nullptr; // what each direction types; null for a key that can't be flicked
        Flick flickDirection = Flick::Center;
    };

    // A reading that is being converted to kanji. `phrases` are the candidates for its first clause.
    struct ConversionInfo {
        std::u32string clause, rest;
        std::vector<std::string> phrases;
        std::size_t phraseIndex = 0;
        std::u32string completeShortcut; // what was converted since the reading began, which is also learnt as a whole
        std::string completePhrase;
    };

    virtual void OnPointerDown(PressInfo& press);
    virtual void OnDefault(const PressInfo& press); // called when a key of the derived class is released
    virtual void StartInput();                      // commits what is being typed
    virtual void StartEdit();
    virtual void AddPhraseList(const std::u32string& editText, std::size_t clauseLength, ConversionInfo& conversion);
    virtual void AddText(std::u32string_view text);
    virtual void DeleteBackward();
    virtual void Left();
    virtual void Right();
    virtual void Space();
    virtual void Conversion(bool reverse);
    virtual void NextInput() {}

    // SetKeyLook sets a key's appearance by its code. UpdateEditKeyboard does so for keys that change while typing.
    void SetKeyLook(LegacyUIInputViewButton& button, std::int32_t code) const;
    void UpdateEditKeyboard();

    const std::u32string& GetReading() const { return inputView.GetLayer(State::Edit).text; }
    std::size_t GetReadingPosition() const { return inputView.GetLayer(State::Edit).position; }
    bool IsInput() const { return inputView.GetState() == State::Input; }
    bool IsEdit() const { return inputView.GetState() == State::Edit; }
    bool IsConversion() const { return inputView.GetState() == State::Conversion; }
    bool IsJapaneseInput() const; // whether readings are turned into kanji
    bool IsPressShift() const;

    // Adds the phrases for a reading, starting with those that the player has chosen before.
    static void AddPhrases(const std::u32string& reading, std::vector<std::string>& phrases);
    static void AddPhrase(std::string phrase, std::vector<std::string>& phrases); // not if it is empty or already there

    LegacyUIInputView& inputView;
    ConversionInfo conversionInfo;
    std::int32_t playSEId = 0; // played at the end of the update; 0 for none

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
    void StartConversion(std::size_t clauseLength); // 0 finds the longest clause that a dictionary knows
    void UpdateConversionClause();

    std::vector<PressInfo> pressInfos; // the oldest first; a second one means that the first holds the shift key
    HeldKey _heldKey;
    float _keyRepTime = 0;
};

} // namespace game
