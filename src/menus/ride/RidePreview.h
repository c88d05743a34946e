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
        engine::Vector2 position; // where it stands
        engine::Vector2 viewSize; // what it fits into
        float highestScale;
    };

    explicit RidePreview(const FieldContext& context);
    ~RidePreview();
    RidePreview(const RidePreview&) = delete;

    void Show(const AvatarRideData& ride); // nothing when it does already
    void Hide();
    void Update();                                            // once a frame
    void SetPlace(engine::Vector2 panel, const Place& place); // from the panel's, which is from the canvas's upper left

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
    engine::Vector2 _rotation; // the tilt, and the turn
    engine::Vector3 _extents;  // of the model as it was made
};

} // namespace game
