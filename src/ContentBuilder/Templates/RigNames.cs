/*
 * Compares the names that a built component holds with those its rig defines, and yields a message
 * for each one that is missing. Check finds the rig by the component's type, and Missing makes the
 * comparison. A component whose rig can't be found yields nothing.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The skins, animations, bones and points that components name must exist in their rig.</summary>
public sealed class RigNames : ITemplateCheck
{
    /// <summary>
    /// A component that names no skeleton falls back on one above its owner for BoneFollower, or
    /// below it, inactive ones included, for LookAtPointer.
    /// </summary>
    public IEnumerable<string> Check(object built, SceneObject owner) => built switch
    {
        Skeleton { Rig: { } rig, Skin: { } skin } skeleton =>
        [
            .. Missing(rig, "skin", skeleton.SkinName, rig.Skins.Select(s => s.Name)),
            .. Missing(rig, "animation", skeleton.Animation, skin.Animations.Keys),
        ],
        VEffectSkeleton { Skeleton: { Rig: { } rig, Skin: { } skin } } step => Missing(rig, "animation", step.method, skin.Animations.Keys),
        BoneFollower follower when (follower.Skeleton ?? owner.FindAbove<Skeleton>()) is { Rig: { } rig, Skin: { } skin } =>
        [
            .. Missing(rig, "bone", follower.Bone, rig.Bones.Select(b => b.Name)),
            .. Missing(rig, "point", follower.Point, skin.Points.Select(p => p.Name)),
        ],
        LookAtPointer look when (look.Skeleton ?? owner.FindBelow<Skeleton>(inactiveToo: true))?.Rig is { } rig =>
            Missing(rig, "bone", look.Bone, rig.Bones.Select(b => b.Name)),
        _ => [],
    };

    /// <summary>
    /// An empty name counts as unset and passes. A bone "hnad" in a rig "knight" with the bones
    /// "hand" and "head" gives "rig knight has no bone hnad, only hand, head".
    /// </summary>
    static IEnumerable<string> Missing(RigData rig, string what, string name, IEnumerable<string> known) =>
        name == "" || known.Contains(name) ? [] : [$"rig {rig.Name} has no {what} {name}, only {string.Join(", ", known)}"];
}
