namespace Keepfall.Game;

/// <summary>The row of one daily limit on the result screen.</summary>
[Authored]
public sealed class FightResultSceneObject
{
    public FightResultInfoType type;
    public Label text = null!;

    /// <summary>Holds the text and its icon.</summary>
    public CanvasGroup row = null!;
}
