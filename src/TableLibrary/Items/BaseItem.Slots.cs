using System.Reflection;

namespace DOzazuDezuded;

public abstract partial class BaseItem
{
    public bool HasIData<K, U>() => Find<K, U>() is not null;

    /// <summary>Whether the item is of the type.</summary>
    public bool HasIData(Type type) => type.IsInstanceOfType(this);

    /// <returns>False if the item has no such slot.</returns>
    public bool TryGetData<K, U>(out U? value)
    {
        value = default;
        if (Find<K, U>() is not { } slot) return false;
        CheckReadable(typeof(K), slot);
        value = slot.Data;
        return true;
    }

    public U? GetData<K, U>() => TryGetData<K, U>(out var value) ? value : throw new InvalidOperationException($"BaseItem获取数据从接口{typeof(K).FullName}失败");

    /// <returns>False if the item has no such slot.</returns>
    public bool TrySetData<K, U>(U? value) => TrySet(typeof(K), typeof(U), value);

    /// <returns>The item.</returns>
    public BaseItem SetData<K, U>(U? value, bool throwError) => Require<K>(TrySetData<K, U>(value), throwError, "BaseItem无法设置数据到接口类型为{0}的对象上");

    /// <summary>A callback is told once, however often it is registered.</summary>
    public bool TryRegistorEvent<K, U>(Action<object, U?> callback)
    {
        if (!TryUnRegistorEvent<K, U>(callback)) return false;
        Find<K, U>()!.OnDataChange += callback;
        return true;
    }

    public BaseItem RegistorEvent<K, U>(Action<object, U?> callback, bool throwError) =>
        Require<K>(TryRegistorEvent<K, U>(callback), throwError, "BaseItem无法注册函数到接口类型为{0}的事件上");

    public bool TryUnRegistorEvent<K, U>(Action<object, U?> callback)
    {
        if (Find<K, U>() is not { } slot) return false;
        slot.OnDataChange -= callback;
        return true;
    }

    public BaseItem UnRegistorEvent<K, U>(Action<object, U?> callback, bool throwError) =>
        Require<K>(TryUnRegistorEvent<K, U>(callback), throwError, "BaseItem无法取消注册函数从接口类型为{0}的事件上");

    /// <summary>Sets the one slot of an attribute interface. The value must be of exactly its type.</summary>
    public bool TrySetDataObj(Type attribute, object? value) =>
        value is not null && OnlySlot(attribute) == value.GetType() && TrySet(attribute, value.GetType(), value);

    public bool TryGetDataObj(Type attribute, out object? value)
    {
        value = null;
        if (OnlySlot(attribute) is not { } type || slots.GetValueOrDefault(SlotType(attribute, type)) is not { } slot) return false;
        CheckReadable(attribute, slot);
        value = slot.Value;
        return true;
    }

    IData<K, U>? Find<K, U>() => (IData<K, U>?)slots.GetValueOrDefault(typeof(IData<K, U>));

    bool TrySet(Type attribute, Type type, object? value)
    {
        if (slots.GetValueOrDefault(SlotType(attribute, type)) is not { } slot) return false;
        if (!slot.CanSet) throw new InvalidOperationException($"BaseItem向接口{attribute.FullName}设置数据失败,该接口不支持数据设置");
        var old = slot.Value;
        slot.Value = value;
        // A slot that can't be read is a signal, and reports every write. Others report a change from one value to another, not the first value.
        if (!slot.CanGet || old is not null && !old.Equals(value)) slot.Report(this, value);
        return true;
    }

    static void CheckReadable(Type attribute, IData slot)
    {
        if (!slot.CanGet) throw new InvalidOperationException($"BaseItem从接口{attribute.FullName}获取数据失败,该接口不支持数据获取");
    }

    /// <returns>Null for what is no attribute interface; two slots are ambiguous.</returns>
    static Type? OnlySlot(Type attribute) => SlotsOf(attribute).ToArray() switch
    {
        [] => null,
        [var slot] => slot.ValueType,
        _ => throw new AmbiguousMatchException($"{attribute.FullName} has more than one slot"),
    };

    BaseItem Require<K>(bool done, bool throwError, string message) =>
        done || !throwError ? this : throw new InvalidOperationException(string.Format(null, message, typeof(K).FullName));
}
