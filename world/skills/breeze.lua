function SkillOnStart()
    Murmur("btl_charge_wind")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.1, WIND, 0)
    SkillPlayEffectForPresetPosition(0.2, "btl_gust", 1, -1)
    EachTarget(function(who)
        SkillPlayDamage(0.6, who)
    end)
    SkillPlayScriptTime(1.2)
end
