#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>

namespace engine {
class SceneObject;
struct PointerEvent;
} // namespace engine

namespace game {

// Who hears a press. Whatever can be left or answered is a listener while it is open, and only the uppermost hears. A
// press that one took is used up for the frame, also when that one has closed by it; and nobody hears what has opened
// it.
//
//     _listener.Open(&window);
//     ... // each frame
//     if (KeyConfig::CancelDown(_listener))
//         Close();
//
// Few have to know of it: panels that ask something are a UIModal, menus have a level of the side panel, and a button
// with SetBackKey is pushed by the key as well.
class PressListener {
public:
    enum class Kind {
        Back,    // can be left by a key, and leaves all other keys and all touches to the others
        Cover,   // asks, tells, or waits: nothing else takes a key, or a touch
        Writing, // keys are text, whatever opens meanwhile
        Note     // takes touches over all that is covered, and no key
    };

    explicit PressListener(Kind kind) : _kind(kind) {}
    ~PressListener() { Close(); }
    PressListener(const PressListener& other) : _isForLessons(other._isForLessons), _kind(other._kind) {} // not open
    PressListener& operator=(const PressListener&) = delete;

    // Over all that is open. What belongs to it is on the same canvas; a scene itself has none.
    void Open(const engine::SceneObject* place = nullptr);
    void Close();
    void SetOpen(bool open, const engine::SceneObject* place = nullptr) { open ? Open(place) : Close(); }
    bool IsOpen() const { return _openFrame >= 0; }

    void AllowInLessons() { _isForLessons = true; } // also while one lets the player use nothing but what it shows

    enum class Key { Back, Other };
    bool Hears(Key key) const;
    bool Takes(bool isPressed, Key key) const; // whether a press is for it, which then is nobody else's

    // For what lies below all listeners, such as the walking player.
    static bool IsCovered(); // or somebody writes
    static bool IsTaken();   // what was pressed in this frame
    static void UseUp();     // that
    static bool AcceptsTouch(const engine::PointerEvent& event);
    static bool AcceptsDrag(const engine::PointerEvent& event);
    // While it is set, touches count only where it says so, and on what is allowed in lessons, which alone hears keys.
    static inline std::function<bool(const engine::PointerEvent& event)> lesson;
    static std::size_t GetOpenCount();
    static void Reset(); // the game begins

private:
    bool Covers(const PressListener& other) const; // one that opened before
    static const PressListener* GetTop(bool canBeBack);
    void Take() const;
    static bool IsAllowedInLessons(const engine::PointerEvent& event);

    bool _isForLessons = false;
    const Kind _kind;
    std::int32_t _openFrame = -1;
    std::int32_t _layer = 0; // of its canvas
};

} // namespace game
