namespace Keepfall.Game;

/// <summary>A match entry of the tournament screens.</summary>
public interface IJBSLogic
{
    void StartFight();
}
