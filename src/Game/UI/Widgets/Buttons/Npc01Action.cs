using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shrinks a clickable figure while it is pressed. On release it returns to a scale of 0.82, not 1.</summary>
public sealed class Npc01Action : Component, IPointerDown, IPointerUp, IPointerExit
{
    static readonly Vector3 rest = new(.82f, .82f, 1);

    /// <summary>Scale while pressed.</summary>
    public float scale = .7f;

    /// <summary>Releases with an elastic ease.</summary>
    public bool isBounce;

    public void OnPointerDown(PointerEvent e) => ScaleTo(new(scale), .3f, Ease.Unset);

    public void OnPointerUp(PointerEvent e) => ScaleTo(rest, .6f, isBounce ? Ease.ElasticOut : Ease.BackOut);

    public void OnPointerExit(PointerEvent e) => OnPointerUp(e);

    void ScaleTo(Vector3 size, float seconds, Ease ease)
    {
        Transform.StopTweens();
        Transform.Tween(Prop.Scale, size, seconds).With(ease);
    }
}
