/*
 * Stores the human animations and the tables by which the client finds them. The rows of `motions`
 * tie an ID to the name of a clip, and MakeGroupList turns such rows into bytes. AddMotions writes
 * the main table and a one-row table for each kind of work, then generates the clips from one
 * skeleton and stores them in folders by use. Tables and clips are tied together by names, so a
 * clip renamed in one place must be renamed in the other.
 */
#include "core/const/AnimationGroupConstant.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "platform/animation/AnimationGroupList.h"
#include "world/character/Poser.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <iterator>
#include <string>

namespace world {
namespace {

using Group = game::AnimationGroupConstant;

// An animation and the ID by which the client requests it.
struct GroupedMotion {
    // Several IDs may share a clip, as ANIM_COMMON_RUN and ANIM_COMMON_DASH both use "run", but an
    // ID should occur once for the search to be definite.
    std::int32_t group;
    // For character creation this is the new name given by addCreation, such as "idle_create", not
    // the name of the source clip.
    std::string clip;
    // Clips made by Record carry a loop flag of their own, so a change here may need one there
    // too.
    bool isLoop = true;
    // An ID, not the name of a clip: "gesture1" leads back to ANIM_CREATE_IDLE.
    std::int32_t next = 0; // the animation that follows; 0 for none
};
// Sorted by `group`, because the client uses a binary search.
const std::vector<GroupedMotion> motions = {
    {Group::ANIM_MINING_START, "dig_start", false},
    {Group::ANIM_MINING_LOOP, "dig"},
    {Group::ANIM_MINING_SUCCESS, "rejoice", false},
    {Group::ANIM_MINING_FAILED, "ponder", false},
    {Group::ANIM_CREATE_IDLE, "idle_create"},
    {Group::ANIM_CREATE_GESTURE1, "gesture1", false, Group::ANIM_CREATE_IDLE},
    {Group::ANIM_COMMON_IDLE, "idle"},
    {Group::ANIM_COMMON_WALK, "walk"},
    {Group::ANIM_COMMON_RUN, "run"},
    {Group::ANIM_COMMON_DASH, "run"},
    {Group::ANIM_COMMON_SIT_START, "sit_down", false},
    {Group::ANIM_COMMON_SIT_LOOP, "sit"},
    {Group::ANIM_COMMON_SIT_END, "stand_up", false},
    {Group::ANIM_FISH_START, "fish_cast", false},
    {Group::ANIM_FISH_LOOP, "fish_wait"},
    {Group::ANIM_FISH_END, "fish_reel", false},
    {Group::ANIM_FISH_HIT_LOOP, "fish_fight"},
    {Group::ANIM_FISH_HIT_SUC, "fish_pull", false},
    {Group::ANIM_FISH_FALSE_LOOP, "fish_sigh"},
    {Group::ANIM_FISH_HIT_SUC_LOOP1, "fish_show"},
    {Group::ANIM_FISH_HIT_SUC_LOOP2, "fish_show"},
    {Group::ANIM_FISH_LAND_LOOP, "fish_wriggle"},
    {Group::ANIM_FISH_HIT_SUC_LOOP_S, "fish_show_small"},
    {Group::ANIM_FISH_HIT_SUC_LOOP_L, "fish_show"},
    {Group::ANIM_FISH_HIT_SUC_LOOP_XL, "fish_show_giant"},
    {10151, "nod", false, Group::ANIM_COMMON_IDLE},
    {10152, "deny", false},
    {10153, "clap", false},
    {10154, "ponder", false},
    {Group::ANIM_EMOTION_WEEP, "weep", false},
    {10156, "stretch", false},
    {Group::ANIM_EMOTION_BYEBYE, "greet", false},
    {Group::ANIM_EMOTION_HAPPY, "rejoice", false},
    {Group::ANIM_EMOTION_SALUTATION_H, "bow", false},
    {Group::ANIM_EMOTION_CHEER, "cheer", false},
    {Group::ANIM_EMOTION_PVP_WIN, "cheer", false},
    {Group::ANIM_BATTLE_IDLE, "fight_ready"},
    {Group::ANIM_BATTLE_RUN, "fight_run"},
    {Group::ANIM_BATTLE_STEP_BACK, "fight_step_back", false},
    {Group::ANIM_BATTLE_STEP_RIGHT, "fight_step_side"},
    {Group::ANIM_BATTLE_STEP_LEFT, "fight_step_side"},
    {Group::ANIM_BATTLE_DAMAGE, "fight_hurt", false},
    {Group::ANIM_BATTLE_DAMAGE_BIG, "fight_hurt_much", false},
    {Group::ANIM_BATTLE_DEFENSE_START, "fight_guard_start", false},
    {Group::ANIM_BATTLE_DEFENSE_LOOP, "fight_guard"},
    {Group::ANIM_BATTLE_DEFENSE_SUCCESS, "fight_guard_hit", false},
    {Group::ANIM_BATTLE_DEFENSE_END, "fight_guard_end", false},
    {Group::ANIM_BATTLE_AVOID_START, "fight_dodge_start", false},
    {Group::ANIM_BATTLE_AVOID_LOOP, "fight_dodge"},
    {Group::ANIM_BATTLE_AVOID_SUCCESS, "fight_dodge_hit", false},
    {Group::ANIM_BATTLE_AVOID_END, "fight_dodge_end", false},
    {Group::ANIM_BATTLE_DEAD, "fight_fall", false},
    {Group::ANIM_BATTLE_DEAD_LOOP, "fight_down"},
    {Group::ANIM_BATTLE_DEAD_END, "fight_rise", false},
    {Group::ANIM_BATTLE_ATTACK, "fight_strike", false},
    // Animations for the scripts of skills.
    {10702, "fight_spin", false},
    {10703, "fight_shoot", false},
    {10704, "fight_bash", false},
    {10705, "fight_cheer", false},
    {Group::ANIM_BATTLE_ARIA_START, "fight_chant_start", false},
    {Group::ANIM_BATTLE_ARIA_LOOP, "fight_chant"},
    {Group::ANIM_BATTLE_ARIA_SUCCESS, "fight_cast", false},
    // Animations for the riders of mounts.
    {10901, "ride_sit"},
    {10902, "ride_run"},
    // Animations for sitting on chairs.
    {10911, "chair_sit_down", false},
    {10912, "chair_sit"},
    {10913, "chair_stand_up", false},
};

// Writes signature, version and row count, then the rows. `next` comes before `isLoop` here,
// unlike in the struct. The rows keep the order given, so the list must already be sorted.
std::vector<std::uint8_t> MakeGroupList(const std::vector<GroupedMotion>& list) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::AnimationGroupList::Signature);
    out.WriteInt(game::AnimationGroupList::Version);
    out.WriteInt(static_cast<std::int32_t>(list.size()));
    for (const GroupedMotion& motion : list) {
        out.WriteInt(motion.group);
        out.WriteCompressedUTF8(motion.clip);
        out.WriteInt(motion.next);
        out.WriteBool(motion.isLoop);
    }
    return buffer.ToArray();
}

} // namespace

