/*
 * Plays the cube's looping idle or single opening animation, and swaps its skin to match the
 * currency.
 */
namespace Keepfall.Game;

/// <summary>The cube over the altar, which opens during a draw.</summary>
public sealed class CollectMagicCube : Component
{
    const float Size = 1.25f;

    public Skeleton skeleton = null!;

    public void Load(bool isOpen) => skeleton.Play(0, isOpen ? "open" : "Standby", loop: !isOpen);

    public void SetEffectColors(bool isCoin)
    {
        var skin = isCoin ? "coin cube" : "gem cube";
        // An unchanged skin returns early, so reloading the screen does not replay the zoom.
        if (skin == skeleton.SkinName) return;
        skeleton.SkinName = skin;
        Transform.StopTweens();
        Prop.Zoom.Set(Transform, Size * .8f);
        Transform.Tween(Prop.Zoom, Size, .3f).With(Ease.BackOut);
    }
}
