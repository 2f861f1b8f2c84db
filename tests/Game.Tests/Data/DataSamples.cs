using System.Reflection;
using System.Runtime.CompilerServices;

namespace Keepfall.Game.Tests;

public enum SampleRoad { Left, Right = 7, Far = 300 }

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

public class UnregisteredRecord
{
    public int id;
}

[DataRecord]
public class RecordWithArgument(int id)
{
    public int id = id;
}

static class DataSamples
{
    [ModuleInitializer]
    internal static void Register() => DataTypes.Add(Assembly.GetExecutingAssembly());

    public static object? ThroughFormat(object? value, StringType mode, int zipLv = 0)
    {
        using var writer = new QelStreamWriter(zipLv, mode);
        using var reader = new QelStreamReader(writer.ObjectToBytes(value), zipLv, mode);
        return reader.ReadObject();
    }
}
