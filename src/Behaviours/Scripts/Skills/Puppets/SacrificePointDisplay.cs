/*
 * Shows a puppet's points as a number and a flame. The first call of Show after a start loads the
 * sizes and runs EffectTask, which rereads points in each round, so later calls need only store
 * the new number. Die plays a last effect at the size reached.
 */
using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The flame over the puppet knight that grows with its points, and their number.</summary>
[Needs("RecoverPointSize")]
public sealed class SacrificePointDisplay : CanvasDisplay
{
    /// <summary>Seconds for which the first point's effect shows before the flame.</summary>
    const float KindleTime = 1;

    /// <summary>A canvas element with a text.</summary>
    public Template TipObj = null!;

    List<float> _recoverPointEffectSize = [];
    int points;

    /// <summary>
    /// Needs at least one size and one point. Points beyond the list keep the last size: with 3
    /// sizes, 5 points read index 2.
    /// </summary>
    float Size => _recoverPointEffectSize[Math.Min(_recoverPointEffectSize.Count, points) - 1];

    public void Show(int points)
    {
        var first = this.points == 0;
        this.points = points;
        if (!first) return;
        _recoverPointEffectSize = Need<List<float>>("RecoverPointSize") ?? [];
        if (_recoverPointEffectSize.Count == 0) Log.Error("傀儡骑士的献祭点缩放未填写");
        else Run(EffectTask());
    }

    protected override void Begin() => points = 0;

    protected override void Die(NFDestroyEvent? e)
    {
        // Both checks guard Size, which would read index -1 without points or without sizes.
        if (points > 0 && _recoverPointEffectSize.Count > 0) Links.Play(EffectNamed("Recover3"), unit.topPos!.Position)?.Transform.LocalScale = new(Size);
    }

    IEnumerator EffectTask()
    {
        var top = unit.topPos!;
        var label = CreateElement<Text>(TipObj);
        var effect = ShowEffect(EffectNamed("Recover1"), top.Position, top);
        var shown = 0;
        After(KindleTime, () =>
        {
            // The loop below shares this variable, so it scales the new flame from here on.
            effect.Value?.MyStop();
            effect = ShowEffect(EffectNamed("Recover2"), top.Position, top);
        });
        while (true)
        {
            effect.Value?.Transform.LocalScale = new(Size);
            PlaceElement(top.Position.Y - unit.Transform.Position.Y);
            if (shown != points) label?.Text = points.ToString(CultureInfo.InvariantCulture);
            shown = points;
            yield return null;
        }
    }
}
