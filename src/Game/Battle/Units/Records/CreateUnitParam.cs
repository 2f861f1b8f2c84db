namespace Keepfall.Game;

/// <summary>What a unit is given by its creator.</summary>
public sealed class CreateUnitParam : INFSerializable
{
    public int createLevel;
    public int createQuality;

    /// <summary>The same for all units that come of one.</summary>
    public int createIndex;

    /// <summary>Its size, for kinds that follow their creator's.</summary>
    public float createSizeRate;

    /// <summary>Which look it and its effects have; empty for the plain one.</summary>
    public string skinSuffix = "";

    public static CreateUnitParam Create(int createQuality, int createLevel, int createIndex, float createSizeRate, string skinSuffix) => new()
    {
        createLevel = createLevel, createQuality = createQuality, createIndex = createIndex, createSizeRate = createSizeRate, skinSuffix = skinSuffix,
    };

    /// <summary>For a unit that a tree of another one makes.</summary>
    /// <param name="unitID">The number of the new unit.</param>
    /// <param name="id">What tells the creation apart: its node, or its projectile.</param>
    public static CreateUnitParam TreeCreate(int unitID, NFUnit unit, NFActionTree tree, int id)
    {
        var own = unit.GetInfo()?.createUnitParam;
        var index = own?.createIndex is >= 0 and var shared ? shared : unitID;
        // What heroes and enemies make is as good as the skill that makes it; servants pass on their own worth where no skill does.
        var (level, quality) = unit is NFRole or NFEnemy ? (1, 1) : (unit.unitLevel, unit.quality);
        if (unit is NFRole or NFEnemy or NFServant) (level, quality) = (tree.GetDefP("SkillLevel", level, noSec: true), tree.GetDefP("SkillQuality", quality, noSec: true));
        if (unit is NFServant && unit.createrBase == unit.GetInfo()) index = id;
        return Create(quality, level, index, unit.GetInfo()?.localScale.X ?? 1, own?.skinSuffix ?? "");
    }
}
