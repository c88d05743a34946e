function SkillOnStart()
    Murmur("btl_charge_water")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.1, WATER, 0)
    EachTarget(function(who)
        Show(0.2, "btl_rain", who, ROOT)
        SkillPlayDamage(0.5, who)
    end)
    SkillPlayScriptTime(1.3)
end
