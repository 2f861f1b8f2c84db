/*
 * Generates list entries whose texts, values and icons follow from their index alone, so each call
 * with the same count gives equal numbers, titles and values.
 */
namespace Keepfall.Game;

/// <summary>An entry of the studio's lists.</summary>
public sealed record SampleRecord(int Number, string Title, int Value, Sprite Icon)
{
    static readonly string[] first = ["云朵", "石榴", "银叶", "晨风", "星火", "雪山", "蓝莓", "铁匠", "月光", "橡果"];
    static readonly string[] last = ["将军", "城主", "骑士", "工匠", "法师", "船长", "队长", "园丁", "学徒"];
    static readonly string[] portraits = ["knight", "archer", "fire mage", "ice mage", "engineer", "assassin", "priest", "barbarian", "stonemason"];
    static readonly string[] things = ["icon-brick", "icon-castle-part", "icon-skill", "icon-coin", "icon-gem", "icon-potion", "icon-cards"];

    /// <summary>
    /// Values fall by 9 from rank to rank and are still positive, 8009, for the 10000th player.
    /// </summary>
    public static List<SampleRecord> Players(int count) => Make(count, portraits, ZResTool.AtlasType.playerhead, i => 98000 - i * 9);

    public static List<SampleRecord> Things(int count) => Make(count, things, ZResTool.AtlasType.global, i => i + 1);

    /// <summary>
    /// The steps 7 and 5 share no factor with the 10 first and 9 last parts, so titles repeat only
    /// after 90 entries. Index 1 takes first[7] and last[5], 铁匠船长.
    /// </summary>
    static List<SampleRecord> Make(int count, string[] icons, ZResTool.AtlasType atlas, Func<int, int> value) =>
    [
        .. from i in Enumerable.Range(0, count)
           let title = first[i * 7 % first.Length] + last[i * 5 % last.Length]
           select new SampleRecord(i + 1, title, value(i), ZResTool.GetSprite(atlas, icons[i % icons.Length])!),
    ];
}
