using System.Collections;

namespace Keepfall.Game;

/// <summary>What some steps need of the running game, for their pages in the studio.</summary>
public sealed class StepSamples : Component
{
    /// <summary>Stand for the dialogue table, numbered from 1.</summary>
    public string[] lines = [];

    public UiRect target = null!;

    /// <summary>To be waited for.</summary>
    public Tween Turn() => target.TweenTurn(new(0, 0, 360), 1).With(Ease.CubicInOut);

    public void Jump() => target.Punch(Prop.AnchoredY, 40, .6f, count: 1, elasticity: 0);

    protected override void OnWake()
    {
        if (lines.Length > 0) GamePara.dialogue = lines.Index().ToDictionary(line => line.Index + 1, line => new Hashtable { ["text_new"] = line.Item });
    }
}
