function SkillOnStart()
    Murmur("btl_sunrise")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.1, LIGHT, 0)
    SkillPlayEffectForPresetPosition(0.1, "btl_sunbeams", 1, -1)
    EachTarget(function(who)
        Show(0.3, "btl_heal", who, ROOT)
        SkillPlayDamage(0.6, who)
    end)
    SkillPlayScriptTime(1.2)
end
