using System.Buffers.Binary;
using System.Collections;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// Reads what <see cref="QelStreamWriter"/> wrote. The data may come from anywhere: whatever is wrong with it ends in a
/// <see cref="DataReadException"/>, and no more memory is taken than the data's real length accounts for.
/// </summary>
public sealed partial class QelStreamReader : IDisposable
{
    /// <summary>Minimum size of a table entry in bytes.</summary>
    const int LeastPair = 3;

    // Generic types constructed at run time are never unloaded, so their number and nesting are limited.
    const int MaxDescriptorDepth = 8;
    const int MaxDescribedTypes = 32;

    const int LongestDump = 1 << 16;
    const int ReadingStack = 4 << 20;

    /// <summary>
    /// The byte order of integers in all data: true is lowest byte first. The launcher sets it to false for good; so does every other program
    /// that writes or reads the game's data.
    /// </summary>
    public static bool heightInt = true;

    readonly bool lowFirst = heightInt;
    readonly StringType stringType;
    readonly Stream? stream;
    readonly List<string> texts = [];
    readonly List<object> instances = [];
    HashSet<TypePlan>? described;
    byte[]? data;
    int position;

    /// <summary>Offset of the value being read, for error messages.</summary>
    int start;
    int depth;

    /// <summary>Bytes not yet reserved for the elements of a container, see <see cref="ReadCount"/>.</summary>
    int unclaimed;

