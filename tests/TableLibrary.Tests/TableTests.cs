/*
 * Tests a table of typed columns: storage, changes to columns and cells, and two ways of finding
 * rows. Select takes conditions on single columns, and Where builds a cursor over whole rows that
 * ToRows turns into an array. xUnit makes a new instance for each test, so changes to the shared
 * table field do not carry over. Comparisons registered in ExpressionTools are static and do carry
 * over until they are removed.
 */
namespace DOzazuDezuded.Tests;

public sealed class TableTests
{
    readonly Table table = new("effects", ["Key", "动效名称", "移动时间"], [typeof(int), typeof(string), typeof(float)]);

    public TableTests()
    {
        // Keys are 0, 2 and 4. The second row lacks a time and the third a name, which gives the
        // null conditions something to find.
        foreach (var (key, name, time) in (ReadOnlySpan<(int, string?, float?)>)[(0, "图标进入", .5f), (2, "选中弹出", null), (4, null, 3f)])
        {
            var row = table.NewRow();
            (row["Key"].Value, row["动效名称"].Value, row["移动时间"].Value) = (key, name, time);
            Assert.True(table.AddRow(row));
            // A row can be added only once; the second try gives false and leaves three rows.
            Assert.False(table.AddRow(row));
        }
    }

    [Fact]
    public void A_table_comes_back_as_it_was_stored()
    {
        table.Columns["Key"]!.ColumnExplan = "编号";
        var ids = new Dictionary<Type, short>();
        var back = new Table();
        back._UnSerialize(table._Serialize(ids), BinaryTests.TypesOf(ids));

        Assert.Equal(("effects", 3, "编号"), (back.TableName, back.ColumnCount, back.Columns["Key"]!.ColumnExplan));
        Assert.Equal(Cells(table), Cells(back));
    }

    [Fact]
    public void Columns_move_with_their_cells()
    {
        var (key, old) = (table.Columns["Key"]!, table.Rows[0]["Key"]);
        Assert.True(table.SetColumnIndex(key, 2));
        // Three columns have the indexes 0 to 2, so 3 is refused without an exception.
        Assert.False(table.SetColumnIndex(key, 3));
        Assert.Equal(["图标进入", .5f, 0], Cells(table)[..3]);
        // Moving a column discards the cell objects taken before, so callers must fetch them
        // again.
        Assert.Equal("该元素已被表丢弃", Assert.Throws<InvalidOperationException>(() => old.Value = 1).Message);

        table.AddColumn("new", typeof(bool));
        Assert.True(table.RemoveColumn("移动时间"));
        Assert.False(table.RemoveColumn("移动时间"));
        Assert.Equal(["图标进入", 0, null], Cells(table)[..3]);
        Assert.Equal("无法添加列,已存在该名字的列:new", Assert.Throws<InvalidOperationException>(() => table.AddColumn("new", typeof(int))).Message);

        // Renaming to a name in use is ignored without an error, unlike adding such a column. A
        // free name also moves the column's entry in Columns.
        key.Name = "new";
        Assert.Equal("Key", key.Name);
        key.Name = "编号";
        Assert.Equal(key, table.Columns["编号"]);
    }

    [Fact]
    public void A_cell_takes_only_its_type_and_tells_of_changes()
    {
        var cell = table.Rows[0]["Key"];
        var changes = 0;
        cell.ElementChange += changed => changes += changed == cell ? 1 : 100;
        (cell.Value, cell.Value, cell.Value, cell.Value) = (0, 5, 5, null);
        // Only 0 to 5 and 5 to null are changes. Null is allowed even in an int column, and a
        // wrong sender would add 100.
        Assert.Equal(2, changes);
        var error = Assert.Throws<InvalidOperationException>(() => cell.Value = (short)5);
        Assert.Equal("无法修改表元素的值,元素需要的类型:Int32,传入的类型:Int16", error.Message);

        var row = table.Rows[0];
        Assert.True(table.RemoveRow(row));
        Assert.False(table.RemoveRow(row));
        Assert.Throws<InvalidOperationException>(() => cell.Value = 1);
    }

    [Fact]
    public void Conditions_select_rows_by_their_parameters_name()
    {
        // The lambda's parameter name chooses the column. True joins the conditions with or, false
        // with and. Results follow the order of the conditions, so 4 comes before 0.
        Assert.Equal([4, 0], Keys(table.Select(true, Key => Key > 3, Key => Key < 1)));
        Assert.Equal([4], Keys(table.Select(false, Key => Key > 3, Key => Key < 5)));
        // On text, & asks whether the cell contains the given part.
        Assert.Equal([2], Keys(table.Select(true, 动效名称 => 动效名称 & "弹出")));
        Assert.Equal([0, 4], Keys(table.Select(true, 移动时间 => 移动时间 != null)));
        Assert.Equal([2], Keys(table.Select("移动时间", null)));
        Assert.Empty(table.Select(true));
        // An int cell equals neither a short nor a long of the same number, so != with 2L keeps
        // all rows.
        Assert.Empty(table.Select(true, Key => Key == (short)2));
        Assert.Empty(table.Select(true, Key => Key == 2L));
        Assert.Equal([0, 2, 4], Keys(table.Select(true, Key => Key != 2L)));

        ExpressionTools.RegistorCompare<long>((cell, value) => cell is int number && number == value);
        Assert.Equal([2], Keys(table.Select(true, Key => Key == 2L)));
        // Removing the comparison restores the strict rule, which other tests rely on.
        Assert.True(ExpressionTools.UnRegistorCompare<long>());
        Assert.Empty(table.Select(true, Key => Key == 2L));
    }

    [Fact]
    public void Cursors_compare_row_by_row()
    {
        Assert.Equal([4], Keys(table.Where(row => row["Key"] > 1 && row["动效名称"] == null).ToRows()));
        Assert.Equal([0, 2], Keys(table.Where(row => row["动效名称"] != null).OrderBy(row => row.Order<int>("Key")).ToRows()));
        // An unknown column matches no row instead of throwing.
        Assert.Empty(table.Where(row => row["missing"] == 1).ToRows());
    }

    /// <summary>
    /// Lists the cells row by row, left to right, so equal lists mean equal order as well as equal
    /// values.
    /// </summary>
    static object?[] Cells(Table table) => [.. table.Rows.SelectMany(row => Enumerable.Range(0, row.ElementCount).Select(i => row[i].Value))];

    static int[] Keys(Row[] rows) => [.. rows.Select(row => (int)row["Key"].Value!)];
}
