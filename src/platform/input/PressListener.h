#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>

namespace engine {
class SceneObject;
struct PointerEvent;
} // namespace engine

namespace game {

// Decides what receives a key press or touch. Everything that the player can close or answer is a listener while it is
// open, and only the topmost one receives a press. Once a listener has consumed a press, no other receives it in that
// frame, even if the listener closes. The press that opens a listener isn't sent to it.
//
//     _listener.Open(&window);
//     ... // each frame
//     if (KeyConfig::CancelDown(_listener))
//         Close();
//
// Most code doesn't need it directly: dialogs are a UIModal, menus have a level of the side panel, and the back key
// also presses a button with SetBackKey.
class PressListener {
public:
    enum class Kind {
        Back,    // can be left by a key, and leaves all other keys and all touches to the others
        Cover,   // a dialog or a wait: blocks all other keys and touches
        Writing, // keys are text, whatever opens meanwhile
        Note     // receives touches even above a dialog, but no keys
    };

    explicit PressListener(Kind kind) : _kind(kind) {}
    ~PressListener() { Close(); }
    PressListener(const PressListener& other) : _isForLessons(other._isForLessons), _kind(other._kind) {} // not open
    PressListener& operator=(const PressListener&) = delete;

    // Opens it above all others. `place` is an object on its canvas, where touches are also allowed; scenes have none.
    void Open(const engine::SceneObject* place = nullptr);
    void Close();
    void SetOpen(bool open, const engine::SceneObject* place = nullptr) { open ? Open(place) : Close(); }
    bool IsOpen() const { return _openFrame >= 0; }

    void AllowInLessons() { _isForLessons = true; } // during a tutorial, others receive nothing

    enum class Key { Back, Other };
    bool Hears(Key key) const;
    bool Takes(bool isPressed, Key key) const; // also consumes the press

    // For everything below all listeners, such as walking.
    static bool IsCovered(); // also while the player writes
    static bool IsTaken();   // whether this frame's press was consumed
    static void UseUp();     // consumes this frame's press
    static bool AcceptsTouch(const engine::PointerEvent& event);
    static bool AcceptsDrag(const engine::PointerEvent& event);
    // Set during a tutorial: returns whether the player may touch the target. Otherwise, only listeners with
    // AllowInLessons receive touches, and only these receive keys.
    static inline std::function<bool(const engine::PointerEvent& event)> lesson;
    static std::size_t GetOpenCount();
    static void Reset(); // call it when the game starts

private:
    bool Covers(const PressListener& other) const; // whether this is above `other`, which was opened before
    static const PressListener* GetTop(bool canBeBack);
    void Take() const;
    static bool IsAllowedInLessons(const engine::PointerEvent& event);

    bool _isForLessons = false;
    const Kind _kind;
    std::int32_t _openFrame = -1;
    std::int32_t _layer = 0; // sorting order of its canvas
};

} // namespace game
