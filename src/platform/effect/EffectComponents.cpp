// Registers the components of effect and scenery templates under the names used there.

#include "engine/assets/FieldReader.h"
#include "engine/graphics/ParticleSystem.h"
#include "platform/effect/CameraFacing.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/FlurrinParticle.h"
#include "platform/effect/component/DistanceCulling.h"
#include "platform/effect/component/GlowFlicker.h"
#include "platform/effect/component/LegacyGlowFlicker.h"
#include "platform/effect/component/LegacyTextureSheetAnimation.h"
#include "platform/effect/component/LegacyUVScroll.h"
#include "platform/effect/component/RandomPosition.h"
#include "platform/effect/component/RandomRotation.h"
#include "platform/effect/component/UVScroll.h"
#include "platform/effect/component/Water.h"
#include "platform/material/MaterialInstance.h"

#include <algorithm>

namespace game {

using engine::FieldReader;
using engine::TemplateComponents;

// Reads one entry of a DistanceCulling list. Initialize passes the whole list to the reader, and
// its elements are of this type.
void ReadFields(DistanceCulling::DistanceCullingParam& param, FieldReader& read) {
    read("renderer", param.renderer);
    read("radius", param.radius);
    read("distance", param.distance);
}

// Each registration pairs a component type with its template name and a callback that copies
// template fields into members. The strings belong to the template format: a member can be renamed
// freely, but changing a string breaks the link to existing templates.
void EffectManager::Initialize() {
    // There are no fields to read, because the component looks up its particle system on its own
    // object in OnWake.
    TemplateComponents::Add<FlurrinParticle>("FlurrinParticle", [](FlurrinParticle&, FieldReader&) {});
    TemplateComponents::Add<CameraFacing>("CameraFacing", [](CameraFacing& component, FieldReader& read) {
        read("offset", component._offset);
        read("mode", component._mode);
        // The target may stay null, in which case OnStart falls back to the main camera.
        read("target", component._target);
        read("type", component._type);
    });
    TemplateComponents::Add<DistanceCulling>("DistanceCulling", [](DistanceCulling& component, FieldReader& read) {
        // OnStart copies these limits into the culling group, and OnStateChanged later looks them
        // up again by band number. Both must see the same values, so don't change them after the
        // start.
        read("boundingDistances", component.boundingDistances);
        read("distancecullingParams", component.distancecullingParams);
    });
    // Works on a material named directly by the template, so the flicker shows on everything that
    // shares it. Without a material, the component does nothing.
    TemplateComponents::Add<GlowFlicker>("GlowFlicker", [](GlowFlicker& component, FieldReader& read) {
        read("min", component._min);
        read("max", component._max);
        // In cycles per second: 0.5 gives one full swing from bright to dark and back every 2
        // seconds.
        read("speed", component._speed);
        read("material", component._material);
    });
    // Takes the same range and speed as GlowFlicker, but finds its material through an index on
    // the object's own renderer.
    TemplateComponents::Add<LegacyGlowFlicker>("LegacyGlowFlicker",
                                               [](LegacyGlowFlicker& component, FieldReader& read) {
                                                   read("min", component._min);
                                                   read("max", component._max);
                                                   read("speed", component._speed);
                                                   read("materialIndex", component._materialIndex);
                                               });
    TemplateComponents::Add<LegacyTextureSheetAnimation>("LegacyTextureSheetAnimation",
                                                         [](LegacyTextureSheetAnimation& component, FieldReader& read) {
                                                             read("columns", component._columns);
                                                             read("rows", component._rows);
                                                             // The component divides by both counts in OnWake and
                                                             // takes a remainder by their product in OnUpdate, so
                                                             // zero must not get through. A template with 0
                                                             // columns and 4 rows plays as 1 by 4.
                                                             component._columns = std::max(component._columns, 1);
                                                             component._rows = std::max(component._rows, 1);
                                                             read("frameRate", component._frameRate);
                                                             read("materialIndex", component._materialIndex);
                                                         });
    TemplateComponents::Add<LegacyUVScroll>("LegacyUVScroll", [](LegacyUVScroll& component, FieldReader& read) {
        // Speeds are in cycles per second: 0.25 moves the offset from 0 to 1 in 4 seconds, and a
        // negative value runs backwards.
        read("speedX", component._speedX);
        read("speedY", component._speedY);
        read("materialIndex", component._materialIndex);
    });
    // Unlike LegacyUVScroll, this reads a material instead of a material index.
    TemplateComponents::Add<UVScroll>("UVScroll", [](UVScroll& component, FieldReader& read) {
        read("speedX", component._speedX);
        read("speedY", component._speedY);
        read("material", component._material);
    });
    TemplateComponents::Add<Water>("Water", [](Water& component, FieldReader& read) {
        read("speedX", component._speedX);
        read("speedY", component._speedY);
        read("waveSpeed", component._waveSpeed);
        read("material", component._material);
    });
    // The two vectors are opposite corners of a box of offsets, which are added to the position
    // that the template gives the object.
    TemplateComponents::Add<RandomPosition>("RandomPosition", [](RandomPosition& component, FieldReader& read) {
        read("positionMin", component._positionMin);
        read("positionMax", component._positionMax);
    });
    // Angles are in degrees for each axis, and the random turn is combined with the template's
    // rotation instead of replacing it.
    TemplateComponents::Add<RandomRotation>("RandomRotation", [](RandomRotation& component, FieldReader& read) {
        read("rotationMin", component._rotationMin);
        read("rotationMax", component._rotationMax);
    });
    TemplateComponents::Add<MaterialInstance>("MaterialInstance", [](MaterialInstance& component, FieldReader& read) {
        read("color", component._color);
        read("renderer", component._renderer);
    });
}

} // namespace game
