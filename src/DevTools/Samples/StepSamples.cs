using System.Collections;

namespace Keepfall.Game;

/// <summary>Provides what some steps of effects use from the running game, for their pages in the studio.</summary>
public sealed class StepSamples : Component
{
    /// <summary>Replace the dialogue table. Their ids count from 1.</summary>
    public string[] lines = [];

    public UiRect target = null!;

    /// <summary>Called by a step that waits for the result.</summary>
    public Tween Turn() => target.TweenTurn(new(0, 0, 360), 1).With(Ease.CubicInOut);

    public void Jump() => target.Punch(Prop.AnchoredY, 40, .6f, count: 1, elasticity: 0);

    protected override void OnWake()
    {
        if (lines.Length > 0) GamePara.dialogue = lines.Index().ToDictionary(line => line.Index + 1, line => new Hashtable { ["text_new"] = line.Item });
    }
}
