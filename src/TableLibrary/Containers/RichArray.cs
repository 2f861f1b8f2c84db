/*
 * Wraps an array as a list of fixed size that compares by content and is stored as its elements
 * without a count. A default instance has no array, so the members reach it through Datas, which
 * puts an empty one in place when first asked. Setting an element writes into the held array and
 * shows in copies that share it, while the list methods that would change the length throw.
 */
using System.Collections;

namespace DOzazuDezuded;

/// <summary>An array held by value: copies share its elements, and its length never changes. Without an array it is an empty one.</summary>
public struct RichArray<T> : IList, IEnumerable<T>, ICloneable, IEquatable<RichArray<T>>, ISerializeable
{
    T[]? _datas;

    /// <param name="count">How many default elements it holds.</param>
    public RichArray(int count) => _datas = new T[count];

    /// <summary>
    /// Copies the elements, so later changes to the caller's array don't show here. The setter of
    /// Datas keeps the very array it is given.
    /// </summary>
    public RichArray(T[] elements) => _datas = [.. elements];

    public T[] Datas
    {
        get => _datas ??= [];
        set => _datas = value;
    }

    public T this[int index]
    {
        get => Datas[index];
        set => Datas[index] = value;
    }

    object? IList.this[int index]
    {
        get => this[index];
        set => this[index] = (T)value!;
    }

    public int Count => Datas.Length;
    public readonly bool IsReadOnly => false;
    public readonly bool IsFixedSize => true;
    public readonly bool IsSynchronized => false;
    public object SyncRoot => Datas;

    /// <param name="newArray">A copy, not the array held.</param>
    public T[] ToArray(bool newArray) => newArray ? [.. Datas] : Datas;

    public object Clone() => new RichArray<T>(Datas);

    public bool Contains(object? value) => IndexOf(value) >= 0;

    /// <summary>
    /// Compares boxed values, so null finds a null element, and a long 3 isn't found among ints.
    /// </summary>
    public int IndexOf(object? value) => Array.FindIndex(Datas, element => Equals(element, value));

    public void CopyTo(Array array, int index) => Datas.CopyTo(array, index);

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)Datas).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public readonly int Add(object? value) => throw FixedLength();

    public readonly void Clear() => throw FixedLength();

    public readonly void Insert(int index, object? value) => throw FixedLength();

    public readonly void Remove(object? value) => throw FixedLength();

    public readonly void RemoveAt(int index) => throw FixedLength();

    /// <summary>
    /// Equal means the same length and equal elements in the same order; an instance without an
    /// array equals one with an empty array.
    /// </summary>
    public bool Equals(RichArray<T> other) => Datas.AsSpan().SequenceEqual(other.Datas, EqualityComparer<T>.Default);

    public override bool Equals(object? other) => other is RichArray<T> array && Equals(array);

    /// <summary>
    /// Folds the elements in order, starting from the count. Changing an element changes the hash,
    /// so an instance used as a key must stay as it is.
    /// </summary>
    public override int GetHashCode() => Datas.Aggregate(Count, HashCode.Combine);

    public byte[] _Serialize(TypeIds ids) => SerializeElements(Datas, ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        _datas = [.. UnSerializeElements<T>(payload, types)];
        return this;
    }

    static NotSupportedException FixedLength() => new("RichArray的长度无法改变");
}
