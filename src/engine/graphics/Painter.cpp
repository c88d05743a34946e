/*
 * Sends the items of a render queue to OpenGL. Draw() uploads the camera values and bone matrices,
 * forgets the state remembered from the previous call and walks through the queue. For each item
 * it sets faces, blending, depth and vertex array; then DrawPass() picks the shader variant by
 * keywords, sets uniforms and draws. The remembered state serves to skip GL calls that would
 * change nothing. BeginFrame() restarts the statistics and the time budget for compiling, so it
 * belongs before the frame's first Draw().
 */
#include "engine/graphics/Painter.h"

#include "engine/app/Time.h"
#include "engine/graphics/GlContext.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/SceneRenderers.h"
#include "engine/graphics/ShaderProgram.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/VertexAttributes.h"

#include <algorithm>

#include <epoxy/gl.h>

namespace engine {
namespace {

const std::int32_t kCameraDepthId = GetPropertyId("_CameraDepthTexture");
constexpr std::size_t kBoneBlock = 256; // number of matrices in the shader's uniform block "Bones"
// Compiling time per frame after which further new shader variants have to wait, if `mayWait` is
// set.
constexpr double kPreparingSeconds = 0.008;
constexpr std::int32_t kMostHeldBack = 40'000;

void SetBlend(ShaderBlend blend) {
    if (blend == ShaderBlend::None) {
        glDisable(GL_BLEND);
        return;
    }
    glEnable(GL_BLEND);
    switch (blend) {
        case ShaderBlend::Add:
            glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
            break;
        case ShaderBlend::Multiply:
            glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
            break;
        case ShaderBlend::Premultiplied:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            break;
        default: // alpha is accumulated, so that the texture can be blended over another image
            glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
}

// A count of 0 draws nothing, which DrawSeenPieces() relies on for empty ranges. GL expects a byte
// offset, so index 1536 becomes 6144. An `instanceCount` of 0 still draws the mesh once.
void DrawIndices(const RenderItem& item, std::int32_t first, std::int32_t count) {
    if (count > 0)
        glDrawElementsInstanced(item.lines ? GL_LINES : GL_TRIANGLES, count, GL_UNSIGNED_INT,
                                reinterpret_cast<const void*>(static_cast<std::size_t>(first) * sizeof(std::uint32_t)),
                                std::max(item.instanceCount, 1));
}

} // namespace

Painter::Painter() : _bySoftware(IsSoftwareDriver(reinterpret_cast<const char*>(glGetString(GL_RENDERER)))) {
    const std::uint8_t clear[] = {0, 0, 0, 0};
    _white = Texture2D::GetWhite();
    _clear = std::make_shared<Texture2D>(1, 1, TextureFormat::Rgba32, clear);
    _error = Shader::Find("Error");
    glGenBuffers(1, &_frameBuffer);
    for (BoneBuffer& buffer : _boneBuffers)
        glGenBuffers(1, &buffer.handle);
    // Default values of missing vertex attributes.
    glVertexAttrib4f(static_cast<std::uint32_t>(VertexAttribute::Color), 1, 1, 1, 1);
    glVertexAttrib3f(static_cast<std::uint32_t>(VertexAttribute::Normal), 0, 1, 0);
}

Painter::~Painter() {
    glDeleteBuffers(1, &_frameBuffer);
    for (const BoneBuffer& buffer : _boneBuffers)
        glDeleteBuffers(1, &buffer.handle);
}

void Painter::BeginFrame() {
    statistics = {};
    _preparingSeconds = 0;
}

void Painter::Draw(const FrameValues& frame, const RenderQueue& queue, const Shader* instead, std::int32_t pass) {
    glBindBuffer(GL_UNIFORM_BUFFER, _frameBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof frame, &frame, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _frameBuffer);
    if (!queue.bones.empty()) {
        // Brings the buffer that was used longest ago to the front: a, b, c becomes b, c, a.
        std::rotate(std::begin(_boneBuffers), std::begin(_boneBuffers) + 1, std::end(_boneBuffers));
        BoneBuffer& buffer = _boneBuffers[0];
        glBindBuffer(GL_UNIFORM_BUFFER, buffer.handle);
        // The bound range for the last mesh may exceed its bones, but must be within the buffer.
        if (const std::size_t wanted = queue.bones.size() + kBoneBlock; buffer.capacity < wanted) {
            // With 300 matrices, room for 556 is reserved, so a mesh that starts at 290 can bind
            // 290 to 545.
            buffer.capacity = wanted;
            glBufferData(GL_UNIFORM_BUFFER, static_cast<GLsizeiptr>(wanted * sizeof(BoneMatrix)), nullptr,
                         GL_DYNAMIC_DRAW);
        }
        glBufferSubData(GL_UNIFORM_BUFFER, 0, static_cast<GLsizeiptr>(queue.bones.size() * sizeof(BoneMatrix)),
                        queue.bones.data());
    }
    _viewProjection = frame.viewProjection;
    // Null makes the first item set its program, properties, faces, blending and depth, whatever
    // GL state other code has left behind. `_material` and `_overrides` need no reset, since a
    // changed program gets all properties anyway.
    _program = nullptr;
    _state = nullptr;
    // The bone buffer may have been swapped, so an equal offset could now mean other matrices.
    _firstBone = -1;
    _clears = frame.cameraPlanes.z > 0 && !instead;
    std::fill(std::begin(_textures), std::end(_textures), 0);
    BindTexture(kShadowMapUnit, shadowMap);

    for (std::size_t i = 0; i < queue.GetCount(); ++i) {
        const RenderItem& item = queue[i];
        if (item.indexCount <= 0)
            continue;
        const Shader* shader = instead ? instead : item.material ? item.material->GetShader().get() : nullptr;
        if (!shader)
            shader = _error.get();
        const bool twoSided = !instead && item.material && item.material->twoSided;
        // Must come before SetState(): SetFaces() recognizes the first item by `_state` still
        // being null, and would otherwise trust the faces remembered from the previous Draw().
        SetFaces(twoSided ? ShaderCull::Off : shader->GetCull(), item.mirrored);
        SetState(*shader);
        glBindVertexArray(item.vertexArray);
        for (std::int32_t p = std::max(pass, 0); p < (pass < 0 ? shader->GetPassCount() : pass + 1); ++p)
            DrawPass(item, *shader, p);
    }
    // Otherwise, binding an index buffer later would alter the last vertex array.
    glBindVertexArray(0);
    // Clearing the depth buffer has no effect while depth writes are off.
    glDepthMask(GL_TRUE);
}

void Painter::SetState(const Shader& shader) {
    if (_state == &shader)
        return;
    if (!_state || _state->GetBlend() != shader.GetBlend())
        SetBlend(shader.GetBlend());
    if (!_state || _state->GetDepth() != shader.GetDepth()) {
        if (shader.GetDepth() == ShaderDepth::Off)
            glDisable(GL_DEPTH_TEST);
        else
            glEnable(GL_DEPTH_TEST);
        glDepthFunc(GL_LEQUAL);
        glDepthMask(shader.GetDepth() == ShaderDepth::Write);
    }
    _state = &shader;
    _clearedBit = _clears ? shader.GetKeywordBit("CLEARED") : 0;
}

// Mirroring reverses the winding order of triangles.
void Painter::SetFaces(ShaderCull cull, bool mirrored) {
    if (_state && _faces == std::pair(cull, mirrored))
        return;
    _faces = {cull, mirrored};
    // Front faces are clockwise in the mesh data, unlike GL's default.
    glFrontFace(mirrored ? GL_CCW : GL_CW);
    if (cull == ShaderCull::Off)
        return glDisable(GL_CULL_FACE);
    glEnable(GL_CULL_FACE);
    glCullFace(cull == ShaderCull::Back ? GL_BACK : GL_FRONT);
}

void Painter::DrawPass(const RenderItem& item, const Shader& shader, std::int32_t pass) {
    std::uint32_t keywords = _clearedBit;
    // If the shader is replaced, the material's keyword bits would belong to a different shader,
    // so they are left out.
    if (item.material && &shader == item.material->GetShader().get())
        keywords |= item.material->GetKeywords() | (item.material->twoSided ? Shader::twoSided : 0);
    // Instances and bones share one mechanism: both take their matrices from the bone buffer,
    // starting at `firstBone`.
    if (item.firstBone >= 0)
        keywords |= item.instanceCount > 0 ? Shader::instanced : Shader::skinned;
    if (item.clip)
        keywords |= Shader::clipped;
    if (shadowMap && item.receivesShadows && shader.IsSunlit())
        keywords |= Shader::shadowed;
    // The budget is checked before compiling. So a frame can always prepare at least one new
    // variant, and a slow one may exceed the limit. Skipped draw calls are counted in
    // `statistics.waiting`.
    const bool isNew = !shader.HasProgram(pass, keywords);
    // If only the shadow variant differs, compile it immediately, so that visible objects don't disappear.
    if (isNew && mayWait && _preparingSeconds >= kPreparingSeconds &&
        !shader.HasProgram(pass, keywords ^ Shader::shadowed))
        return (void)++statistics.waiting;
    const double begin = isNew ? Time::GetRealSinceStart() : 0;
    const ShaderProgram& program = shader.GetProgram(pass, keywords);
    const bool changed = &program != _program;
    if (changed)
        glUseProgram(program.handle);
    // Uniform values belong to a program, so a different one needs them all. Materials and
    // overrides are compared by address, so their contents must not change during Draw().
    if (changed || item.material != _material || item.overrides != _overrides)
        SetProperties(program, item);
    _program = &program;
    _material = item.material;
    _overrides = item.overrides;
    SetPlace(program, item);
    const std::int32_t count = std::max(item.instanceCount, 1);
    if (_bySoftware && item.pieceBounds && item.instanceCount == 0)
        DrawSeenPieces(item);
    else
        DrawIndices(item, item.firstIndex, item.indexCount);
    if (isNew) // drivers defer some of the compilation until the first draw call
        _preparingSeconds += Time::GetRealSinceStart() - begin;
    ++statistics.drawCalls;
    const std::int32_t triangles = item.lines ? 0 : item.indexCount / 3 * count;
    statistics.triangles += triangles;
    // A software renderer processes vertices on this thread and pixels on others. Flush regularly, so that these don't
    // have to wait until the end of the frame.
    if (_bySoftware && (_heldBack += triangles) > kMostHeldBack) {
        glFlush();
        _heldBack = 0;
    }
}

// Draws only the visible pieces of a large mesh. Used for software renderers, where vertices are more expensive than
// draw calls.
void Painter::DrawSeenPieces(const RenderItem& item) const {
    // With the object's matrix included, the frustum is in mesh space like the piece bounds, so
    // these need no conversion.
    const Frustum seen(_viewProjection * *item.localToWorld);
    const std::int32_t end = item.firstIndex + item.indexCount;
    std::int32_t first = item.firstIndex; // start of the visible range that hasn't been drawn yet
    for (std::int32_t i = first, next; i < end; i = next) {
        // Pieces are counted from the start of the index buffer, not of the item. With indices 900
        // to 4800 and only piece 1 (1536 to 3072) hidden, the loop draws 900 to 1536, and the call
        // after it 3072 to 4800. Adjacent visible pieces thus share a draw call.
        const std::int32_t piece = i / Mesh::pieceSize;
        next = std::min((piece + 1) * Mesh::pieceSize, end);
        if (seen.Sees(item.pieceBounds[piece]))
            continue;
        DrawIndices(item, first, i - first);
        first = next;
    }
    DrawIndices(item, first, end - first);
}

void Painter::SetPlace(const ShaderProgram& program, const RenderItem& item) {
    if (item.firstBone >= 0) {
        // Switches off influences that the mesh doesn't use: one bone per vertex gives 1, 0, 0, 0,
        // two give 1, 1, 0, 0 and more give 1, 1, 1, 1.
        const float two = item.bonesPerVertex > 1, four = item.bonesPerVertex > 2;
        glUniform4f(program.boneShare, 1, two, four, four);
        // The range has the block's full size even for few bones. GL demands an aligned start, so
        // `firstBone` can't be arbitrary.
        if (item.firstBone != _firstBone)
            glBindBufferRange(GL_UNIFORM_BUFFER, 1, _boneBuffers[0].handle,
                              static_cast<GLintptr>(static_cast<std::size_t>(item.firstBone) * sizeof(BoneMatrix)),
                              kBoneBlock * sizeof(BoneMatrix));
        _firstBone = item.firstBone;
    } else if (item.localToWorld) {
        glUniformMatrix4fv(program.localToWorld, 1, GL_FALSE, &item.localToWorld->m[0][0]);
    }
    if (item.clip)
        glUniform4fv(program.clip, 1, &item.clip->x);
    // The location is negative if the program has no such uniform. An item without its own light
    // gets the scene's ambient color for all three directions.
    if (program.ambient >= 0) {
        const Color ambient = Lighting::Get().ambient;
        const Color up = item.light ? item.light->up : ambient, side = item.light ? item.light->side : ambient,
                    down = item.light ? item.light->down : ambient;
        const float values[] = {up.r, up.g, up.b, side.r, side.g, side.b, down.r, down.g, down.b};
        glUniform3fv(program.ambient, 3, values);
    }
}

// Overrides win over the material. If neither has a value, null makes SetProperty() use a default.
void Painter::SetProperties(const ShaderProgram& program, const RenderItem& item) {
    for (const ShaderUniform& uniform : program.uniforms) {
        const PropertyValue* value = item.overrides ? item.overrides->Find(uniform.property) : nullptr;
        if (!value && item.material)
            value = item.material->properties.Find(uniform.property);
        SetProperty(uniform, value);
    }
}

// A value of an unsuitable type counts as missing, since `std::get_if` then returns null.
void Painter::SetProperty(const ShaderUniform& uniform, const PropertyValue* value) {
    if (uniform.type == GL_SAMPLER_2D) {
        const auto* texture = value ? std::get_if<std::shared_ptr<const Texture>>(value) : nullptr;
        // A positive fallback means white, otherwise transparent black. The camera's depth texture
        // only steps in if no texture was set explicitly.
        std::uint32_t handle = (uniform.fallback.x > 0 ? _white : _clear)->GetHandle();
        if (texture && *texture)
            handle = (*texture)->GetHandle();
        else if (uniform.property == kCameraDepthId && cameraDepth)
            handle = cameraDepth;
        BindTexture(uniform.unit, handle);
        return;
    }
    if (uniform.type == GL_FLOAT_MAT4) {
        const auto* matrix = value ? std::get_if<Matrix4x4>(value) : nullptr;
        static const Matrix4x4 identity;
        glUniformMatrix4fv(uniform.location, 1, GL_FALSE, &(matrix ? *matrix : identity).m[0][0]);
        return;
    }
    if (uniform.count > 1) {
        Vector4 values[64];
        const std::int32_t count = std::min(uniform.count, 64);
        // A short list leaves the fallback in the remaining elements: with 3 values for 8
        // elements, 3 to 7 keep it. Surplus values are ignored.
        std::fill_n(values, count, uniform.fallback);
        if (const auto* list = value ? std::get_if<std::vector<Vector4>>(value) : nullptr)
            std::copy_n(list->begin(), std::min(list->size(), static_cast<std::size_t>(count)), values);
        if (uniform.type == GL_FLOAT_VEC4)
            glUniform4fv(uniform.location, count, &values[0].x);
        return;
    }
    Vector4 v = uniform.fallback;
    if (const auto* vector = value ? std::get_if<Vector4>(value) : nullptr)
        v = *vector;
    else if (const auto* number = value ? std::get_if<float>(value) : nullptr)
        v = {*number, 0, 0, 0};
    switch (uniform.type) {
        case GL_FLOAT:
            glUniform1f(uniform.location, v.x);
            break;
        case GL_FLOAT_VEC2:
            glUniform2f(uniform.location, v.x, v.y);
            break;
        case GL_FLOAT_VEC3:
            glUniform3f(uniform.location, v.x, v.y, v.z);
            break;
        case GL_FLOAT_VEC4:
            glUniform4f(uniform.location, v.x, v.y, v.z, v.w);
            break;
        case GL_INT:
            glUniform1i(uniform.location, static_cast<GLint>(v.x));
            break;
        default:
            break;
    }
}

// `unit` must be below 16, the size of `_textures`.
void Painter::BindTexture(std::int32_t unit, std::uint32_t handle) {
    if (_textures[unit] == handle)
        return;
    _textures[unit] = handle;
    glActiveTexture(GL_TEXTURE0 + static_cast<std::uint32_t>(unit));
    glBindTexture(GL_TEXTURE_2D, handle);
}

} // namespace engine
