using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>Shows one of the unit's integer values over its head while it isn't 0.</summary>
public sealed class NFActionMount_ShowExtureValue : CanvasDisplay
{
    const float Height = 2.3f;

    /// <summary>A canvas element with a text.</summary>
    public Template uiComponent = null!;

    /// <summary>The value's name.</summary>
    public string name = "流血层数";

    public void SetState(bool shown) => Element?.Active = shown;

    protected override void Begin()
    {
        if (CreateElement<Text>(uiComponent) is { } label) Run(Follow(label));
    }

    IEnumerator Follow(Text label)
    {
        SetState(false);
        var shown = 0;
        while (true)
        {
            yield return null;
            var value = Need<int>(name);
            SetState(value != 0);
            PlaceElement(Height);
            if (value != shown) label.Text = value.ToString(CultureInfo.InvariantCulture);
            shown = value;
        }
    }
}