void AddMotions(Files& files) {
    files.Add("system/anim_group.bin/groups.bytes", MakeGroupList(motions));
    // Idle animations of people at work.
    for (const std::string work : {"hammer", "knead", "grind", "read", "strum", "guard", "measure", "clasp", "peer"})
        files.Add("animations/npc/" + work + "/anim_group.bin/groups.bytes",
                  MakeGroupList({{Group::ANIM_COMMON_IDLE, work}}));

    // The tracks made by Record name bones by their index, so a file must contain the very
    // skeleton from which its clip was made.
    const Model skeleton = MakeHumanSkeleton();
    std::vector<Clip> clips = MakeHumanClips(skeleton);
    // These join the basic clips because they go to the same folder; fighting and riding follow
    // separately below.
    std::ranges::move(MakeGestures(skeleton), std::back_inserter(clips));
    std::ranges::move(MakeAngling(skeleton), std::back_inserter(clips));
    std::ranges::move(MakeDigging(skeleton), std::back_inserter(clips));
    // Stores one clip per file, with equal contents for both genders: "walk" goes to
    // animations/pc/hm/common/walk.glb and to the same path under hf.
    const auto add = [&](const std::string& folder, const Clip& clip) {
        Model motion = skeleton;
        motion.clips = {clip};
        for (const char* gender : {"hm", "hf"})
            files.Add(std::string("animations/pc/") + gender + "/" + folder + "/" + clip.name + ".glb", motion.ToGlb());
    };
    // For character creation, each gender has its own animations with the same names.
    const auto addCreation = [&](const std::string& gender, const std::string& name, const Clip& clip) {
        Model motion = skeleton;
        motion.clips = {clip};
        // Renames the copy, so one clip can serve under two names: "idle" keeps its own in the
        // common folder and is "idle_create" here.
        motion.clips[0].name = name;
        files.Add("animations/pc/" + gender + "/" + name + "/" + name + ".glb", motion.ToGlb());
    };
    // Each clip goes to the common folder, even those that also serve character creation. There,
    // gesture1 is "cheer" for hm and "greet" for hf.
    for (const Clip& clip : clips) {
        add("common", clip);
        if (clip.name == "idle") {
            addCreation("hm", "idle_create", clip);
            addCreation("hf", "idle_create", clip);
        } else if (clip.name == "cheer") {
            addCreation("hm", "gesture1", clip);
        } else if (clip.name == "greet") {
            addCreation("hf", "gesture1", clip);
        }
    }
    // All weapons share these animations. The client loads those for a finishing blow and for a lute from separate
    // folders.
    for (const Clip& clip : MakeFighting(skeleton))
        add(clip.name == "fight_spin" ? "osk" : clip.name == "fight_cheer" ? "lute" : "fight", clip);
    for (const Clip& clip : MakeRiding(skeleton))
        add("pet/saddle/common", clip);
}

} // namespace world
