/*
 * Moves one particle object between hovering, flying and being hidden, as the notices tell it.
 * canFollow decides what places the disc: while it is true OnLateFrame does so each frame,
 * otherwise the flight's tween may. creatorInfo stays null unless a hero with the tree "链刃突袭" made
 * the buff; Notice then does nothing. canFollow is only set once creatorInfo is filled, which
 * OnLateFrame relies on.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The disc that hovers behind the hero and flies to the strike point when the chain blade is thrown.</summary>
public sealed class NFActionMount_30260Control : UnitScript<NFBuff>
{
    const float HoverSize = .9f, GrowTime = .2f, FlightTime = .32f;

    /// <summary>From the feet of a hero of the left side.</summary>
    static readonly Vector3 hover = new(-1.55f, 1.08f, 0);

    public SceneObject particleObj = null!;

    bool canFollow;
    Vector3 atkOffset, startOffset;
    NFUnitInfo? creatorInfo;
    Tween moveTweener, moveTweener_scale;

    Transform Disc => particleObj.Transform;

    protected override void Begin()
    {
        Hide();
        canFollow = false;
        creatorInfo = null;
        if (unit.creater?.type != typeof(NFRole) || unit.actionTrees.Find(static tree => tree.name == "链刃突袭") is not { } strike) return;
        var left = unit.team?.type == TeamType.Left;
        creatorInfo = unit.creater;
        atkOffset = Need<Vector3>(strike, left ? "左侧偏移" : "右侧偏移");
        startOffset = hover.SetRateX(left ? 1 : -1);
        ShowFeiPan();
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (creatorInfo is null || !Life.Alive) return;
        switch (name)
        {
            case "ready": ShowFeiPan(); break;
            case "shot": ShotFeiPan(creatorInfo.heartPosition + atkOffset); break;
            case "shotOver":
                // The disc follows again while its scale is zero, so it is already in place when
                // "ready" lets it grow.
                canFollow = true;
                Hide();
                break;
        }
    }

    protected override void End() => canFollow = false;

    protected override void OnLateFrame()
    {
        if (canFollow) Disc.Position = creatorInfo!.position + startOffset;
    }

    void Hide()
    {
        // Both tweens stop first, since a running one would go on changing the scale or place set
        // after this.
        moveTweener.Stop();
        moveTweener_scale.Stop();
        Disc.LocalScale = Vector3.Zero;
    }

    void ShowFeiPan()
    {
        Hide();
        canFollow = true;
        Disc.Position = creatorInfo!.position + startOffset;
        Grow(HoverSize);
    }

    void ShotFeiPan(Vector3 strikePoint)
    {
        // Must be off before the tween starts, or OnLateFrame would pull the disc back to the hero
        // each frame. Growth takes .2 of the flight's .32 seconds, so the disc has its full size
        // before it arrives and vanishes.
        canFollow = false;
        moveTweener = Disc.Tween(Prop.Position, strikePoint, FlightTime).With(Ease.SineIn).WhenDone(() => Disc.LocalScale = Vector3.Zero);
        Grow(1);
    }

    void Grow(float size)
    {
        moveTweener_scale.Stop();
        moveTweener_scale = Disc.Tween(Prop.Scale, new Vector3(size), GrowTime);
    }
}
