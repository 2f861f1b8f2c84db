namespace Keepfall.Game;

/// <summary>What a unit is given by its creator.</summary>
public sealed class CreateUnitParam : INFSerializable
{
    public int createLevel;
    public int createQuality;

    /// <summary>Shared by all units that descend from the same creation.</summary>
    public int createIndex;

    /// <summary>Scale, used by units whose row has "followsize".</summary>
    public float createSizeRate;

    /// <summary>The skin of the unit and its effects; empty for the default.</summary>
    public string skinSuffix = "";

    public static CreateUnitParam Create(int createQuality, int createLevel, int createIndex, float createSizeRate, string skinSuffix) => new()
    {
        createLevel = createLevel, createQuality = createQuality, createIndex = createIndex, createSizeRate = createSizeRate, skinSuffix = skinSuffix,
    };

    /// <summary>Parameters for a unit created by a tree of <paramref name="unit"/>.</summary>
    /// <param name="unitID">The id of the new unit.</param>
    /// <param name="id">Id of the creating node or projectile.</param>
    public static CreateUnitParam TreeCreate(int unitID, NFUnit unit, NFActionTree tree, int id)
    {
        var own = unit.GetInfo()?.createUnitParam;
        var index = own?.createIndex is >= 0 and var shared ? shared : unitID;
        // Heroes and enemies pass on the skill's level and quality; servants fall back on their own when the tree has none.
        var (level, quality) = unit is NFRole or NFEnemy ? (1, 1) : (unit.unitLevel, unit.quality);
        if (unit is NFRole or NFEnemy or NFServant)
        {
            level = tree.GetDefP("SkillLevel", level, noSec: true);
            quality = tree.GetDefP("SkillQuality", quality, noSec: true);
        }
        if (unit is NFServant && unit.createrBase == unit.GetInfo()) index = id;
        return Create(quality, level, index, unit.GetInfo()?.localScale.X ?? 1, own?.skinSuffix ?? "");
    }
}
