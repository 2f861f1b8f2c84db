namespace Keepfall.Game;

/// <summary>What may still be placed on a page of a castle's grid.</summary>
public enum PagePointType
{
    Free,
    /// <summary>Holds no unit but carries like one: the base.</summary>
    EmptyStep,
    Full,
    /// <summary>A wall that a plug-in may be mounted on.</summary>
    OpenStage,
    Servant,
    StandingStage,
    /// <summary>A wall that takes no plug-ins.</summary>
    ClosedStage,
}
