using System.Collections;

namespace Keepfall.Game;

/// <summary>The zones of the arena, each for a range of rank points, and the raid bosses.</summary>
public static partial class GamePara
{
    /// <summary>The zone for a player with that many rank points, or -1.</summary>
    public static int GetCurrentLeiTaiZoneID(int currentWeiWang) => GetCanJoinArenaZoneData(currentWeiWang).Id;

    /// <summary>The same zone with its range.</summary>
    public static (int Id, int From, int To) GetCanJoinArenaZoneData(int currentWeiWang)
    {
        foreach (var (id, zone) in leitai_conf)
        {
            var points = PointsOf(zone);
            if (points.Contain(currentWeiWang)) return (id, points.From, points.To);
        }
        return (-1, -1, -1);
    }

    public static (int From, int To) GetCurrentArenaZoneData(int arenaZoneId) => PointsOf(leitai_conf.GetValueOrDefault(arenaZoneId));

    public static Hashtable? GetDoubleBossData(int id) =>
        doubleCooperationPVEBossConfHts.GetValueOrDefault(id) ?? Missing("doublecooperationpve_boss_conf中不存在的id:" + id);
}
