/*
 * Checks the binary form of values, containers and item lists by comparing exact bytes and then
 * reading them back. The tests share one pattern: writing fills a dictionary that numbers the
 * types it meets, TypesOf turns that dictionary round, and the reader uses the result to find the
 * types again. Spaces in the expected hex strings only separate fields and are removed before
 * comparing. Whole streams go through SerializeData and UnSerializeData instead, which need no
 * dictionary from the caller.
 */
namespace DOzazuDezuded.Tests;

public sealed class BinaryTests
{
    /// <summary>
    /// Numbers are little-endian, so the length 2 of "ab" is 0200. An sbyte takes two bytes: -2
    /// becomes FEFF. An array starts with its count, then holds its elements in the same form as
    /// single values.
    /// </summary>
    [Theory]
    [InlineData("ab", "0200 6162")]
    [InlineData("", "0000")]
    [InlineData(-1, "FFFFFFFF")]
    [InlineData((sbyte)-2, "FEFF")]
    [InlineData(true, "01")]
    [InlineData(1.5f, "0000C03F")]
    [InlineData(new[] { "ab", "c" }, "0200 02006162 010063")]
    public void Values_are_stored_by_their_type(object value, string bytes)
    {
        var stored = Serialize.SerializeBaseTypeData(value, []);
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(stored));
        // The reader moves this position forward, so ending at stored.Length proves that it
        // consumed exactly what was written.
        var position = 0;
        Assert.Equal(value, Serialize.UnSerializeBaseTypeData(stored, value.GetType(), ref position, []));
        Assert.Equal(stored.Length, position);
    }

    /// <summary>
    /// SList writes no count of its own, while SDict puts a length before each key and value, here
    /// 4 for an int. In SHashtable, 00 after the key stands for null, and 01 is followed by a type
    /// number and the value. A rich enum is stored as the text of its value: 2000 gives 32303030.
    /// In the Table row, the leading 5 is the byte length of 0300 4B6579.
    /// </summary>
    public static TheoryData<ISerializeable, string> Containers => new()
    {
        { new SList<int>([1, -1]), "01000000 FFFFFFFF" },
        { new SList<string>(["ab", "c"]), "02006162 010063" },
        { new SDict<int, int> { [5] = 7 }, "0400 05000000 0400 07000000" },
        { new SHashtable { ["hp"] = 100 }, "0100 0000 02006870 01 0100 64000000" },
        { new SHashtable { ["hp"] = null }, "0100 0000 02006870 00" },
        { new SObject(3), "0000 03000000" },
        { new SObject(), "" },
        { new SType(typeof(int)), "0000" },
        { new SType(), "" },
        { new RichArray<float>([1.5f]), "0000C03F" },
        { new Size(1.5f, -2), "0000C03F 000000C0" },
        { ItemTypeEnum.Enemy, "32303030" },
        { new TaskData { needItemCountDic = [] }, "00 01 04000000 0000 0000" },
        { new OnOffData { triggerType = TriggerType.STACK, canReverse = true, startTriggerShowType = true, triggerIDs = [1, 2] },
            "02 01 01 01000000 02000000" },
        { new BaseAwardData { Rate = 1, Count = 3 }, "0000 0000803F 03000000" },
        { new RichMap<TaskNode>(), "00000000 04000000 0000 0000" },
        { new Table("", ["Key"], [typeof(int)]), "05000000 0300 4B6579 06000000 02000000 0000 0000 00000000 02000000 0000" },
    };

    [Theory]
    [MemberData(nameof(Containers))]
    public void Containers_and_records_are_stored_as_their_contents(ISerializeable value, string bytes)
    {
        var ids = new Dictionary<Type, short>();
        var stored = value._Serialize(ids);
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(stored));
        var empty = (ISerializeable)Activator.CreateInstance(value.GetType())!;
        // Bytes are compared instead of objects, so the types need no equality of their own.
        // Reusing ids keeps the type numbers equal in both passes. The object that _UnSerialize
        // returns is the one written again, as it need not be the empty one.
        Assert.Equal(stored, ((ISerializeable)empty._UnSerialize(stored, TypesOf(ids)))._Serialize(ids));
    }

    [Fact]
    public void What_could_not_be_read_back_is_refused()
    {
        Assert.Throws<InvalidOperationException>(() => new SList<string?>(["a", null])._Serialize([]));
        // Lengths are signed 16-bit numbers, so 40000 exceeds the maximum of 32767 and must throw
        // rather than wrap round.
        Assert.Throws<OverflowException>(() => Serialize.SerializeBaseTypeData(new string('x', 40000), []));
    }

    [Theory]
    [InlineData(CompressionType.None)]
    [InlineData(CompressionType.GZip)]
    [InlineData(CompressionType.Custom)]
    public void Items_come_back_with_their_types(CompressionType compression)
    {
        (Serialize.CustomCompressFunc, Serialize.CustomDecompressionFunc) = (bytes => [.. bytes.Reverse()], bytes => [.. bytes.Reverse()]);
        // Reversing is its own inverse, so the same function can serve both directions. These are
        // static settings and are set for all three cases, though only Custom is named after them.
        var tables = new DataTableItem();
        tables.SetTable(new Table("prices", ["Key", "脚本类型"], [typeof(int), typeof(SType)]), canCover: false);
        var stored = Serialize.SerializeData(compression, [new TrapCube { ItemType = 7 }, tables]);

        // The first byte holds the compression type, which is how UnSerializeData can do without
        // being told it.
        Assert.Equal((byte)compression, stored[0]);
        var items = Serialize.UnSerializeData(stored);
        Assert.Equal(ItemTypeEnum.Convert(7), Assert.IsType<TrapCube>(items[0]).ItemType);
        Assert.Equal(typeof(SType), Assert.IsType<DataTableItem>(items[1]).GetTable("prices").Columns["脚本类型"]!.ElementType);
    }

    [Fact]
    public void A_stream_names_each_type_once_and_makes_only_types_that_it_may()
    {
        Assert.Equal([0, 0, 0], Serialize.SerializeData(CompressionType.None, []));
        Assert.Equal(typeof(SDict<string, Table>), Serialize.SearchType(TypeRegistry.NameOf(typeof(SDict<string, Table>))));
        Assert.Equal(typeof(int[]), Serialize.SearchType("System.Int32[]"));
        Assert.Equal(typeof(Table), Serialize.SearchType("DOzazuDezuded.Table"));
        // A type that may not be made gives null instead of an exception, and so does a permitted
        // generic type with such an argument.
        Assert.Null(Serialize.SearchType(typeof(System.Diagnostics.Process).AssemblyQualifiedName!));
        Assert.Null(Serialize.SearchType("DOzazuDezuded.SList`1[[System.Diagnostics.Process]], " + TypeRegistry.LibraryModule));
    }

    [Fact]
    public void Damaged_streams_fail()
    {
        var stored = Serialize.SerializeData(CompressionType.None, [new TrapCube()]);
        // Tries each cut from zero bytes to one short of the whole. A cut that does not throw must
        // give no items, never a partly read TrapCube.
        for (var length = 0; length < stored.Length; length++)
        {
            // Behind the table of types, an empty list is one too.
            if (Record.Exception(() => Serialize.UnSerializeData(stored[..length])) is null) Assert.Empty(Serialize.UnSerializeData(stored[..length]));
        }
    }

    /// <summary>
    /// Turns the writer's type-to-number map into the reader's number-to-type map. Numbers must be
    /// unique, or ToDictionary throws.
    /// </summary>
    internal static Dictionary<short, Type?> TypesOf(Dictionary<Type, short> ids) => ids.ToDictionary(entry => entry.Value, Type? (entry) => entry.Key);
}
