#pragma once

#include "ui/widgets/model/LegacyUICharacterLoadAndGesture.h"

#include <cstdint>
#include <memory>

namespace game {

struct AvatarRideData;
struct FieldContext;

// The model of a mount, as the ride menu shows it. A drag turns it, and tilts it a little.
class RidePreview {
public:
    explicit RidePreview(const FieldContext& context);
    ~RidePreview();
    RidePreview(const RidePreview&) = delete;

    void Show(const AvatarRideData& ride); // nothing when it does already
    void Hide();
    void Update(); // once a frame
    // Its middle, from the upper left of the canvas, and what it fits into there.
    void SetPlace(engine::Vector2 middle, engine::Vector2 size);

private:
    void InitModel();
    void Locate();
    void OnDrag(engine::Vector2 delta);

    const FieldContext& _context;
    LegacyUICharacterLoadAndGesture _view;
    std::shared_ptr<Character> _character; // null for none
    bool _isLoading = false;
    engine::Vector2 _middle, _size;
    engine::Vector2 _rotation; // the tilt, and the turn
    engine::Vector3 _extents;  // of the model as it was made
};

} // namespace game
