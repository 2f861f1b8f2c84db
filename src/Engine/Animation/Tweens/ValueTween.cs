using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Moves one property of one target.</summary>
sealed class ValueTween : TweenJob
{
    public enum Kind
    {
        /// <summary>Only lets time pass.</summary>
        Wait,
        To,
        By,
        /// <summary>By a difference, on top of whatever else changes the property meanwhile.</summary>
        Add,
        Punch,
        Shake,
    }

    Kind kind;
    object? subject;
    Property? property;
    Vector4 given, from, to, added;
    int count;
    /// <summary>How far a punch swings over to the other side (0 to 1), or by how many degrees the directions of a shake vary.</summary>
    float looseness;
    bool fades;
    uint chance;

    public static ValueTween Make(Kind kind, object? subject, Property? property, Vector4 given, float seconds)
    {
        var tween = Spare<ValueTween>.Take();
        tween.Prepare(seconds, subject as Component);
        tween.kind = kind;
        tween.subject = subject;
        tween.property = property;
        tween.given = given;
        return tween;
    }

    public void Swing(int times, float looseness, bool fades)
    {
        count = Math.Max(1, times);
        this.looseness = looseness;
        this.fades = fades;
        Ease = Ease.Linear;
        chance = (uint)Rng.Range(0, int.MaxValue);
    }

    public void MakeAdditive()
    {
        if (kind == Kind.By) kind = Kind.Add;
    }

    protected override void ReadStart()
    {
        if (property is null) return;
        from = kind == Kind.Add ? Vector4.Zero : property.Read(subject);
        added = Vector4.Zero;
        to = kind != Kind.By ? given : property.Turns ? (Turn(from) * Turn(given)).AsVector4() : from + given;
    }

    protected override void Move(int pass, float way, bool forward)
    {
        if (property is null) return;
        if (Loop == LoopKind.Onward) way += pass;
        if (kind == Kind.Add)
        {
            var reached = to * way;
            property.Add(subject, reached - added);
            added = reached;
            return;
        }
        property.Write(subject, kind switch
        {
            Kind.Punch => from + given * Punch(way),
            Kind.Shake => from + given * Shake(way),
            _ when property.Turns => Quaternion.Slerp(Turn(from), Turn(to), way).AsVector4(),
            _ => way == 1 ? to : from + (to - from) * way,
        });
    }

    protected override void Clear(bool silently) => (subject, property) = (null, null);

    protected override void Recycle() => Spare<ValueTween>.Put(this);

    static Quaternion Turn(Vector4 value) => value.AsQuaternion();

    /// <summary>A decaying oscillation.</summary>
    float Punch(float way)
    {
        var half = way * count * 2;
        if (way >= 1) return 0;
        var strength = 1 - MathF.Floor(half) / (count * 2);
        var swing = MathF.Sin(half * MathF.PI) * strength;
        return swing < 0 ? swing * looseness : swing;
    }

    /// <summary>Interpolates between random points on roughly opposite sides of the centre.</summary>
    Vector4 Shake(float way)
    {
        var step = way * count;
        var last = (int)step;
        return Vector4.Lerp(ShakePoint(last), ShakePoint(last + 1), step - last);
    }

    Vector4 ShakePoint(int number)
    {
        if (number <= 0 || number >= count) return Vector4.Zero;
        var strength = fades ? 1 - (number - 1f) / count : 1;
        var (sin, cos) = MathF.SinCos((Chance(0) * 360 + number * 180 + (Chance(number) - .5f) * looseness) * MathF.PI / 180);
        return new Vector4(cos, sin, (number & 1) * 2 - 1, 0) * strength;
    }

    /// <summary>A hash from 0 to 1, repeatable per tween and index, so that a shake can run backwards.</summary>
    float Chance(int place)
    {
        var mixed = (chance + (uint)place * 0x9E3779B9) * 0x85EBCA6B;
        mixed = (mixed ^ mixed >> 15) * 0xC2B2AE35;
        return (mixed ^ mixed >> 16) / (float)uint.MaxValue;
    }
}
