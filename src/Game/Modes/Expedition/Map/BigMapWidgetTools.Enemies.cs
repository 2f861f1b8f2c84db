namespace Keepfall.Game;

/// <summary>Who stands against the player on the expedition's map.</summary>
public static partial class BigMapWidgetTools
{
    /// <summary>The heroes that defend a castle, from the ground up.</summary>
    public static IEnumerable<int> LordsOf(LatticeMapData castle)
    {
        foreach (var city in ZMethodTool.Split(castle.dataHt.GetVal("cityid", ""), ',', 0))
        {
            if (!GamePara.bigmap_fightsetHts.TryGetValue(city, out var defence)) Log.Error($"取到的城池id错误{city}");
            foreach (var lord in defence.GetVal("role", "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            {
                var formation = ZMethodTool.Split(lord, ',', 0)[0];
                if (GamePara.npc_formations.TryGetValue(formation, out var row)) yield return row.GetVal("roleid", 0);
                else Log.Error($"npc的数据错误：{formation}");
            }
        }
    }

    /// <summary>The player's power on the map, with what strengthens or weakens him there.</summary>
    public static float PowerOnMap() =>
        Player.GetTargetSystemPowerInfo2().all * (Player.GetBigMapBuffCountTime() > 0 ? 100 + Player.bigMap_powerBuff : 100) / 100f;

    /// <summary>The chance to win against a monster, from 0 to 1.</summary>
    public static float ChanceAgainst(int monsterPower) => Math.Clamp(PowerOnMap() / monsterPower, 0, 1);
}
