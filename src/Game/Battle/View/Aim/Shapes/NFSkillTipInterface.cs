using System.Numerics;

namespace Keepfall.Game;

/// <summary>The preview of one drag.</summary>
public interface NFSkillTipInterface
{
    /// <summary>Removes the preview and gives back what it borrowed.</summary>
    void ClearLineAction();

    /// <summary>Moves the preview's start to the hero's current heart position.</summary>
    void UpdateStartLineAction(Vector2 fightPoint);

    void UpdateTargetLineAction(Vector2 screenPoint);
}
