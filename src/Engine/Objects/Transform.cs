using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Position, rotation and scale of an object, local and in the world: x right, y up, z into the screen.</summary>
public class Transform : Component
{
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;

    // While this is stale, all descendants are stale and changed too, so a move can stop at the first stale child.
    bool stale = true;
    bool changed = true;
    /// <summary>Head of the list of this object's colliders, which are notified of every move.</summary>
    internal Shape? Shapes;
    Matrix4x4 toWorld;
    Quaternion worldRotation;

    public Transform? Parent => Object.Parent?.Transform;

    public virtual Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value) return;
            position = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            Moved();
        }
    }

    /// <summary>Degrees about x, y and z as read back from the rotation, each from 0 up to 360.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.ToEuler(rotation);
        set => LocalRotation = Angles.FromEuler(value);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.PointFromWorld(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set => LocalRotation = Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * value : value;
    }

    public Vector3 WorldAngles
    {
        get => Angles.ToEuler(Rotation);
        set => Rotation = Angles.FromEuler(value);
    }

    /// <summary>How large one unit of this object is in the world, along its own axes.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var m = ToWorld;
            return new(
                Vector3.Dot(new(m.M11, m.M12, m.M13), Right),
                Vector3.Dot(new(m.M21, m.M22, m.M23), Up),
                Vector3.Dot(new(m.M31, m.M32, m.M33), Forward));
        }
    }

    /// <summary>The local x axis in the world. Setting it rotates the object; a half turn goes about y, not z.</summary>
    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set => Rotation = Angles.Between(Vector3.UnitX, value);
    }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Set when this transform or an ancestor's changes, or on reparenting. The reader clears it.</summary>
    public bool Changed
    {
        get => changed;
        set
        {
            if (!value) Refresh();
            changed = value;
        }
    }

    public Matrix4x4 ToWorld
    {
        get
        {
            Refresh();
            return toWorld;
        }
    }

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 PointFromWorld(Vector3 world) => Vector3.Transform(world, FromWorld());

    /// <summary>Applies rotation only.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 DirectionFromWorld(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    /// <summary>Applies rotation and scale.</summary>
    public Vector3 VectorToWorld(Vector3 local) => Vector3.TransformNormal(local, ToWorld);

    public Vector3 VectorFromWorld(Vector3 world) => Vector3.TransformNormal(world, FromWorld());

    /// <summary>Rotates about the local axes.</summary>
    public void Turn(Vector3 degrees) => LocalRotation *= Angles.FromEuler(degrees);

    /// <summary>Rotates about the world axes.</summary>
    public void TurnInWorld(Vector3 degrees) => Rotation = Angles.FromEuler(degrees) * Rotation;

    /// <summary>Clones the transform for a copy of the object.</summary>
    internal virtual Transform CopyPlace() => new() { position = position, rotation = rotation, scale = scale };

    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) SavePlace() => (Position, Rotation, WorldScale);

    internal void RestorePlace((Vector3 Position, Quaternion Rotation, Vector3 Scale) world)
    {
        Position = world.Position;
        Rotation = world.Rotation;
        var above = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Over(world.Scale.X, above.X), Over(world.Scale.Y, above.Y), Over(world.Scale.Z, above.Z));

        static float Over(float a, float b) => b == 0 ? 0 : a / b;
    }

    /// <summary>Called when the local position must be recomputed, for example after reparenting.</summary>
    internal virtual void PlaceChanged() => Moved();

    private protected void Moved()
    {
        if (stale && changed) return;
        stale = changed = true;
        for (var shape = Shapes; shape is not null; shape = shape.Next) shape.Reshape();
        foreach (var child in Object.Children) child.Transform.Moved();
    }

    Matrix4x4 FromWorld() => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default;

    void Refresh()
    {
        if (!stale) return;
        var local = Matrix4x4.CreateFromQuaternion(rotation);
        local.M11 *= scale.X;
        local.M12 *= scale.X;
        local.M13 *= scale.X;
        local.M21 *= scale.Y;
        local.M22 *= scale.Y;
        local.M23 *= scale.Y;
        local.M31 *= scale.Z;
        local.M32 *= scale.Z;
        local.M33 *= scale.Z;
        local.Translation = LocalPosition;
        if (Parent is { } parent)
        {
            toWorld = local * parent.ToWorld;
            worldRotation = parent.worldRotation * rotation;
        }
        else
        {
            toWorld = local;
            worldRotation = rotation;
        }
        stale = false;
    }
}
