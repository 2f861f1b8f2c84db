using System.Collections;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>The invisible units that cast the core's skills, each along the roads that the level gives it.</summary>
public sealed partial class NFActionMount_CastleCore
{
    /// <summary>Seconds from the making of the casters until their intervals begin to count.</summary>
    const float CastersRest = 2;

    /// <summary>The roads as bits, with the heights from which skills are cast.</summary>
    static readonly (int Bit, float Height)[] castHeights = [(1, -3), (2, 1), (4, 5)];

    /// <summary>Each entry is "skill, level, seconds to the first cast, seconds between casts, casters, roads"; level 0 is the level's own.</summary>
    IEnumerator ServantSetTask()
    {
        yield return null;
        foreach (var entry in ZMethodTool.Split(castleCoreData.GetVal("servantset", ""), ';', ""))
        {
            List<string> fields = [.. entry.Split(',')];
            if (fields.Count < 6) continue;
            for (var i = HashtableTool.ConvertT(fields[4], 0); i > 0; i--) unit.NoticeToTreeEvent("CreateSkillServant", fields);
        }
    }

    void AddCaster(NFServant caster)
    {
        var fields = caster.GetDefP<List<string>>("datas", null)?.ConvertAll(static field => HashtableTool.ConvertT(field, 0f));
        if (fields is not [var skill, var level, var first, var later, _, var roads]) return;
        caster.quality = 1;
        caster.unitLevel = level > 0 ? (int)level : castleCoreData.GetVal("level", 0);
        caster.LoadSkills([(int)skill]);
        if ((buffset & Buff_Servant) != 0) SetBuff_Servant(caster);
        float[] heights = [unit.heart!.Position.Y, .. castHeights.Where(road => ((int)roads & road.Bit) != 0).Select(static road => road.Height)];
        Run(Cast(caster, first, later, heights));
    }

    static IEnumerator Cast(NFServant caster, float first, float later, float[] heights)
    {
        yield return QelWaitTime.Wait(CastersRest + 2 * QelFixedUpdateManager.deltaTime);
        for (var wait = first; ; wait = later)
        {
            yield return QelWaitTime.Wait(wait);
            if (caster.skillInfos is not [var skill, ..]) yield break;
            caster.Transform.Position = caster.Transform.Position.AddY(heights[Rng.Range(0, heights.Length)] - caster.heart!.Position.Y);
            try
            {
                caster.UseSkillAtOnce(skill, Current!.BackServant!.heart!.Position.XY());
            }
            catch (Exception error)
            {
                Log.Error($"NFActionMount_CastleCore释放技能{skill.id}失败\r\nDelegate:{error.TargetSite}\r\n{error}");
            }
        }
    }
}
