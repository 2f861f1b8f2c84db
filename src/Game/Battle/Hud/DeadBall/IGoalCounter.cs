namespace Keepfall.Game;

/// <summary>The script of the ball game's field that counts its goals.</summary>
public interface IGoalCounter
{
    /// <summary>Null in other fights.</summary>
    static IGoalCounter? Current =>
        NFFight.current?.teamM.rangeitems.Select(static item => item.Get<IGoalCounter>()).FirstOrDefault(static found => found is not null);

    int GoalsOf(NFTeam? team);
}
