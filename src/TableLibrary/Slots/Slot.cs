/*
 * Plain storage for one slot; IData<K, U> supplies the untyped access.
 */
namespace DOzazuDezuded;

public sealed class Slot<K, U> : IData<K, U>
{
    public U? Data { get; set; }
    public Action<object, U?>? OnDataChange { get; set; }
}
