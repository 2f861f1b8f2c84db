using System.Collections;

namespace Keepfall.Game;

/// <summary>One difficulty of the coin challenge.</summary>
public sealed class CoinChallengeData(Hashtable row)
{
    /// <summary>Seconds of the fight.</summary>
    public readonly int time = row.GetVal("guanka_time", 0);
    public readonly float goldShow = row.GetVal("gold_show", 0f);
    public readonly string levelName = row.GetVal("name", "");
    public readonly string recommendedLevel = row.GetVal("tuijian_level", "");
    public readonly List<Prize> prizes = Prize.StrToPrizeList(row.GetVal<string>("prize"));

    /// <summary>The number of health bars and the hit points of each.</summary>
    public readonly int[] monsterHp = ZMethodTool.Split(row.GetVal<string>("monster_hp"), ',', 0);

    /// <summary>The damage that drops one batch of coins, and the coins in it.</summary>
    public readonly int[] hpGold = ZMethodTool.Split(row.GetVal<string>("hp_gold"), ',', 0);

    /// <summary>The shares of the total hit points at which a chest drops, each with the coins in it, such as 0.5,200. Joined by |.</summary>
    public readonly string chests = row.GetVal("hp_aim_gold", "");
}
