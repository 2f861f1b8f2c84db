/*
 * Holds a task's title and needed items, either of which may be missing, and stores each behind a
 * mark byte.
 */
namespace DOzazuDezuded;

/// <summary>What a task asks for.</summary>
public struct TaskData : ISerializeable
{
    public string? title;

    /// <summary>By item, how many of it.</summary>
    public SDict<int, int>? needItemCountDic;

    public readonly byte[] _Serialize(TypeIds ids) => [.. Marked(title), .. Marked(needItemCountDic)];

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        title = Read<byte>(payload, ref position) == 1 ? ReadText(payload, ref position) : null;
        needItemCountDic = Read<byte>(payload, ref position) == 1 ? ReadValue<SDict<int, int>>(payload, ref position, types) : null;
        return this;
    }

    /// <summary>
    /// Null becomes the single byte 0 and a value follows a 1, so an empty title comes back as
    /// empty and not as null.
    /// </summary>
    static byte[] Marked(object? value) => value is null ? [0] : [1, .. SerializeBaseTypeData(value, [])];
}
