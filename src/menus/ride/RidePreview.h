#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"

#include <cstdint>
#include <memory>

namespace game {

struct AvatarRideData;
struct FieldContext;

// Shows the model of a mount in the ride menu. Dragging rotates it, and tilts it slightly.
class RidePreview {
public:
    struct Place {
        engine::Vector2 position; // of the model, from the panel's upper left corner
        engine::Vector2 viewSize; // area that the model has to fit into
        float highestScale;
    };

    explicit RidePreview(const FieldContext& context);
    ~RidePreview();
    RidePreview(const RidePreview&) = delete;

    void Show(const AvatarRideData& ride); // does nothing if this model is already shown
    void Hide();
    void Update(); // call once per frame
    // `panel`: relative to the canvas's upper left corner; `place`: relative to that of the panel.
    void SetPlace(engine::Vector2 panel, const Place& place);

private:
    void InitModel();
    void Locate();
    void OnDrag(engine::Vector2 delta);

    const FieldContext& _context;
    LegacyUICharacterLoadAndGesture _view;
    std::shared_ptr<Character> _character; // null if no mount is shown
    bool _isLoading = false;
    engine::Vector2 _panel;
    Place _place{};
    engine::Vector2 _rotation; // x: tilt, y: rotation
    engine::Vector3 _extents;  // half the size of the unscaled model
};

} // namespace game
