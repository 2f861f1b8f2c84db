using System.Numerics;

namespace Keepfall.Game;

/// <summary>Counts the boxes that monsters have dropped.</summary>
public sealed class GWNewPveTopUiBoxPrize : Component
{
    const float FlightTime = .5f;

    /// <summary>Boxes that have arrived fly again.</summary>
    readonly Queue<UiRect> _effectList = [];

    /// <summary>The prototype of a box in flight.</summary>
    public UiRect showEffect = null!;
    public Label numberText = null!;

    /// <summary>Lets a box fly here from a place in the fight.</summary>
    /// <param name="number">All boxes so far.</param>
    public void CreateBox(Vector3 from, int number)
    {
        var box = _effectList.Count > 0 ? _effectList.Dequeue() : showEffect.Object.Copy(Object).Rect;
        box.Object.Active = true;
        box.Position = TrasformTool.WorldPostionToCanvas(from, ZUITool.instance!.ACanvas);
        box.Tween(Prop.LocalPosition, showEffect.LocalPosition, FlightTime).WhenDone(() =>
        {
            box.Object.Active = false;
            _effectList.Enqueue(box);
            numberText.Text = $"x{number}";
        });
    }
}
