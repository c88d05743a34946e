/*
 * Writes `_color` into the renderer's overrides, using an editor with `copy` so that its other
 * overrides stay; without a renderer, nothing happens.
 */
#include "platform/material/MaterialInstance.h"

#include "engine/graphics/Renderer.h"
#include "platform/material/MaterialPropertyEditor.h"

namespace game {

void MaterialInstance::OnWake() {
    if (!_renderer)
        return;
    MaterialPropertyEditor editor(*_renderer, true);
    editor.SetMainColor(_color);
    editor.Apply();
}

void MaterialInstance::OnCloned(const engine::CloneMap& map) { _renderer = map(_renderer); }

} // namespace game
