using System.Numerics;
using System.Reflection;

namespace Keepfall.Engine;

/// <summary>The properties that tweens, effect steps and templates move.</summary>
public static class Prop
{
    public static readonly Property<Transform, Vector3> Position = new(t => t.Position, (t, v) => t.Position = v);
    public static readonly Property<Transform, float> X = new(t => t.Position.X, (t, v) => t.Position = t.Position with { X = v });
    public static readonly Property<Transform, float> Y = new(t => t.Position.Y, (t, v) => t.Position = t.Position with { Y = v });
    public static readonly Property<Transform, float> Z = new(t => t.Position.Z, (t, v) => t.Position = t.Position with { Z = v });

    public static readonly Property<Transform, Vector3> LocalPosition = new(t => t.LocalPosition, (t, v) => t.LocalPosition = v);
    public static readonly Property<Transform, float> LocalX = new(t => t.LocalPosition.X, (t, v) => t.LocalPosition = t.LocalPosition with { X = v });
    public static readonly Property<Transform, float> LocalY = new(t => t.LocalPosition.Y, (t, v) => t.LocalPosition = t.LocalPosition with { Y = v });
    public static readonly Property<Transform, float> LocalZ = new(t => t.LocalPosition.Z, (t, v) => t.LocalPosition = t.LocalPosition with { Z = v });

    public static readonly Property<UiRect, Vector2> Anchored = new(r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v);
    public static readonly Property<UiRect, float> AnchoredX = new(r => r.AnchoredPosition.X, (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v });
    public static readonly Property<UiRect, float> AnchoredY = new(r => r.AnchoredPosition.Y, (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v });
    public static readonly Property<UiRect, Vector2> Size = new(r => r.SizeDelta, (r, v) => r.SizeDelta = v);

    public static readonly Property<Transform, Vector3> Scale = new(t => t.LocalScale, (t, v) => t.LocalScale = v);
    public static readonly Property<Transform, float> Zoom = new(t => t.LocalScale.Y, (t, v) => t.LocalScale = new(v));
    public static readonly Property<Transform, float> ScaleX = new(t => t.LocalScale.X, (t, v) => t.LocalScale = t.LocalScale with { X = v });
    public static readonly Property<Transform, float> ScaleY = new(t => t.LocalScale.Y, (t, v) => t.LocalScale = t.LocalScale with { Y = v });

    /// <summary>Turns the shorter way.</summary>
    public static readonly Property<Transform, Quaternion> Rotation = new(t => t.Rotation, (t, v) => t.Rotation = v);
    public static readonly Property<Transform, Quaternion> LocalRotation = new(t => t.LocalRotation, (t, v) => t.LocalRotation = v);

    /// <summary>Turns by the full difference of the angles: from 0 to 360 is one whole turn.</summary>
    public static readonly Property<Transform, Vector3> Angles = new(t => t.WorldAngles, (t, v) => t.WorldAngles = v);
    public static readonly Property<Transform, Vector3> LocalAngles = new(t => t.LocalAngles, (t, v) => t.LocalAngles = v);

    /// <summary>The angle in the picture, from -180 to 180, for objects that turn no other way.</summary>
    public static readonly Property<Transform, float> Angle = new(t => Engine.Angles.Shortest(0, t.LocalAngles.Z), (t, v) => t.LocalAngles = new(0, 0, v));

    /// <summary>Turns further about the object's own axes, on top of whatever else turns it. Only for tweens by a difference.</summary>
    public static readonly Property<Transform, Vector3> Turn = new(
        static _ => Vector3.Zero,
        static (_, _) => { },
        static (t, v) => t.LocalRotation = Quaternion.Normalize(t.LocalRotation * Engine.Angles.FromEuler(v)));

    public static readonly Property<Visual, Color> Color = new(v => v.Color, (v, c) => v.Color = c);
    public static readonly Property<Visual, float> Alpha = new(v => v.Color.A, (v, a) => v.Color = v.Color.WithAlpha(a));

    public static readonly Property<CanvasGroup, float> GroupAlpha = new(g => g.Alpha, (g, a) => g.Alpha = a);
    public static readonly Property<Image, float> Fill = new(i => i.FillAmount, (i, v) => i.FillAmount = v);
    public static readonly Property<Camera, float> HalfHeight = new(c => c.HalfHeight, (c, v) => c.HalfHeight = v);

    static readonly Dictionary<string, Property> SingleNumbers = typeof(Prop).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(static f => f.FieldType.GenericTypeArguments is [_, var value] && value == typeof(float))
        .ToDictionary(static f => f.Name, static f => (Property)f.GetValue(null)!, StringComparer.OrdinalIgnoreCase);

    /// <summary>The target if it has that float property, else the first component on its object that does: templates name objects, not components.</summary>
    public static Component OwnerOf(string name, Component target) =>
        TryFind(name, target) is not null ? target : target.Object.Components.ToArray().FirstOrDefault(other => TryFind(name, other) is not null) ?? target;

    /// <summary>A float property by name; null if it is unknown or doesn't fit the target.</summary>
    public static Property? TryFind(string name, Component target) => SingleNumbers.GetValueOrDefault(name) is { } found && found.Fits(target) ? found : null;
}
