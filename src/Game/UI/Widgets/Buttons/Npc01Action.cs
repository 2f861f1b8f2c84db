using System.Numerics;

namespace Keepfall.Game;

/// <summary>Makes a figure that can be clicked give way under the finger. At rest it is a little smaller than it was drawn.</summary>
public sealed class Npc01Action : Component, IPointerDown, IPointerUp, IPointerExit
{
    static readonly Vector3 rest = new(.82f, .82f, 1);

    /// <summary>While it is pressed.</summary>
    public float scale = .7f;

    /// <summary>It swings when it is let go.</summary>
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
