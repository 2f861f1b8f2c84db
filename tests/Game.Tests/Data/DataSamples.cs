/*
 * Supplies the sample types and values that the data tests share, and a helper that writes a value
 * and reads it back. The types are registered when the assembly is loaded, before a test can use
 * the reader. Table and Everything build new objects at each call, so a test may change what it
 * gets.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Keepfall.Game.Tests;

/// <summary>
/// The values have a gap and one that does not fit into a byte.
/// </summary>
public enum SampleRoad { Left, Right = 7, Far = 300 }

/// <summary>
/// Seven fields are written; cached, Count and hidden are not. BadDataTests counts on the seven.
/// </summary>
[DataRecord]
public class SampleRecord
{
    public int id;
    public string? name;
    public SampleRoad road;
    public float rate;
    public List<int>? steps;
    public object? any;
    public SampleRecord? next;
    [NonSerialized] public int cached;
    public static int Count;
    internal int hidden = 1;
}

/// <summary>
/// Lacks the DataRecord attribute, so the reader must refuse its name.
/// </summary>
public class UnregisteredRecord
{
    public int id;
}

/// <summary>
/// Has the attribute but no constructor without parameters, so it must be refused as well.
/// </summary>
[DataRecord]
public class RecordWithArgument(int id)
{
    public int id = id;
}

static class DataSamples
{
    [ModuleInitializer]
    internal static void Register() => DataTypes.Add(Assembly.GetExecutingAssembly());

    public static readonly DateTime Day = new(2031, 4, 5, 6, 7, 8);

    /// <summary>A table with a value of every kind that all modes give back unchanged.</summary>
    public static Hashtable Table() => new()
    {
        ["null"] = null,
        ["byte"] = (byte)200,
        ["short"] = (short)-300,
        ["int"] = int.MinValue,
        ["small"] = 12,
        ["uint"] = uint.MaxValue,
        ["long"] = long.MinValue + 1,
        ["float"] = -0.1f,
        ["bool"] = true,
        ["text"] = "铁铆钉 🏰",
        ["empty"] = "",
        ["date"] = Day,
        ["bytes"] = new byte[] { 0, 255 },
        ["enum"] = SampleRoad.Right,
        ["values"] = new object?[] { 1, "a", null, Array.Empty<object>() },
        ["table"] = new Hashtable { [(byte)3] = "byte", [3] = "int", [3L] = "long" },
    };

    /// <summary>The same with typed collections and, where the mode has them, records.</summary>
    public static Hashtable Everything(StringType mode)
    {
        var table = Table();
        table["list"] = new List<float> { 1, 2 };
        table["dictionary"] = new Dictionary<string, List<SampleRoad>> { ["a"] = [SampleRoad.Left], ["b"] = [] };
        // The text "a" occurs again inside the nested record, so Point also has to write a
        // reference to a known text.
        if (mode == StringType.Point)
            table["record"] = new SampleRecord { name = "a", next = new SampleRecord { any = new[] { "a" } } };
        return table;
    }

    /// <summary>
    /// The reader has to be given the same level and mode as the writer, as it is told both instead
    /// of finding them in the data.
    /// </summary>
    public static object? ThroughFormat(object? value, StringType mode, int zipLv = 0)
    {
        using var writer = new QelStreamWriter(zipLv, mode);
        using var reader = new QelStreamReader(writer.ObjectToBytes(value), zipLv, mode);
        return reader.ReadObject();
    }
}
