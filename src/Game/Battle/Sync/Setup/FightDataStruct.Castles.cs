using System.Collections;

namespace Keepfall.Game;

/// <summary>The castles of a fight.</summary>
public sealed partial class FightDataStruct
{
    public sealed class CastleData
    {
        public const string DefaultMap = "Map_100001_1";
        public const string NoParts = "[]";

        public int level;

        /// <summary>The pedestal's skin; 0 is the default one.</summary>
        public int skin;

        /// <summary>The map template that it stands on; empty is the default one.</summary>
        public string mode = "";

        /// <summary>The levels of its parts.</summary>
        public CastleItem[] com_tb = [];

        /// <summary>The layout as JSON.</summary>
        public string test_com = "";

        public static CastleData FromHt(Hashtable? table) => new()
        {
            level = table.GetVal("level", 0),
            skin = table.GetVal("skin", 0) is not 0 and var skin ? skin : GamePara.GetDefaultPedestalSkin(),
            mode = table.GetVal("mode", ""),
            test_com = table.GetVal("test_com", ""),
            com_tb = CastleItem.FromHts(table.GetValList<Hashtable>("com_tb", [])),
        };

        public Hashtable ToHt() => new()
        {
            ["level"] = level,
            ["skin"] = skin,
            ["mode"] = mode,
            ["test_com"] = test_com,
            ["com_tb"] = CastleItem.ToHts(com_tb),
        };
    }

    public sealed class CastleItem
    {
        public int comid;
        public int comlv;

        public static CastleItem FromHt(Hashtable table) => new() { comid = table.GetVal("comid", 0), comlv = table.GetVal("comlv", 0) };

        public static CastleItem[] FromHts(IEnumerable<Hashtable> tables) => [.. tables.Select(FromHt)];

        /// <summary>Every part and extension of a layout once, at one level.</summary>
        public static CastleItem[] AllAt(int level, string layout) =>
            [.. (PlacedPart.ParseLayout(layout) ?? []).SelectMany(static part => new[] { part.Id, part.Ext }).Where(static id => id > 0).Distinct()
                .Select(id => new CastleItem { comid = id, comlv = level })];

        public static List<Hashtable> ToHts(CastleItem[] items) => [.. items.Select(item => item.ToHt())];

        public Hashtable ToHt() => new() { ["comid"] = comid, ["comlv"] = comlv };
    }
}
