namespace Keepfall.Game;

/// <summary>The values of units by which a stage and the scripts of its enemies work together.</summary>
public static class StageValues
{
    /// <summary>How an enemy comes in, its paths by name, and the name of the one on which it comes.</summary>
    public const string Entrance = "entrance", Paths = "pathes", EntrancePath = "入场路径";

    /// <summary>The ids of an enemy's skills.</summary>
    public const string Skills = "skills";

    /// <summary>The row among the monsters of the waves that has a boss's portrait.</summary>
    public const string Monster = "monster";

    /// <summary>Where the dragon shall come for the hero, who rides it, that he sits, and that it shall leave.</summary>
    public const string RideTarget = "目标位置", Rider = "骑乘英雄", Riding = "骑乘完成", RideOver = "销毁飞龙";
}
