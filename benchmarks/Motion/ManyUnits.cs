using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>
/// Frames without a window: 200 heroes that run, swing, are tweened and look for contacts, against 50 of them for four times as many
/// frames. The same work for each hero, so the cost of one must not grow with their number.
/// </summary>
sealed class ManyUnits : IComparison
{
    const int Few = 50, Many = 200, Frames = 20;

    readonly SceneObject few = new("few") { Active = false };
    readonly SceneObject others = new("others") { Active = false };
    readonly Shape[] found = new Shape[200];
    readonly List<Shape> shapes = [];

    public ManyUnits()
    {
        ProjectContent.Open(static _ => { });
        var rig = Assets.Load<RigData>("_skeletonasset", "rigs", "humanoid");
        for (var i = 0; i < Many; i++) Add(rig, i, i < Few ? few : others);
    }

    public double Limit => 1.25;

    public void Ours() => Run(Many, Frames);

    public void Theirs() => Run(Few, Frames * Many / Few);

    void Run(int units, int frames)
    {
        few.Active = true;
        others.Active = units > Few;
        for (var frame = 0; frame < frames; frame++)
        {
            World.RunFrame(.02);
            for (var i = 0; i < units; i++) Contacts.Of(shapes[i], uint.MaxValue, found);
        }
        few.Active = others.Active = false;
    }

    void Add(RigData rig, int number, SceneObject parent)
    {
        var unit = new SceneObject("unit", parent);
        unit.Transform.LocalPosition = new(number * 1.5f, 0, 0);
        shapes.Add(unit.Add(new BoxShape { Size = new(1, 2) }));
        var skeleton = unit.Add(new Skeleton { Rig = rig, SkinName = rig.Skins[number % rig.Skins.Length].Name });
        skeleton.Play(1, "Forward", loop: true);
        skeleton.Play(3, "attack", loop: true);
        new SceneObject("tip", unit).Add(new BoneFollower { Point = "attack" });
        unit.Transform.TweenBy(Prop.LocalPosition, new Vector3(1, 0, 0), 1).Repeat(-1, LoopKind.Yoyo);
    }
}
