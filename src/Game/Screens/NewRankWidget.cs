namespace Keepfall.Game;

/// <summary>The screen of the ranked fights.</summary>
[Placeholder("ranks")]
public sealed class NewRankWidget : ZWidget<NewRankWidget>, IJumpTarget
{
    /// <summary>A finger points at the button that begins a fight.</summary>
    public bool pointsAtFight { get; private set; }

    public void Arrive(SystemType system, string[] parameters) => pointsAtFight = parameters.Number() == 1;
}
