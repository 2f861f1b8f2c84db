/*
 * Stores scene objects in table cells by index, serialises the table and reads it back to see that
 * the cells still point to the same objects. It then drops the unused objects and checks the
 * renumbering.
 */
using DOzazuDezuded;

namespace Keepfall.Game.Tests;

public sealed class TableDataInfoTests : WorldTest
{
    readonly TableDataInfo info = new SceneObject("table").Add<TableDataInfo>();
    readonly SceneObject a = new("a"), b = new("b"), c = new("c");

    [Fact]
    public void Cells_find_their_objects_again_and_keep_them_when_others_are_dropped()
    {
        foreach (var named in new[] { a, b, c }) info.RegistorSceneObject(named);
        var table = new Table("", ["谁", "多少"], [typeof(SSceneObject), typeof(float)]);
        // Indexes start at 1 in order of registration, so 1 is a and 3 is c. No row uses b.
        foreach (var (index, number) in new[] { (1, .5f), (3, 2f) })
        {
            var cell = new SSceneObject();
            info.InitSSceneObject(cell);
            cell.target = info.GetSceneObjectByIndex(index);
            var row = table.NewRow();
            (row["谁"].Value, row["多少"].Value) = (cell, number);
            table.AddRow(row);
        }
        info.file = new("", TableDataInfo._SerializeData(table));
        Assert.Equal([a, c], Targets());
        Assert.Equal([.5f, 2], info.TableData!.Rows.Select(static row => TableDataInfoTools.GetVal(row, "多少", 0f)));

        // Dropping b moves c from 3 to 2, and the cells have to follow, or the second row would
        // lose its target.
        info.CollateTable();
        Assert.Equal([1, 2], info.sceneObjectIndexs);
        Assert.Equal([a, c], Targets());
        Assert.Equal((2, SSceneObject.Nowhere), (info.GetSceneObjectIndex(c), info.GetSceneObjectIndex(b)));
    }

    IEnumerable<SceneObject?> Targets() => info.TableData!.Rows.Select(static row => ((SSceneObject)row["谁"].Value!).target);
}
