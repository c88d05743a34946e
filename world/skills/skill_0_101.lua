-- Runs when a target has guarded against an attack.
function SkillOnGuardSuccess()
    EachTarget(function(who)
        Show(0, "btl_spark", who)
    end)
end
