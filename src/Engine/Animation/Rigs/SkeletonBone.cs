using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A bone of one skeleton: where it is now, and how code turns it on top of the animations.</summary>
public sealed class SkeletonBone
{
    readonly Skeleton skeleton;

    internal SkeletonBone(Skeleton skeleton, int index) => (this.skeleton, Index) = (skeleton, index);

    public int Index { get; }

    /// <summary>Degrees added after all animations, to aim and to look.</summary>
    public float Turn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            skeleton.Outdate();
        }
    }

    /// <summary>Units on its parent's axes, added after all animations.</summary>
    public Vector2 Shift
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            skeleton.Outdate();
        }
    }

    /// <summary>From the bone's space to the skeleton's.</summary>
    public Matrix3x2 Place => skeleton.PlaceOf(Index);

    public Vector3 WorldPosition => skeleton.Transform.PointToWorld(Place.Translation.WithZ());
}
