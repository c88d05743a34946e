#pragma once

#include "engine/canvas/CanvasMesh.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <utility>

namespace engine {

class Canvas;
class FieldReader;
class Material;
class RectTransform;
class Texture;

// Something visible on a canvas. It builds its own mesh when it is asked to, which is when it was marked, its rectangle
// changed, or it came to a canvas; derive and override BuildMesh. Its object needs a RectTransform.
class Graphic : public Component {
public:
    Color GetColor() const { return _color; }
    void SetColor(Color color);
    // Null for the canvas' own.
    const std::shared_ptr<const Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<const Material> material);
    virtual std::shared_ptr<const Texture> GetMainTexture() const { return nullptr; } // null for plain white

    void MarkMeshChanged() { _meshChanged = true; }
    void MarkMaterialChanged() { _materialChanged = true; } // or the main texture

    RectTransform& GetRectTransform() const;
    Canvas* GetCanvas() const; // the one that draws it
    // Moves a point to a whole pixel of the screen if the canvas is pixel-perfect.
    Vector2 AdjustToPixels(Vector2 point) const;
    Rect GetAdjustedRect() const;

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    Graphic() = default;
    Graphic(const Graphic& other) : Component(other), _color(other._color), _material(other._material) {}

    // Fills the cleared mesh. By default the rectangle in its colour.
    virtual void BuildMesh(CanvasMesh& mesh);
    // Whether something outside has changed what BuildMesh would give, such as the glyph atlas.
    virtual bool IsOutdated() const { return false; }
    // Whether all vertices lie whole pixels from the pivot. Then the pivot is drawn on a whole pixel, so that the
    // graphic is sharp.
    virtual bool IsOnPixels() const { return false; }

private:
    friend class CanvasBatcher;

    bool UpdateMesh(); // true if it was built anew
    bool TakeMaterialChange() { return std::exchange(_materialChanged, false); }

    Color _color;
    std::shared_ptr<const Material> _material;
    CanvasMesh _mesh;
    bool _meshChanged = true;
    bool _materialChanged = true;
    std::uint32_t _rectVersion = 0;
};

// What every graphic has in a template: "color" and "material".
void ReadGraphicFields(Graphic& graphic, FieldReader& read);

// Changes the mesh of the graphics on its object after they have built it, in the order of the components.
class MeshEffect : public Component {
public:
    virtual void ModifyMesh(CanvasMesh& mesh) = 0;

    void OnEnable() override;
    void OnDisable() override;

protected:
    void MarkMeshChanged();
};

} // namespace engine
