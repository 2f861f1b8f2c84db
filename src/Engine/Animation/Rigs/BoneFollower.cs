using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Makes an object follow a bone or named point of a skeleton. With <see cref="Leading"/> the bone follows the object instead, so that code can aim,
/// shift or hide it; the object still moves with the bone's parent.
/// </summary>
public sealed class BoneFollower : Component
{
    Skeleton? skeleton;
    int bone = -1;
    Vector2 offset;
    Matrix3x2 lead = Matrix3x2.Identity;
    (Vector3 Position, Quaternion Rotation, Vector3 Scale) written;

    /// <summary>Defaults to the nearest skeleton on this object or an ancestor.</summary>
    public Skeleton? Skeleton { get; set; }

    public string Bone { get; set; } = "";

    /// <summary>The name of a point of the rig instead of a bone, such as where attacks start.</summary>
    public string Point { get; set; } = "";

    public bool Leading
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) skeleton?.Outdate();
            else if (skeleton is not null) TakeLead();
        }
    }

    internal bool Leads(int index) => Leading && index == bone;

    internal Matrix3x2 Lead(Matrix3x2 parent) => lead * parent;

    /// <summary>Called before posing: if code moved a leading object, hands that to the bone.</summary>
    internal void Read()
    {
        if (Leading && written != (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale)) TakeLead();
    }

    internal void Write()
    {
        if (bone < 0) return;
        var place = skeleton!.PlaceOf(bone);
        place.Translation = Vector2.Transform(offset, place);
        if (Transform.Parent != skeleton.Transform) place = Map(place, skeleton.Transform, Transform.Parent);
        var right = new Vector2(place.M11, place.M12);
        var up = new Vector2(place.M21, place.M22);
        var mirrored = place.GetDeterminant() < 0;
        if (right.LengthSquared() > 0)
            Transform.LocalRotation = Angles.FromEuler(new(0, 0, MathF.Atan2(right.Y, right.X) * (180 / MathF.PI)));
        Transform.LocalPosition = new(place.Translation, Transform.LocalPosition.Z);
        Transform.LocalScale = new(right.Length(), mirrored ? -up.Length() : up.Length(), Transform.LocalScale.Z);
        written = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
    }

    protected override void OnEnable()
    {
        skeleton = Skeleton ?? Object.FindAbove<Skeleton>();
        if (skeleton?.Skin is not { } skin) return;
        var point = Point == "" ? null : skin.FindPoint(Point);
        (bone, offset) = point is null ? (skeleton.Rig!.FindBone(Bone), Vector2.Zero) : (point.Bone, point.Offset);
        if (bone < 0) Log.Error($"{Object.Path}: rig {skeleton.Rig!.Name} has no {(Point == "" ? $"bone '{Bone}'" : $"point '{Point}'")}");
        skeleton.Refresh();
        if (Leading) TakeLead();
        else Write();
        skeleton.Add(this);
    }

    protected override void OnDisable() => skeleton?.Remove(this);

    void TakeLead()
    {
        if (bone < 0) return;
        var local = Matrix3x2.CreateScale(Transform.LocalScale.X, Transform.LocalScale.Y) * Rotation(Transform.LocalRotation);
        local.Translation = Transform.LocalPosition.XY();
        if (Transform.Parent != skeleton!.Transform) local = Map(local, Transform.Parent, skeleton.Transform);
        var parent = skeleton.LastPlaceOf(skeleton.Rig!.Bones[bone].Parent);
        lead = Matrix3x2.Invert(parent, out var back) ? local * back : local;
        written = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        skeleton.Outdate();
    }

    static Matrix3x2 Rotation(Quaternion rotation)
    {
        var (right, up) = (Vector3.Transform(Vector3.UnitX, rotation), Vector3.Transform(Vector3.UnitY, rotation));
        return new(right.X, right.Y, up.X, up.Y, 0, 0);
    }

    /// <summary>Converts a matrix from one transform's space to another's.</summary>
    static Matrix3x2 Map(Matrix3x2 place, Transform? from, Transform? to)
    {
        var origin = Point(place.Translation);
        var right = Point(place.Translation + new Vector2(place.M11, place.M12)) - origin;
        var up = Point(place.Translation + new Vector2(place.M21, place.M22)) - origin;
        return new(right.X, right.Y, up.X, up.Y, origin.X, origin.Y);

        Vector2 Point(Vector2 point)
        {
            var world = from?.PointToWorld(point.WithZ()) ?? point.WithZ();
            return (to?.PointFromWorld(world) ?? world).XY();
        }
    }
}
