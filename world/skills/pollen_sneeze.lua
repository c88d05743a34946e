function SkillOnStart()
    Murmur("btl_pollen")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, SNEEZE, 0)
    SkillPlayEffectForPresetPosition(0.3, "btl_pollen_cloud", 1, -1)
    EachTarget(function(who)
        SkillPlayDamage(0.6, who)
    end)
    SkillPlayScriptTime(1.2)
end
