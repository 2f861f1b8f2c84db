using System.Collections;

namespace Keepfall.Game;

/// <summary>A skill that a unit has.</summary>
public sealed class NFSkillInfo
{
    public int id;

    /// <summary>The slot it is in: a unit can have the same skill twice.</summary>
    public int skillAddIndex;

    public NFUnit unit = null!;

    /// <summary>Its row with what the level changes.</summary>
    public Hashtable? info;

    public NFTreeInfo? treeInfo;

    /// <summary>Runs it; null until the unit has started it.</summary>
    public NFActionTree? tree;

    public int skillLevel, quality;

    /// <summary>How much energy it takes.</summary>
    public int cost;

    /// <summary>Seconds until it is ready again.</summary>
    public float cd;

    /// <summary>The fight time from which on it is ready.</summary>
    public float nowCdTime;

    public int category;

    /// <summary>Seconds for which the unit can use no other skill after it.</summary>
    public float publiccooling;

    /// <summary>It stays in its place among the skills.</summary>
    public bool banMarge;
}
