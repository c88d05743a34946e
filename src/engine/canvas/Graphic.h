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

// Base class of visible canvas elements. To create one, override BuildMesh, which is called when the mesh was marked as
// changed, the rectangle has changed, or the graphic was added to a canvas. The object must have a RectTransform.
class Graphic : public Component {
public:
    Color GetColor() const { return _color; }
    void SetColor(Color color);
    // Null for the canvas's default material.
    const std::shared_ptr<const Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<const Material> material);
    virtual std::shared_ptr<const Texture> GetMainTexture() const { return nullptr; } // null: plain white

    void MarkMeshChanged() { _meshChanged = true; }
    void MarkMaterialChanged() { _materialChanged = true; } // call this after changing the main texture, too

    RectTransform& GetRectTransform() const;
    Canvas* GetCanvas() const; // the canvas that renders this graphic
    // Rounds a point to a whole screen pixel if the canvas is pixel-perfect.
    Vector2 AdjustToPixels(Vector2 point) const;
    Rect GetAdjustedRect() const;

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    Graphic() = default;
    Graphic(const Graphic& other) : Component(other), _color(other._color), _material(other._material) {}

    // Fills the mesh, which has been cleared. The default is a rectangle in the graphic's colour.
    virtual void BuildMesh(CanvasMesh& mesh);
    // Whether the mesh must be rebuilt because of an external change, such as a new glyph atlas.
    virtual bool IsOutdated() const { return false; }
    // Whether all vertices are at whole-pixel offsets from the pivot. The pivot is then aligned to a pixel, so that the
    // graphic is sharp.
    virtual bool IsOnPixels() const { return false; }

private:
    friend class CanvasBatcher;

    bool UpdateMesh(); // true if the mesh was rebuilt
    bool TakeMaterialChange() { return std::exchange(_materialChanged, false); }

    Color _color;
    std::shared_ptr<const Material> _material;
    CanvasMesh _mesh;
    bool _meshChanged = true;
    bool _materialChanged = true;
    std::uint32_t _rectVersion = 0;
};

// Reads the template fields that all graphics have: "color" and "material".
void ReadGraphicFields(Graphic& graphic, FieldReader& read);

// Modifies the meshes of the graphics on its object after they have been built. Effects are applied in component order.
class MeshEffect : public Component {
public:
    virtual void ModifyMesh(CanvasMesh& mesh) = 0;

    void OnEnable() override;
    void OnDisable() override;

protected:
    void MarkMeshChanged();
};

} // namespace engine
