using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keepfall.Engine;

/// <summary>A value of a component that can be read, set and tweened; <see cref="Prop"/> lists the engine's own.</summary>
/// <param name="get">Reads the value.</param>
/// <param name="set">Writes it.</param>
/// <param name="add">Changes it by a difference, where that isn't simply reading, adding and writing.</param>
public sealed class Property<TTarget, TValue>(Func<TTarget, TValue> get, Action<TTarget, TValue> set, Action<TTarget, TValue>? add = null) : Property
    where TTarget : class
{
    public TValue Get(TTarget target) => get(target);

    public void Set(TTarget target, TValue value) => set(target, value);

    internal override bool Fits(object target) => target is TTarget;

    internal override bool Turns => typeof(TValue) == typeof(Quaternion);

    internal override Vector4 Read(object? target) => Pack(get(Unsafe.As<TTarget>(target)!));

    internal override void Write(object? target, Vector4 value) => set(Unsafe.As<TTarget>(target)!, Unpack(value));

    internal override void Add(object? target, Vector4 change)
    {
        if (add is null) Write(target, Read(target) + change);
        else add(Unsafe.As<TTarget>(target)!, Unpack(change));
    }

    /// <summary>Every tweened value is one to four floats in a row, so one kind of tween moves them all.</summary>
    internal static Vector4 Pack(TValue value)
    {
        Vector4 packed = default;
        Unsafe.As<Vector4, TValue>(ref packed) = value;
        return packed;
    }

    static TValue Unpack(Vector4 value) => Unsafe.As<Vector4, TValue>(ref value);
}

/// <summary>What tweens see of a property: up to four floats.</summary>
public abstract class Property
{
    internal abstract bool Fits(object target);
    internal abstract bool Turns { get; }
    internal abstract Vector4 Read(object? target);
    internal abstract void Write(object? target, Vector4 value);
    internal abstract void Add(object? target, Vector4 change);
}
