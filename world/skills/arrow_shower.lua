function SkillOnStart()
    SkillMoveFarAttackPosition(0, ME, YOU)
end

function SkillOnArriveAll()
    Aside(1.6)
    Play(0, ATTACK, SHOOT)
    SkillPlaySE(0.62, BOW, 0)
    SkillPlayEffectForPresetPosition(0.8, "btl_arrow_rain", 1, -1)
    EachTarget(function(who)
        Land(1.1, "btl_hit", who)
    end)
    SkillPlayScriptTime(1.6)
end
