/*
 * Creates the battle's effects and destroys them once they have played. One-shot effects go into a
 * list that Update clears of finished entries, while the lights of a defeated enemy have their own
 * list because they start in sequence and follow a character. Init must supply the resources
 * before an effect is created. Loaded effect files are kept in a cache ordered by last use, which
 * is trimmed from its oldest end.
 */
#include "battle/BattleEffectManager.h"

#include "battle/BattleResource.h"
#include "character/runtime/Character.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <array>

namespace game {

// Lights that rise from a defeated enemy in sequence, and fly to a character.
struct BattleEffectManager::EnemyDeadEffect {
    static constexpr float offsetY = 1;       // above the ground
    static constexpr float offsetTime = 0.2f; // seconds between two lights
    static constexpr float playTime = 2;

    // Returns false when all lights have arrived.
    bool Update(float deltaTime) {
        // One timer serves all lights. Light number i starts at i * 0.2 seconds, so the fourth (i
        // = 3) starts at 0.6 and counts as playing until 2.6 at the latest.
        timer += deltaTime;
        bool plays = false;
        for (std::int32_t i = 0; i < popCount; ++i) {
            const float startTime = static_cast<float>(i) * offsetTime;
            IEffect* const effect = effects[i].Get();
            if (!effect || timer < startTime)
                continue;
            if (!effect->IsActive()) {
                effect->SetActive(true);
                effect->Play();
            }
            engine::Transform& transform = effect->GetTransform();
            // If the target is gone, the lights stop following but still play to their end, so the
            // entry is removed as usual.
            if (!Character::IsNullOrDestroy(target)) {
                const engine::Vector3 goal = target->GetPosition() + engine::Vector3{0, offsetY, 0};
                // The fraction grows with the timer and is capped at 1. From one second on, a
                // light sits exactly on the target and moves along with it.
                transform.SetLocalPosition(Lerp(transform.GetLocalPosition(), goal, std::min(timer, 1.f)));
            }
            plays |= !effect->IsFinished() && timer < startTime + playTime;
        }
        return plays;
    }

