namespace Keepfall.Game;

/// <summary>The aim preview of a dragged skill.</summary>
// PENDING(aim previews): only what the fight calls.
public sealed class NFSkillTips : QelSingleton<NFSkillTips>
{
    public void Clear() { }

    public void CancelDrag() { }
}
