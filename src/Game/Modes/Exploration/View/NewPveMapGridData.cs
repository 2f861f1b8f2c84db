namespace Keepfall.Game;

/// <summary>A cell of the map's grid.</summary>
public sealed class NewPveMapGridData(GridPos pos)
{
    public enum PassType
    {
        None,

        /// <summary>On the hero's way, and its end.</summary>
        PathRoad,
        PathTarget,

        // The same for a way that is closed.
        PathRoadCant,
        PathRodaTargetCant,
    }

    public GridPos pos { get; } = pos;

    public PassType passType { get; private set; }

    /// <summary>What shows the cell while it is in view.</summary>
    public NewPveMapGridTemp? gridTemp;

    public void Mark(PassType type)
    {
        passType = type;
        ReLoad();
    }

    public void ReLoad() => gridTemp?.Load();
}
