/*
 * Expands each list of ids below and looks every id up in its table, reporting those without a
 * row. When code starts to ask for another fixed id, it must be added to the list by hand, as
 * nothing here reads the code.
 */
namespace Keepfall.ContentBuilder;

/// <summary>The rows that code asks for by id exist.</summary>
public sealed class IdsInCode : ITableRule
{
    /// <summary>
    /// Ids are separated by spaces, and a hyphen makes a range with both ends: "290001-290004"
    /// stands for four ids. A table may have several entries, as "units" does.
    /// </summary>
    static readonly (string Table, string Ids)[] known =
    [
        ("system_unlock", "1-67"),
        ("npc_formation", "151-290"),
        ("duanweitb", "6 12"),
        ("shop_libao", "200200 260001 290001-290004"),
        ("units", "BF_00000 BF_10061 BF_10062 JS_10005 JS_40011 JS_80013 JS_210081 YP_02510 YP_10005"),
        ("units", "Range_00048 Range_00051 Range_00150 Range_00400 Range_03000"),
        ("units", "YP_CastleCore YP_CastleCore_SceneItem_0 YP_CastleCore_SceneItem_1 YP_Stage_Tackle YP_StageBigMap1"),
        ("units", "YP_Stage005 YP_Stage007 YP_Stage100 YP_Stage110 YP_Stage301 YP_Stage402 YP_Stage501 YP_Stage503 YP_Stage504"),
    ];

    public void Check(TableSet tables)
    {
        foreach (var (table, ids) in known)
        {
            var rows = tables.By(table);
            // A missing row can't carry its own error, so the table's first row does; the table
            // must have one. For "units", which gathers several tables, the first row of
            // "nfservant" takes that part.
            foreach (var id in Numbers.Expand(ids))
                if (!rows.ContainsKey(id)) (table == "units" ? tables["nfservant"] : tables[table])[0].Error($"{table} needs {id}: the game asks for it");
        }
    }
}
