namespace Keepfall.Game;

/// <summary>Warns that the hero is hurting itself.</summary>
// PENDING(hud): only what the fight calls.
public sealed class InjuryTip : Component
{
    public enum TipType
    {
        BigSkill,
        InjuryBuff,
    }

    public void Show(TipType type) { }

    public void Hide(TipType type) { }
}
