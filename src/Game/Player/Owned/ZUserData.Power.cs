/*
 * Adds up the player's power from castle, parts, hero and skills, each a level multiplied by a
 * number from the configuration. Data that is missing leaves its share out instead of stopping the
 * calculation. For targets on the big map nothing is calculated: their four values are read from
 * the record.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The combat power of the player, and of castles and monsters on the big map.</summary>
public sealed partial class ZUserData
{
    public PowerInfoData GetTargetSystemPowerInfo2()
    {
        var power = new PowerInfoData();
        if (GetPlayedCastleData(WidgetEntranceType.正常界面) is { } layout)
        {
            // A placed record can count twice, for "id" and for "ext". A missing one becomes id 0
            // and adds nothing unless the player has such a part.
            var parts = layout.Sum(placed => GetPartPower(placed.GetVal("id", 0)) + GetPartPower(placed.GetVal("ext", 0)));
            power = power with { castle = GetPlayedCastleLevel() * GamePara.castlePowerNumber, parts = parts };
        }
        var hero = userInfo.GetVal("nowformation", 0);
        if (hero == 0) return power;
        power = power with { hero = GetRolePower() };
        // The formations are checked first because GetRoleSkillsData needs them loaded.
        return _formations?.GetData(hero, "roleid") is null ? power : power with { skill = GetSkillsPower(ZMethodTool.Split(GetRoleSkillsData(hero), ',', 0)) };
    }

    public int GetRolePower() => GetHeroGrade() * GamePara.rolePowerNumber;

    /// <summary>Skills that the tournament lends count nothing.</summary>
    public int GetSkillsPower(IEnumerable<int> skills)
    {
        var levels = 0;
        foreach (var id in skills.Where(static id => id != 0))
        {
            // Levels are summed before multiplying: skills at levels 3 and 5 give 8 times
            // skillPowerNumber.
            if (GetUserMargeInfo(id) is { } skill) levels += skill.GetVal("skilllv", 0);
            else if (!InTournament) Log.Error("数据错误 " + id);
        }
        return levels * GamePara.skillPowerNumber;
    }

    public static PowerInfoData GetTargetSystemPowerInfoByData2(Hashtable? data) => data is null
        ? new()
        : new(data.GetVal("combat_skill", 0), data.GetVal("combat_role", 0), data.GetVal("combat_castle", 0), data.GetVal("combat_parts", 0));

    /// <param name="type">0 for a castle of the big map, anything else for a monster.</param>
    public static PowerInfoData GetTargetSystemPowerInfoById2(int type, int id) =>
        GetTargetSystemPowerInfoByData2((type == 0 ? GamePara.bigmap_castleHts : GamePara.bigmap_monsterHts).GetValueOrDefault(id));

    int GetPartPower(int id)
    {
        if (GetCastComInfo(id, canNull: true) is null) return 0;
        // Uses the first number of "cost": "30|45" at level 4 gives 120.
        if (GamePara.GetCastleParts(id, canNull: true) is { } row)
            return GetCastComLv(id) * ZMethodTool.Split(row.GetVal<string>("cost"), '|', 0).FirstOrDefault();
        Log.Error("没有组建数据 " + id);
        return 0;
    }
}