    /// <param name="bytes">The data, compressed as a whole when <paramref name="zipLv"/> isn't 0.</param>
    /// <param name="zipLv">The compression level of the writer.</param>
    /// <param name="st">The string mode of the writer.</param>
    /// <param name="initPos">Where uncompressed data begins.</param>
    public QelStreamReader(byte[] bytes, int zipLv = 0, StringType st = StringType.UInt16L, int initPos = 0)
    {
        stringType = st;
        data = zipLv == 0 ? bytes : QelZipHelper.UnZip(bytes);
        position = zipLv == 0 ? initPos : 0;
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)position, (uint)data.Length, nameof(initPos));
        unclaimed = data.Length - position;
    }

    /// <summary>Reads an uncompressed stream to its end. The file is accessed only by the first read, which may run on another thread.</summary>
    public QelStreamReader(Stream stream, StringType st) => (this.stream, stringType) = (stream, st);

    /// <summary>Raised with the error of malformed data just before it is thrown.</summary>
    public event EventException? OnError;

    /// <summary>How much of the data is read, from 0 to 1. Any thread may ask.</summary>
    public float Progress => data is { Length: > 0 } ? (float)position / data.Length : 0;

    /// <summary>Tables get null under this key: the value is validated but not created. For a server that only relays the bytes.</summary>
    public byte? SkippedKey { get; init; }

    /// <summary>Maximum number of entries of a table. A stranger may choose keys of equal hashes, and reading those takes quadratic time.</summary>
    public int LargestTable { get; init; } = int.MaxValue;

    public object? ReadObject()
    {
        if (data is null)
        {
            data = QelZipHelper.StreamToBytes(stream!);
            unclaimed = data.Length;
        }
        try
        {
            return ReadValue();
        }
        catch (Exception e) when (e is not DataReadException)
        {
            throw Broken(e.Message, e);
        }
    }

    public void Dispose() => stream?.Dispose();

    /// <summary>Like <see cref="ReadObject"/> where a type is expected, without a box for the usual numbers.</summary>
    internal T Read<T>()
    {
        var tag = position < data!.Length ? (QelSerializeType)data[position] : QelSerializeType.Null;
        if (typeof(T) == typeof(int) && tag == QelSerializeType.Int32)
        {
            start = position++;
            return (T)(object)ReadInt32L();
        }
        if (typeof(T) == typeof(float) && tag == QelSerializeType.Float)
        {
            start = position++;
            return (T)(object)ReadFloat();
        }
        if (typeof(T) == typeof(long) && tag == QelSerializeType.Int64)
        {
            start = position++;
            return (T)(object)ReadInt64L();
        }
        return ReadValue() switch
        {
            T value => value,
            null when default(T) is null => default!,
            int number when typeof(T).IsEnum => (T)Enum.ToObject(typeof(T), number),
            var other => throw Broken($"{other?.GetType().Name ?? "null"} in the place of {typeof(T).Name}"),
        };
    }

    internal byte ReadByte() => Take(1)[0];

    internal int ReadInt32L()
    {
        var bytes = Take(4);
        return lowFirst ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : BinaryPrimitives.ReadInt32BigEndian(bytes);
    }

    /// <summary>
    /// The number of elements that follow, each of at least <paramref name="least"/> bytes. All elements of all containers have to fit
    /// into the data together, so a false count is found before anything is made for it.
    /// </summary>
    internal int ReadCount(int least)
    {
        var count = ReadInt32L();
        if (count < 0 || (long)count * least > unclaimed)
            throw Broken($"{count} elements are more than the data holds");
        unclaimed -= count * least;
        return count;
    }

    /// <summary>The number of entries of the table or dictionary that follows.</summary>
    internal int ReadEntryCount()
    {
        var count = ReadCount(LeastPair);
        return count <= LargestTable ? count : throw Broken($"A table of {count} entries");
    }

    /// <summary>Gives a new instance its number, so that later data can refer to it.</summary>
    internal void Remember(object instance)
    {
        if (stringType == StringType.Point)
            instances.Add(instance);
    }

    /// <summary>The error for data that names something that isn't there. Listeners get it as well.</summary>
    internal DataReadException Fault(string message)
    {
        var error = Broken(message);
        OnError?.Invoke(error);
        return error;
    }

    object? ReadValue()
    {
        start = position;
        var tag = (QelSerializeType)ReadByte();
        switch (tag)
        {
            case QelSerializeType.Null: return null;
            case QelSerializeType.String: return ReadString();
            case QelSerializeType.Int32: return Boxes.Of(ReadInt32L());
            case QelSerializeType.Float: return ReadFloat();
            case QelSerializeType.Boolean: return Boxes.Of(ReadByte() != 0);
            case QelSerializeType.Byte: return Boxes.Of(ReadByte());
            case QelSerializeType.Int64: return ReadInt64L();
            case QelSerializeType.Int16: return (short)ReadUInt16L();
            case QelSerializeType.UInt32: return (uint)ReadInt32L();
            case QelSerializeType.DateTime: return new DateTime(BinaryPrimitives.ReadInt64LittleEndian(Take(8)));
            case QelSerializeType.Bytes: return Take(ReadInt32L()).ToArray();
            case QelSerializeType.Enum: return ReadNamedPlan(tag).Read(this);
        }
        if (++depth > QelStreamWriter.MaxDepth)
            throw Broken($"More than {QelStreamWriter.MaxDepth} values inside one another");
        var value = tag switch
        {
            QelSerializeType.Hashtable => ReadHashtable(),
            QelSerializeType.Class => ReadClass(),
            QelSerializeType.Array => ReadArrayPlan(0).Read(this),
            QelSerializeType.GenericList => Counted(ReadPlan(0).List).Read(this),
            QelSerializeType.GenericDictionary => Counted(ReadPlan(0).DictionaryTo(ReadPlan(0))).Read(this),
            _ => throw Undefined(tag),
        };
        depth--;
        return value;
    }

    Hashtable ReadHashtable()
    {
        var count = ReadEntryCount();
        // At these counts Hashtable reserves room for one entry too few, and would grow at the last one.
        var table = new Hashtable(count is 8 or 17 or 21 or 27 or 34 or 43 ? count + 1 : count);
        for (var i = 0; i < count; i++)
        {
            var key = ReadValue()!;
            table.Add(key, key is byte number && number == SkippedKey ? SkipValue() : ReadValue());
        }
        return table;
    }

    object? SkipValue()
    {
        var tag = (QelSerializeType)Take(1)[0];
        if (tag is QelSerializeType.Int32 or QelSerializeType.Float) Take(4);
        else if (tag is QelSerializeType.Byte or QelSerializeType.Boolean) Take(1);
        else if (tag == QelSerializeType.String && stringType == StringType.UInt16L) Take(ReadUInt16L());
        else if (tag is QelSerializeType.Hashtable or QelSerializeType.Array && stringType != StringType.Point && depth < QelStreamWriter.MaxDepth)
        {
            depth++;
            for (var left = tag == QelSerializeType.Hashtable ? 2L * ReadEntryCount() : ReadCount(1); left > 0; left--) SkipValue();
            depth--;
        }
        else
        {
            position--;
            ReadValue();
        }
        return null;
    }

    object ReadClass()
    {
        var plan = ReadNamedPlan(QelSerializeType.Class);
        var number = stringType == StringType.Point ? ReadUInt16L() : 0;
        return number == 0 ? plan.Read(this) : instances[number - 1];
    }

    /// <summary>Reads the description of a type, as it stands in front of a container's elements.</summary>
    TypePlan ReadPlan(int level)
    {
        if (level > MaxDescriptorDepth)
            throw Broken("A container type of too many levels");
        var tag = (QelSerializeType)ReadByte();
        // Only files need more. Network messages may come from anybody, so they are limited to containers of plain values.
        if (stringType != StringType.Point && tag != QelSerializeType.Array && ScalarPlan.Described(tag) is null)
            throw Broken("A container of other than plain values");
        return tag switch
        {
            QelSerializeType.Class or QelSerializeType.Enum => ReadNamedPlan(tag),
            QelSerializeType.Array => ReadArrayPlan(level + 1),
            QelSerializeType.GenericList => Counted(ReadPlan(level + 1).List),
            QelSerializeType.GenericDictionary => Counted(ReadPlan(level + 1).DictionaryTo(ReadPlan(level + 1))),
            _ => ScalarPlan.Described(tag) ?? throw Undefined(tag),
        };
    }

    TypePlan ReadArrayPlan(int level) => stringType == StringType.Point ? Counted(ReadPlan(level).Array) : TypePlan.Of(typeof(object)).Array;

    TypePlan Counted(TypePlan container)
    {
        described ??= [];
        return described.Add(container) && described.Count > MaxDescribedTypes ? throw Broken("Too many container types") : container;
    }

    TypePlan ReadNamedPlan(QelSerializeType tag)
    {
        var name = ReadString() as string;
        return name is not null && DataTypes.Find(name) is { } type && type.IsEnum == (tag == QelSerializeType.Enum)
            ? TypePlan.Of(type)
            : throw Fault("undefined typename:" + name);
    }

    object ReadString()
    {
        if (stringType == StringType.Point)
        {
            var number = ReadUInt16L();
            if (number != 0)
                return texts[number - 1];
            var text = Encoding.UTF8.GetString(Take(ReadInt32L()));
            texts.Add(text);
            return text;
        }
        var bytes = Take(stringType == StringType.UInt16L ? ReadUInt16L() : ReadInt32L());
        // A text that begins like a table of four entries is a value that the sender serialised into it.
        return bytes.Length >= 6 && bytes.StartsWith<byte>([(byte)QelSerializeType.Hashtable, 0, 0, 0, 4]) ? bytes.ToArray() : Encoding.UTF8.GetString(bytes);
    }

    float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    ushort ReadUInt16L()
    {
        var bytes = Take(2);
        return lowFirst ? BinaryPrimitives.ReadUInt16LittleEndian(bytes) : BinaryPrimitives.ReadUInt16BigEndian(bytes);
    }

    long ReadInt64L()
    {
        var bytes = Take(8);
        return lowFirst ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : BinaryPrimitives.ReadInt64BigEndian(bytes);
    }

    ReadOnlySpan<byte> Take(int count)
    {
        var left = data!.Length - position;
        if ((uint)count > (uint)left)
            throw Broken($"{count} bytes expected, {left} left");
        position += count;
        return data.AsSpan(position - count, count);
    }

    DataReadException Undefined(QelSerializeType tag)
    {
        var dump = QelZipHelper.Bytes2Str(data.AsSpan(0, Math.Min(data!.Length, LongestDump)));
        return Fault($"Read Error!!! qelType={tag} data:\n{dump}");
    }

    DataReadException Broken(string message, Exception? inner = null)
        => new(message, start < data!.Length ? (QelSerializeType)data[start] : null, start, inner);
}
