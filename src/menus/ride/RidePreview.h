#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"

#include <cstdint>
#include <memory>

namespace game {

struct AvatarRideData;
struct FieldContext;

// The model of a mount, as the ride menu shows it. A drag turns it, and tilts it a little.
class RidePreview {
public:
    struct Place {
        engine::Vector2 position; // where the model stands
        engine::Vector2 viewSize; // the room that the model has to fit into
        float highestScale;
    };

    explicit RidePreview(const FieldContext& context);
    ~RidePreview();
    RidePreview(const RidePreview&) = delete;

    void Show(const AvatarRideData& ride); // does nothing if it shows this model already
    void Hide();
    void Update(); // once a frame
    // The panel's place is measured from the canvas's upper left, and the model's from that of the panel.
    void SetPlace(engine::Vector2 panel, const Place& place);

private:
    void InitModel();
    void Locate();
    void OnDrag(engine::Vector2 delta);

    const FieldContext& _context;
    LegacyUICharacterLoadAndGesture _view;
    std::shared_ptr<Character> _character; // null for none
    bool _isLoading = false;
    engine::Vector2 _panel;
    Place _place{};
    engine::Vector2 _rotation; // x is the tilt, and y the turn
    engine::Vector3 _extents;  // half the size of the unscaled model
};

} // namespace game
