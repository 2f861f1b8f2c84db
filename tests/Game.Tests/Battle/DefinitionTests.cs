/*
 * Checks that extension definitions survive being read and written, and when NFExt.Create hands
 * out a shared object. Tables are compared through Sorted, which turns them into text that ignores
 * the order of entries but keeps the order of lists.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class DefinitionTests
{
    [Fact]
    public void Definitions_are_written_as_they_were_read()
    {
        // Mixes numbers, flags, nested tables and an explicit null, so a field that is dropped or
        // renamed on writing shows up in the comparison.
        const string Written = """
            {
              "checkdanim": true,
              "effects": {"Hit": {"default": "spark"}},
              "collecters": {"n": {"name": "n", "class": "NFCL_CustomInt", "params": {"val": 3}, "concern": true, "concernName": "N"}},
              "actiontrees": {"t": {
                "name": "t", "simple": 1, "dontUse": 1, "runOnce": 0, "useFightStartTask": 1, "ignoreDestroySyncCount": 0,
                "actions": {"-1": {"id": -1, "class": "NFA_Entry"}, "5": {"id": 5, "class": "NFA_Harm", "depend": {"Buffs": ["BF_1"]}, "dependdontuse": {"BF_1": 1}}},
                "transitions": [{"startid": -1, "endid": 5, "class": "NFTransition", "logicalexpre": "<Complete>", "checkrate": 0.5, "params": null}],
                "conditions": {"c": {"name": "c", "class": "NFCD_Float"}}
              }}
            }
            """;
        var table = HashtableTool.JsonToHashtable(Written)!;
        var again = NFExt.Create(table).GetExtInfo();
        // Values are compared as text, so an int and a float that print alike count as equal.
        Assert.Equal(Sorted(table), Sorted(again));
        // Reads the written table once more, because matching text alone wouldn't show that Create
        // accepts the types of its values.
        Assert.Equal(0.5f, NFExt.Create(again).actiontrees!["t"].transitions[0].checkrate);
    }

    [Fact]
    public void Extensions_are_made_once_for_each_table()
    {
        var table = new Hashtable { ["checkdanim"] = true };
        Assert.Same(NFExt.Create(table, true), NFExt.Create(table, true));
        // Sharing goes by the table object and not by its content: an equal copy gets an extension
        // of its own.
        Assert.NotSame(NFExt.Create(table, true), NFExt.Create(new Hashtable(table), true));
        // Null and an empty table share one extension. With false as the second argument, even the
        // same table gives a new one.
        Assert.Same(NFExt.Create(null, true), NFExt.Create([], true));
        Assert.NotSame(NFExt.Create(table, false), NFExt.Create(table, false));
    }

    /// <summary>A text that doesn't depend on the order of entries.</summary>
    static string Sorted(object? value) => value switch
    {
        Hashtable table =>
            $"{{{string.Join(", ", table.Cast<DictionaryEntry>().Select(entry => $"{entry.Key}: {Sorted(entry.Value)}").Order(StringComparer.Ordinal))}}}",
        object[] list => $"[{string.Join(", ", list.Select(Sorted))}]",
        _ => $"{value}",
    };
}