    std::array<engine::Ref<IEffect>, 5> effects = {};
    float timer = 0;
    std::int32_t popCount = 0;
    std::shared_ptr<Character> target = nullptr;
};

namespace {

void DestroyBattleEffect(const engine::Ref<IEffect>& effect) { EffectManager::DestroyEffect(effect.Get()); }

} // namespace

// Defined here and not in the header, because EnemyDeadEffect is complete just in this file and
// the list of them needs the full type.
BattleEffectManager::BattleEffectManager() = default;
BattleEffectManager::~BattleEffectManager() { Destroy(); }

// Keeps a pointer without owning the resources, so they must outlive their use here.
void BattleEffectManager::Init(const BattleResource& resource) { battleResource = &resource; }

bool BattleEffectManager::IsReady() const { return battleResource && battleResource->IsReady(); }

void BattleEffectManager::Update() {
    const float deltaTime = engine::Time::GetDelta();
    std::erase_if(enemyDeadEffectList, [deltaTime](EnemyDeadEffect& each) {
        if (each.Update(deltaTime))
            return false;
        std::ranges::for_each(each.effects, DestroyBattleEffect);
        return true;
    });
    std::erase_if(usedAutoDestroyEffectList, [](const engine::Ref<IEffect>& each) {
        // An empty reference has nothing left to play and is removed as well.
        if (each && !each->IsFinished())
            return false;
        DestroyBattleEffect(each);
        return true;
    });
}

// One-shot effects don't count: the battle's end waits for the lights alone.
bool BattleEffectManager::IsEnd() const { return enemyDeadEffectList.empty(); }

IEffect& BattleEffectManager::CreateEffect(const IResource* resource) {
    // A missing resource, or one that isn't a template, is passed on as null.
    return EffectManager::CreateEffect(resource ? dynamic_cast<const engine::Template*>(resource->GetResource().get())
                                                : nullptr);
}

IEffect& BattleEffectManager::PlayAt(const IResource* resource, const Character& target) {
    IEffect& effect = CreateEffect(resource);
    effect.GetTransform().SetLocalPosition(target.GetHitBonePosition());
    effect.GetTransform().SetLocalRotation(target.GetRotation());
    effect.SetEnabled(true);
    effect.Play();
    return effect;
}

void BattleEffectManager::CreateGuardInvokeEffect(const Character& target) {
    AddAutoDestroyEffect(PlayAt(battleResource->guardInvokeEffectResource.get(), target));
}

void BattleEffectManager::CreateAvoidInvokeEffect(const Character& target) {
    AddAutoDestroyEffect(PlayAt(battleResource->avoidInvokeEffectResource.get(), target));
}

void BattleEffectManager::CreateEntrantBattleEffect(const Character& target) {
    AddAutoDestroyEffect(PlayAt(battleResource->entrantBattleEffectResource.get(), target));
}

IEffect& BattleEffectManager::CreateTargetLineEffect(const Character& attacker) {
    const auto& resource = attacker.IsEnemy() ? battleResource->enemyTargetLineEffectResource
                                              : battleResource->playerTargetLineEffectResource;
    // Unlike the one-shot effects, this one isn't added to a list. The caller has to keep the
    // reference and see to its destruction.
    return PlayAt(resource.get(), attacker);
}

void BattleEffectManager::CreateEnemyDeadEffect(const Character& target,
                                                const std::shared_ptr<Character>& aimCharacter) {
    const engine::Vector3 position = target.GetPosition();
    IEffect& smoke = CreateEffect(battleResource->enemyDeadSmokeEffectResource.get());
    smoke.GetTransform().SetLocalPosition(position);
    smoke.Play();
    AddAutoDestroyEffect(smoke);

    EnemyDeadEffect& dead = enemyDeadEffectList.emplace_back();
    dead.target = aimCharacter;
    // Must not exceed the size of the effects array, which is 5, since the loop below writes to it
    // by index.
    dead.popCount = engine::Random::Range(2, 5);
    for (std::int32_t i = 0; i < dead.popCount; ++i) {
        IEffect& ball = CreateEffect(battleResource->enemyDeadBallEffectResource.get());
        ball.GetTransform().SetLocalPosition(position + engine::Vector3{0, EnemyDeadEffect::offsetY, 0});
        // Lights start inactive; EnemyDeadEffect::Update switches each on when its start time is
        // reached.
        ball.SetActive(false);
        dead.effects[i] = ball;
    }
}

void BattleEffectManager::AddAutoDestroyEffect(IEffect& effect) { usedAutoDestroyEffectList.emplace_back(effect); }

// The entry used last is kept at the back. With a, b, c in the cache, loading a again gives b, c,
// a.
std::shared_ptr<IResource> BattleEffectManager::LoadEffect(const std::string& filename) {
    const auto found = std::ranges::find(_effectCache, filename, &CachedEffect::first);
    if (found == _effectCache.end())
        _effectCache.emplace_back(filename, ResourceManager::Load("effects/" + filename));
    else
        std::rotate(found, found + 1, _effectCache.end());
    return _effectCache.back().second;
}

void BattleEffectManager::DestroyEffect() {
    for (const EnemyDeadEffect& each : enemyDeadEffectList)
        std::ranges::for_each(each.effects, DestroyBattleEffect);
    enemyDeadEffectList.clear();
    std::ranges::for_each(usedAutoDestroyEffectList, DestroyBattleEffect);
    usedAutoDestroyEffectList.clear();
}

// Unloads the entries unused for longest until limitMax remain. With 5 entries and a limit of 3,
// the first 2 go. A negative limit counts as 0, and one above the size keeps everything.
void BattleEffectManager::DestroyEffectCache(std::int32_t limitMax) {
    const auto keep = std::min<std::ptrdiff_t>(std::ssize(_effectCache), std::max(limitMax, 0));
    const auto end = _effectCache.end() - keep;
    std::for_each(_effectCache.begin(), end,
                  [](const CachedEffect& each) { ResourceManager::UnloadImmidiate(each.second); });
    _effectCache.erase(_effectCache.begin(), end);
}

void BattleEffectManager::Destroy() {
    // Effects go first, since they were created from resources that the second call may unload.
    // Both calls leave empty lists, so the destructor can run this again.
    DestroyEffect();
    DestroyEffectCache(0);
}

} // namespace game
