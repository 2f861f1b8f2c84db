using System.Collections;

namespace Keepfall.Game;

/// <summary>An item that a chest holds, with its least and most count.</summary>
public readonly record struct BoxLine(int Item, int Least, int Most)
{
    const int AnyFragment = 1003100, Kind = 10;

    /// <summary>The "BoxNum" of the chests of the guilds' wars.</summary>
    const int GuildWar = 8;

    /// <summary>The items, and their columns in "box_config". The server grants by the same ones.</summary>
    static readonly (int Item, string Least, string Most)[] columns =
    [
        (ItemId.Coin, "mincoin", "maxcoin"),
        (ItemId.Gem, "mingem", "maxgem"),
        (ItemId.RandomSkillFragment, "whiteskill", "whiteskill"),
        (ItemId.RandomPartFragment, "whitepart", "whitepart"),
        (ItemId.BuildingMaterial, "maxbuild", "maxbuild"),
        (ItemId.CastleExperience, "castle_exp", "castle_exp"),
        (ItemId.HeroExperience, "role_exp", "role_exp"),
        (ItemId.HeroFragment, "role_fragments", "role_fragments"),
        (ItemId.RandomHeroCard, "role_skill", "role_skill"),
        (ItemId.RandomSkillFragment + 1, "greenskill", "greenskill"),
        (ItemId.RandomSkillFragment + 2, "blueskill", "blueskill"),
        (ItemId.RandomSkillFragment + 3, "purpleskill", "purpleskill"),
        (ItemId.RandomSkillFragment + 4, "yellowskill", "yellowskill"),
        (ItemId.RandomPartFragment + 2, "bluepart", "bluepart"),
        (ItemId.RandomPartFragment + 3, "purplepart", "purplepart"),
        (ItemId.RandomPartFragment + 4, "yellowpart", "yellowpart"),
    ];

    /// <summary>Of fragments, from 0; 0 for other items.</summary>
    public int Quality => IsFragment ? Item % Kind : 0;

    public PrizeType FragmentType => Item < ItemId.RandomPartFragment ? PrizeType.skill : PrizeType.plugin;

    /// <summary>The item that stands for fragments of this quality, whether of skills or parts; else the item itself.</summary>
    public int Summary => IsFragment ? AnyFragment + Quality : Item;

    bool IsFragment => Item is >= ItemId.RandomSkillFragment and < ItemId.RandomPartFragment + Kind;

    public static List<BoxLine> Of(int boxId)
    {
        var row = GamePara.GetPvPPrize(boxId);
        List<BoxLine> lines = [.. from column in columns
                                  let line = new BoxLine(column.Item, (int)row.GetVal(column.Least, 0f), (int)row.GetVal(column.Most, 0f))
                                  where line.Most > 0
                                  select line];
        if (GreenParts(row) is > 0 and var green)
            lines.Insert(lines.FindLastIndex(static line => line.FragmentType == PrizeType.skill) + 1, new(ItemId.RandomPartFragment + 1, green, green));
        return lines;
    }

    /// <summary>They have no column: in chests of the guilds' wars they are what the white ones leave over.</summary>
    public static int GreenParts(Hashtable row) => row.GetVal("BoxNum", 0) != GuildWar ? 0
        : row.GetVal("whitepart", 0) - 3 - row.GetVal("bluepart", 0) - row.GetVal("purplepart", 0) - row.GetVal("yellowpart", 0);
}
