using System.Collections;

namespace Keepfall.Game;

public static partial class ConfigFile
{
    public const string MAIN_FILE = "MainConfig";

    /// <summary>The bundle with the copies that came with the program: in one folder the whole files, in the other the main one split.</summary>
    public const string BUNDLE = "tables";
    public const string WHOLE_FOLDER = "whole";
    public const string SPLIT_FOLDER = "Configs";

    /// <summary>The tables whose rows have definitions, each with the column that holds them. Of two with the same id the later one counts.</summary>
    static readonly (string Table, string Column)[] definitions =
    [
        ("skilltemp", "at_info"),
        ("nfarrow", "ext_info"),
        ("nfbuff", "ext_info"),
        ("nfrangeitem", "ext_info"),
        ("nfservant", "ext_info"),
        ("nfstage", "ext_info"),
        ("roletemplate", "ext_info"),
        ("nfarrow_pve", "ext_info"),
        ("nfbuff_pve", "ext_info"),
        ("nfrangeitem_pve", "ext_info"),
        ("nfservant_pve", "ext_info"),
        ("nfstage_pve", "ext_info"),
    ];

    /// <summary>Takes the definitions of units and skills out of the main file, by their ids. What is left is all that the table store needs.</summary>
    public static Dictionary<string, object> TakeDefinitions(Hashtable data)
    {
        var taken = new Dictionary<string, object>();
        foreach (var (table, column) in definitions)
            foreach (var row in HashtableTool.ToList<Hashtable>(data[table]) ?? [])
            {
                if (row[column] is { } definition) taken[row.GetVal("id", "")] = definition;
                row.Remove(column);
            }
        return taken;
    }

    /// <summary>A value as all configuration files hold it.</summary>
    public static byte[] ToBytes(object data)
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        return writer.ObjectToBytes(data);
    }
}
