/*
 * Checks that the trees which skills and units name are there, then goes through each loaded tree
 * file, whether a row names it or not. For each file it compares the names of the trees, looks up
 * the files it includes and hands it to the Rules in turn.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The tree files that skills and units name exist, and pass the rules for trees.</summary>
public sealed class Trees : ITableRule
{
    static readonly ITreeRule[] Rules =
    [
        new KnownClasses(),
        new KnownParameters(),
        new ValueKinds(),
        new SentValues(),
        new WholeTrees(),
        new Expressions(),
        new UnitIds(),
        new KnownValues(),
        new SyncedUnits(),
    ];

    public void Check(TableSet tables)
    {
        NeedFile(tables["skilltemp"], "at_info");
        // Units may leave ext_info empty, but the call above lets no skill off.
        NeedFile(tables.Units.Where(row => row.Text("ext_info").Length > 0), "ext_info");
        foreach (var file in tables.Trees)
        {
            // A file without actiontrees has nothing to compare, hence the empty list.
            foreach (DictionaryEntry tree in file.Values.GetVal<Hashtable>("actiontrees") ?? [])
                if ((tree.Value as Hashtable).GetVal("name", "") != (string)tree.Key) file.Source.Error($"the tree under {tree.Key} has another name");
            foreach (var name in file.With)
                if (tables.Tree(name.Text) is null) file.Source.Error($"with: there is no file trees/{name.Text}.json", name.Line);
            foreach (var rule in Rules) rule.Check(file, tables);
        }

        void NeedFile(IEnumerable<TableRow> rows, string column)
        {
            foreach (var row in rows)
                if (tables.Tree(row, column) is null) row.Error($"{column}: there is no file trees/{row.Text(column)}.json");
        }
    }
}
