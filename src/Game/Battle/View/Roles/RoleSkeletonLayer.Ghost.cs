namespace Keepfall.Game;

public sealed partial class RoleSkeletonLayer
{
    /// <summary>How many sorting orders a ghost is drawn behind its hero.</summary>
    const int GhostDepth = 10;

    /// <summary>Builds a second view with the same rigs as a child of this one. It is bound to no role and only plays what its control tells it.</summary>
    public RoleGhostControl CloneGhost()
    {
        var ghost = new SceneObject("Ghost", new Transform(), figure?.Object ?? Object, active: false);
        var view = ghost.Add(new RoleSkeletonLayer { skeletonAnimas = Array.ConvertAll(skeletonAnimas, skeleton => CloneSkeleton(skeleton, ghost)) });
        if (Get<NFSpriteLayerControl>() is { } sorting)
        {
            var elements = ghost.FindAllBelow<NFSpriteLayerElement>(inactiveToo: true);
            ghost.Add(new NFSpriteLayerControl { baseLayer = sorting.baseLayer, dynamic = sorting.dynamic, NFSpriteLayerElements = [.. elements] });
        }
        var control = ghost.Add<RoleGhostControl>();
        ghost.Active = true;
        view.SetPlayAnim(ArmUpTrack, "Standby", loop: true);
        return control;
    }

    static Skeleton CloneSkeleton(Skeleton source, SceneObject ghost)
    {
        var body = new SceneObject(source.Name, ghost);
        body.Transform.Position = source.Transform.Position;
        body.Transform.Rotation = source.Transform.Rotation;
        body.Transform.LocalScale = source.Transform.WorldScale / ghost.Transform.WorldScale;
        body.Add<IgnoreAddColor>();
        body.Add<SkeletonVisual>();
        if (source.Get<NFSpriteLayerElement>() is { } element) body.Add(new NFSpriteLayerElement { thisLayer = element.thisLayer - GhostDepth });
        return body.Add(new Skeleton { Rig = source.Rig, SkinName = source.SkinName });
    }
}
