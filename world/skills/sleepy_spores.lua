function SkillOnStart()
    Murmur("btl_pollen")
end

function SkillOnArriveAll()
    Play(0, CAST)
    SkillEndEffect(0, 90)
    SkillPlaySE(0.2, DIZZY, 0)
    EachTarget(function(who)
        Show(0.3, "btl_spores", who)
        Show(0.6, "btl_dizzy", who, FOREHEAD)
    end)
    SkillPlayScriptTime(1.3)
end
