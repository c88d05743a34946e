/*
 * Fills a map's render settings from its scene data and hands them to the map manager when the
 * scene wakes. AddToTemplates registers the reader under the component's name, which has to happen
 * before a scene with such a component is read. OnCloned then keeps a copied scene's references
 * within the copy.
 */
#include "field/MapRenderSetting.h"

#include "core/const/SceneConstants.h"
#include "engine/assets/FieldReader.h"
#include "engine/scene/SceneObject.h"
#include "field/MapManager.h"

namespace game {

static void ReadFields(MapRenderSetting::BloomParam& bloom, engine::FieldReader& read) {
    read("blendMode", bloom.blendMode);
    read("intensity", bloom.intensity);
    read("threshold", bloom.threshold);
    read("blurSpread", bloom.blurSpread);
    read("enabled", bloom.enabled);
}

void MapRenderSetting::AddToTemplates() {
    engine::TemplateComponents::Add<MapRenderSetting>("MapRenderSetting",
                                                      [](MapRenderSetting& setting, engine::FieldReader& read) {
                                                          read("lightProbes", setting.lightProbes);
                                                          read("bloomParam", setting.bloomParam);
                                                          read("meshObject", setting.meshObject);
                                                          read("commonObject", setting.commonObject);
                                                          read("colliderObject", setting.colliderObject);
                                                          read("lightObject", setting.lightObject);
                                                          read("lensFlareObject", setting.lensFlareObject);
                                                      });
}

void MapRenderSetting::OnWake() {
    // The manager must exist by now, since GetInstance dereferences it unchecked. If several
    // settings wake, the last one counts.
    MapManager::GetInstance().settings = this;
    engine::Transform* scene = &GetTransform();
    // Climbs to the root, so that the layer changes in the whole scene and not just below this
    // object.
    while (scene->GetParent())
        scene = scene->GetParent();
    // Cameras render the map's layer, but not the default one.
    scene->GetObject().ReplaceLayerInChildren(LayerNumber::Default, LayerNumber::Map);
}

// Without this, a clone would refer to the objects of its source, and the manager would destroy
// those instead of the clone's. The light probes and bloom values refer to no scene objects and
// need no mapping.
void MapRenderSetting::OnCloned(const engine::CloneMap& map) {
    meshObject = map(meshObject);
    commonObject = map(commonObject);
    colliderObject = map(colliderObject);
    lightObject = map(lightObject);
    lensFlareObject = map(lensFlareObject);
}

} // namespace game
