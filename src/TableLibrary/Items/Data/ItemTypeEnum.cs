/*
 * Lists the known kinds, each made from a number by Convert. Attack in AnimateItem and Equals in
 * StatusData compare kinds by reference, so they rely on equal numbers giving the same instance;
 * get a kind through Convert or a conversion rather than the constructor.
 */
namespace DOzazuDezuded;

/// <summary>Kinds of items, and of what they do.</summary>
public sealed class ItemTypeEnum : RichEnum<int, ItemTypeEnum>
{
    [Description("玩家")] public static readonly ItemTypeEnum Player = Convert(1);
    [Description("玩家攻击物体")] public static readonly ItemTypeEnum PlayerAtk = Convert(2);
    [Description("砖块")] public static readonly ItemTypeEnum LandCube = Convert(1000);
    [Description("开关")] public static readonly ItemTypeEnum OnOffCube = Convert(1001);
    [Description("小怪")] public static readonly ItemTypeEnum Enemy = Convert(2000);
    [Description("血药")] public static readonly ItemTypeEnum BloodDrug = Convert(10000);
    [Description("蓝药")] public static readonly ItemTypeEnum PowerDrug = Convert(10100);

    public ItemTypeEnum()
    {
    }

    public ItemTypeEnum(int value) : base(value)
    {
    }

    public static implicit operator ItemTypeEnum(int value) => Convert(value);

    /// <summary>
    /// The result is nullable, so callers must expect a name that gives no kind.
    /// </summary>
    public static implicit operator ItemTypeEnum?(string name) => Convert(name);
}
