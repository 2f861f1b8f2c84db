using System.Collections;

namespace Keepfall.Game;

/// <summary>A difficulty of the coin challenge, and what damage earns there.</summary>
public sealed class CoinChallengeData(Hashtable row)
{
    /// <summary>Seconds of the fight.</summary>
    public readonly int time = row.GetVal("guanka_time", 0);

    /// <summary>The hero grade that it needs; the monster's level, too.</summary>
    public readonly int unlockLevel = row.GetVal("need_level", 0);

    /// <summary>The coins that one coin in flight stands for.</summary>
    public readonly float goldShow = row.GetVal("gold_show", 0f);
    public readonly string levelName = row.GetVal("name", "");
    public readonly string recommendedLevel = row.GetVal("tuijian_level", "");
    public readonly List<Prize> prizes = Prize.StrToPrizeList(row.GetVal<string>("prize"));

    /// <summary>The number of health bars and the hit points of each.</summary>
    public readonly int[] monsterHp = ZMethodTool.Split(row.GetVal<string>("monster_hp"), ',', 0);

    /// <summary>Shares of the health at which a chest drops, each with the coins in it.</summary>
    public readonly (float Share, int Coins)[] rateHpPrizeInfo =
        [.. row.GetVal("hp_aim_gold", "").Split('|').Select(static entry => ZMethodTool.Split(entry, ',', 0f)).Select(static box => (box[0], (int)box[1]))];

    readonly int[] coinDrop = ZMethodTool.Split(row.GetVal<string>("hp_gold"), ',', 0);

    /// <summary>The damage that drops coins, and how many.</summary>
    public int consumeHp => coinDrop[0];
    public int hpGold => coinDrop[1];

    public int FullHealth => monsterHp[0] * monsterHp[1];

    public int CoinDropsAt(float damage) => (int)(damage / consumeHp);

    /// <summary>The first so many chests.</summary>
    public int BoxesAt(float damage) => rateHpPrizeInfo.Count(box => damage >= box.Share * FullHealth);

    public int CoinsAt(float damage) => CoinDropsAt(damage) * hpGold + rateHpPrizeInfo.Take(BoxesAt(damage)).Sum(static box => box.Coins);
}
