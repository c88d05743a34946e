#pragma once

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/Shader.h"
#include "engine/math/Matrix.h"

#include <array>
#include <cstdint>
#include <memory>
#include <utility>

namespace engine {

class Texture2D;
struct ShaderUniform;

// Shader inputs for camera and scene. Must match the uniform block "Frame" in ShaderSource.cpp.
struct FrameValues {
    Matrix4x4 viewProjection, shadowMatrix;
    Vector4 cameraPosition, cameraPlanes, sunDirection, sunColor, fogColor, fogRange, time;
    std::array<Vector4, 12> keptInView;
};

// Executes the draw calls of a sorted queue with as few state changes as possible.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;

    void BeginFrame();
    // `instead` replaces all shaders. Pass -1 draws all passes.
    void Draw(const FrameValues& frame, const RenderQueue& queue, const Shader* instead = nullptr,
              std::int32_t pass = -1);

    FrameStatistics statistics;
    std::uint32_t shadowMap = 0;   // 0 if there is none
    std::uint32_t cameraDepth = 0; // texture for "_CameraDepthTexture"
    // Whether draw calls are skipped if their shaders aren't compiled yet and this frame has already spent enough time
    // compiling others. Never happens in headless runs, where the clock is constant within a frame.
    bool mayWait = false;

private:
    void SetState(const Shader& shader);
    void SetFaces(ShaderCull cull, bool mirrored);
    void DrawPass(const RenderItem& item, const Shader& shader, std::int32_t pass);
    void DrawSeenPieces(const RenderItem& item) const;
    void SetProperties(const ShaderProgram& program, const RenderItem& item);
    void SetProperty(const ShaderUniform& uniform, const PropertyValue* value);
    void SetPlace(const ShaderProgram& program, const RenderItem& item);
    void BindTexture(std::int32_t unit, std::uint32_t handle);

    std::shared_ptr<Texture2D> _white, _clear;
    std::shared_ptr<const Shader> _error;
    std::uint32_t _frameBuffer = 0;
    // Buffers for bone matrices. They are used in rotation, since the driver may still be reading those of previous
    // draw calls. The first is the current one.
    struct BoneBuffer {
        std::uint32_t handle = 0;
        std::size_t capacity = 0;
    };
    BoneBuffer _boneBuffers[3];

    Matrix4x4 _viewProjection;
    // Current state within a call of Draw.
    const ShaderProgram* _program = nullptr;
    const Material* _material = nullptr;
    const PropertyBlock* _overrides = nullptr;
    const Shader* _state = nullptr;
    std::pair<ShaderCull, bool> _faces;
    std::int32_t _firstBone = -1;
    bool _clears = false;
    std::uint32_t _clearedBit = 0; // keyword bit of CLEARED in the current shader, if enabled
    std::uint32_t _textures[16] = {};

    double _preparingSeconds = 0; // spent compiling shaders in this frame
    const bool _bySoftware;
    std::int32_t _heldBack = 0; // triangles sent to a software renderer since the last flush
};

} // namespace engine
