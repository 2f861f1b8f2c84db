namespace Keepfall.Engine;

/// <summary>Shows nothing and takes touches: click-away masks, hit areas larger than their art.</summary>
public class TouchArea : UiVisual
{
    protected override void Build(QuadBuffer quads, Area area) { }
}
