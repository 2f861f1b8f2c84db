/*
 * Turns one value and what it holds into tagged bytes in a pooled buffer. ObjectToBytes resets the
 * state and calls WriteObject, which writes plain values itself and passes others to WriteNested;
 * tables and type plans then call back for their contents, so the writer recurses with the data.
 * In Point mode, repeated texts and instances become two-byte numbers. Room hands out the space
 * for every write and advances the shared length, so one writer serves calls one after another,
 * not at the same time.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Collections;
using System.Runtime.InteropServices;
using System.Text;

namespace Keepfall.Game;

/// <summary>Writes a value and all it holds in the binary object format. <see cref="QelStreamReader"/> reads it back.</summary>
public sealed class QelStreamWriter(int zipLv = 0, StringType st = StringType.UInt16L) : IDisposable
{
    /// <summary>Maximum nesting of values, limited by the stack of the reader.</summary>
    internal const int MaxDepth = 500;

    /// <summary>Highest number for a repeated text or instance.</summary>
    const int HighestNumber = 0xFFFE;

    /// <summary>
    /// Fixed at construction, so a later change of the static setting doesn't reach this writer. It
    /// governs integers only; floats and dates are always lowest byte first.
    /// </summary>
    readonly bool lowFirst = QelStreamReader.heightInt;
    /// <summary>
    /// Null outside Point mode. Numbers count from 1 in order of first appearance, which has to
    /// match the order in which the reader fills its own list.
    /// </summary>
    readonly Dictionary<string, int>? texts = st == StringType.Point ? new() : null;
    readonly Dictionary<object, int>? instances = st == StringType.Point ? new() : null;
    byte[] buffer = ArrayPool<byte>.Shared.Rent(512);
    int length;
    int depth;
    object? obj;

    /// <summary>Raised with the error of a value that can't be written just before it is thrown.</summary>
    public event EventException? OnError;

    internal bool Describes => st == StringType.Point;

    /// <summary>The bytes of one value, compressed as a whole when the writer was made with a compression level other than 0.</summary>
    public byte[] ObjectToBytes(object? obj)
    {
        // Kept only for the text of error messages.
        this.obj = obj;
        // A call that threw leaves its depth, bytes and numbers behind. Without this reset the
        // next output would refer to texts its reader has never seen.
        length = depth = 0;
        texts?.Clear();
        instances?.Clear();
        WriteObject(obj);
        var written = buffer.AsSpan(0, length);
        return zipLv == 0 ? written.ToArray() : QelZipHelper.Zip(written);
    }

    /// <summary>
    /// Swapping in an empty array makes a second call harmless: returning the same array twice
    /// could give it to two renters.
    /// </summary>
    public void Dispose()
    {
        if (buffer.Length > 0)
            ArrayPool<byte>.Shared.Return(buffer);
        buffer = [];
        length = 0;
    }

    internal void WriteObject(object? value)
    {
        switch (value)
        {
            case null or DBNull: WriteTag(QelSerializeType.Null); break;
            case string text: WriteTag(QelSerializeType.String); WriteString(text); break;
            case int number: Write(number); break;
            case float number: Write(number); break;
            case bool flag: Write(flag); break;
            case byte number: Write(number); break;
            case long number: Write(number); break;
            // The cast keeps the bits, so -1 is written as 65535 and the reader's cast back to
            // short gives -1 again.
            case short number: WriteTag(QelSerializeType.Int16); WriteUInt16L((ushort)number); break;
            case uint number: WriteTag(QelSerializeType.UInt32); WriteInt32L((int)number); break;
            // Only the ticks are stored, so the date reads back with an unspecified kind.
            case DateTime date: WriteTag(QelSerializeType.DateTime); BinaryPrimitives.WriteInt64LittleEndian(Room(8), date.Ticks); break;
            default: WriteNested(value); break;
        }
    }

    /// <summary>Like <see cref="WriteObject"/>, without a box for the usual numbers.</summary>
    internal void Write<T>(T value)
    {
        // The type tests are settled when the method is compiled for a value type, which removes
        // the casts through object. A T of object falls to WriteObject, which picks the overload
        // by the run-time type, so the two don't call each other endlessly.
        if (typeof(T) == typeof(int))
        {
            WriteTag(QelSerializeType.Int32);
            WriteInt32L((int)(object)value!);
        }
        else if (typeof(T) == typeof(float))
        {
            WriteTag(QelSerializeType.Float);
            BinaryPrimitives.WriteSingleLittleEndian(Room(4), (float)(object)value!);
        }
        else if (typeof(T) == typeof(bool))
        {
            WriteTag(QelSerializeType.Boolean);
            Room(1)[0] = (bool)(object)value! ? (byte)1 : (byte)0;
        }
        else if (typeof(T) == typeof(byte))
        {
            WriteTag(QelSerializeType.Byte);
            Room(1)[0] = (byte)(object)value!;
        }
        else if (typeof(T) == typeof(long))
        {
            WriteTag(QelSerializeType.Int64);
            var room = Room(8);
            if (lowFirst)
                BinaryPrimitives.WriteInt64LittleEndian(room, (long)(object)value!);
            else
                BinaryPrimitives.WriteInt64BigEndian(room, (long)(object)value!);
        }
        else
        {
            WriteObject(value);
        }
    }

    internal void WriteTag(QelSerializeType tag) => Room(1)[0] = (byte)tag;

    internal void WriteByte(byte value) => Room(1)[0] = value;

    internal void WriteInt32L(int value)
    {
        var room = Room(4);
        if (lowFirst)
            BinaryPrimitives.WriteInt32LittleEndian(room, value);
        else
            BinaryPrimitives.WriteInt32BigEndian(room, value);
    }

    internal void WriteString(string text)
    {
        if (texts is not null)
        {
            if (WriteNumber(texts, text, "字符串缓存超长:"))
                return;
        }
        else if (st == StringType.UInt16L)
        {
            // A char needs at most 3 bytes in UTF-8, so up to 21845 chars fit without counting. Of
            // longer texts, 30000 ASCII letters pass, while 30000 chars of 3 bytes make 90000 and
            // are refused.
            var count = text.Length > ushort.MaxValue / 3 ? Encoding.UTF8.GetByteCount(text) : 0;
            if (count > ushort.MaxValue)
                throw new InvalidOperationException($"字符串长度超长:{count}|{text.AsSpan(0, Math.Min(text.Length, 1000))}");
            WriteText(text, 2);
            return;
        }
        WriteText(text, 4);
    }

    /// <summary>Writes the number of an instance that the stream holds already. False: it is new, and its fields have to follow.</summary>
    internal bool WriteKnown(object instance) => WriteNumber(instances!, instance, "class缓存超长:");

    /// <summary>
    /// Informs listeners but only returns the error; the caller has to throw it.
    /// </summary>
    internal Exception Refused(string reason, Type type)
    {
        var error = new NotSupportedException($"{reason}{type.Name} obj:{obj}\n this.obj={obj}");
        OnError?.Invoke(error);
        return error;
    }

    void WriteNested(object value)
    {
        // A value that holds itself would otherwise recurse until the stack overflows, which can't
        // be caught. Level 500 passes and 501 throws; the reader applies the same limit.
        if (++depth > MaxDepth)
            throw new InvalidOperationException($"More than {MaxDepth} values inside one another, or one that holds itself: {obj}");
        if (value.GetType() == typeof(Hashtable))
            WriteTable((Hashtable)value);
        else if (value.GetType() == typeof(byte[]))
            WriteBytes((byte[])value);
        else
            TypePlan.Of(value.GetType()).Write(this, value);
        depth--;
    }

    void WriteTable(Hashtable table)
    {
        WriteTag(QelSerializeType.Hashtable);
        WriteInt32L(table.Count);
        // Using the enumerator directly avoids the boxed entry that foreach would make for each
        // pair.
        var entries = table.GetEnumerator();
        while (entries.MoveNext())
        {
            WriteObject(entries.Key);
            WriteObject(entries.Value);
        }
    }

    void WriteBytes(byte[] bytes)
    {
        WriteTag(QelSerializeType.Bytes);
        WriteInt32L(bytes.Length);
        bytes.CopyTo(Room(bytes.Length));
    }

    bool WriteNumber<T>(Dictionary<T, int> numbers, T item, string tooMany) where T : notnull
    {
        // The entry is added before Count is read, so the first item gets 1 and 0 stays free to
        // mean "new, content follows". The texts a, b, a give 0, 0, 1. Past the highest number,
        // new items can still be written; only repeating one throws.
        ref var number = ref CollectionsMarshal.GetValueRefOrAddDefault(numbers, item, out var known);
        if (!known)
            number = numbers.Count;
        else if (number > HighestNumber)
            throw new InvalidOperationException(tooMany + number);
        WriteUInt16L(known ? (ushort)number : (ushort)0);
        return known;
    }

    void WriteText(string text, int lengthSize)
    {
        // The byte count is known only after encoding, so the worst case is reserved and the text
        // is encoded behind a gap for its length. For "abc" with a 2-byte length, 14 bytes are
        // reserved and 5 remain in use.
        var room = Room(lengthSize + Encoding.UTF8.GetMaxByteCount(text.Length));
        var count = Encoding.UTF8.GetBytes(text, room[lengthSize..]);
        // Stepping back makes the length land in the gap. The space exists already, so this write
        // can't replace the buffer under the text.
        length -= room.Length;
        if (lengthSize == 2)
            WriteUInt16L((ushort)count);
        else
            WriteInt32L(count);
        length += count;
    }

    void WriteUInt16L(ushort value)
    {
        var room = Room(2);
        if (lowFirst)
            BinaryPrimitives.WriteUInt16LittleEndian(room, value);
        else
            BinaryPrimitives.WriteUInt16BigEndian(room, value);
    }

    /// <summary>The next bytes of the buffer, to be filled by the caller.</summary>
    Span<byte> Room(int count)
    {
        // The span holds leftovers of earlier use, and a later call may return its array to the
        // pool, so it must be filled before more room is requested.
        var start = length;
        if (count > buffer.Length - start)
            Grow(count);
        length = start + count;
        return buffer.AsSpan(start, count);
    }

    void Grow(int count)
    {
        // Doubling keeps repeated copying rare, and a large request gets its full size: with 500
        // of 512 bytes used, 600 more ask for 1100 rather than 1024. The long arithmetic prevents
        // overflow before the cap applies.
        var larger = ArrayPool<byte>.Shared.Rent((int)Math.Min(Math.Max(buffer.Length * 2L, (long)length + count), Array.MaxLength));
        buffer.AsSpan(0, length).CopyTo(larger);
        ArrayPool<byte>.Shared.Return(buffer);
        buffer = larger;
    }
}
