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
        Back,    // closes on the back key, but lets all other keys and touches through
        Cover,   // a dialog or a loading indicator: blocks all other keys and touches
        Writing, // text input: receives all keys, even if other listeners open later
        Note     // an element shown over a dialog: receives touches, but no keys
    };

    explicit PressListener(Kind kind) : _kind(kind) {}
    ~PressListener() { Close(); }
    // The copy is closed, even if `other` is open.
    PressListener(const PressListener& other) : _isForTutorials(other._isForTutorials), _kind(other._kind) {}
    PressListener& operator=(const PressListener&) = delete;

    // Opens the listener above all others. `place`: any object on the listener's canvas, which then accepts touches;
    // null if the listener has no canvas, like that of a scene.
    void Open(const engine::SceneObject* place = nullptr);
    void Close();
    void SetOpen(bool open, const engine::SceneObject* place = nullptr) { open ? Open(place) : Close(); }
    bool IsOpen() const { return _openFrame >= 0; }

    // During a tutorial, only listeners with this flag receive input.
    void AllowInTutorials() { _isForTutorials = true; }

    enum class Key { Back, Other };
    bool Receives(Key key) const;
    bool Consumes(bool isPressed, Key key) const; // like Receives, but also consumes the press

    // Call this when something opens without the player's own action, such as an invitation. For this time, keys and
    // touches only reach text input, since they were meant for what was open before.
    static void Rest(float seconds = 0.6f);

    // For input that no listener handles, such as walking.
    static bool IsCovered();  // whether a listener blocks such input; true during text input
    static bool IsConsumed(); // whether the press of this frame was consumed, or is ignored because of Rest
    static void ConsumePress();
    static bool AcceptsTouch(const engine::PointerEvent& event);
    static bool AcceptsDrag(const engine::PointerEvent& event);
    // Set during a tutorial: returns whether the player may touch the target. All other touches, and all keys, only
    // reach listeners with AllowInTutorials.
    static inline std::function<bool(const engine::PointerEvent& event)> tutorialFilter;
    static std::size_t GetOpenCount();
    static void Reset(); // clears the consumed press and the rest; call this when the client starts

private:
    bool Covers(const PressListener& other) const; // whether this is above `other`, which must have been opened earlier
    static const PressListener* GetTop(bool canBeBack);
    void Take() const;
    static bool IsAllowedInTutorial(const engine::PointerEvent& event);

    bool _isForTutorials = false;
    const Kind _kind;
    std::int32_t _openFrame = -1;
    std::int32_t _layer = 0; // sorting order of the listener's canvas
};

} // namespace game
