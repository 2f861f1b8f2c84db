using System.Collections;

namespace Keepfall.Game;

/// <summary>A bar above a frost field that shows the share of its time that is left.</summary>
[Needs("冰雾持续频率")]
public sealed class NFActionMount_IceHPShow : CanvasDisplay
{
    const float Height = 3;

    /// <summary>A canvas element with a slider.</summary>
    public Template hpSlider = null!;

    protected override void Begin()
    {
        if (CreateElement<Slider>(hpSlider) is { } bar) RunFrames(Follow(bar));
    }

    IEnumerator Follow(Slider bar)
    {
        // The field is placed after its start.
        Element!.Active = false;
        yield return null;
        Element.Active = true;
        PlaceElement(Height);
        while (true)
        {
            bar.Value = Need<float>("冰雾持续频率");
            yield return null;
        }
    }
}
