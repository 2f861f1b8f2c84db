namespace Keepfall.Game;

/// <summary>The cube over the altar, which opens during a draw.</summary>
public sealed class CollectMagicCube : Component
{
    public Skeleton skeleton = null!;

    public void Load(bool isOpen) => skeleton.Play(0, isOpen ? "open" : "Standby", loop: !isOpen);

    public void SetEffectColors(bool isCoin) => skeleton.SkinName = isCoin ? "coin cube" : "gem cube";
}
