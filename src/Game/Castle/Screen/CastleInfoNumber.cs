using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A gain of attack or health that floats up.</summary>
public sealed class CastleInfoNumber : Component
{
    const float Rise = 120, RiseTime = .5f, Lifetime = 1, BloodLift = 10;

    public enum CastleInfoFlyType { Attack, Blood }

    public Label attackText = null!, bloodText = null!;

    /// <summary>Raised at the end of the animation. The owner then destroys it.</summary>
    public event QelEvent<CastleInfoNumber>? OnMyDestory;

    /// <param name="pos">In the world: the left edge of an attack figure, the right edge of a health figure.</param>
    public void Load(CastleInfoFlyType type, int number, Vector3 pos)
    {
        var isAttack = type == CastleInfoFlyType.Attack;
        attackText.Object.Active = isAttack;
        bloodText.Object.Active = !isAttack;
        (isAttack ? attackText : bloodText).Text = $"+{number}";
        var rect = Object.Rect;
        rect.Pivot = new(isAttack ? 0 : 1, .5f);
        rect.Position = pos;
        if (!isAttack) rect.AnchoredPosition += new Vector2(0, BloodLift);
    }

    public IEnumerator Anim()
    {
        Object.Rect.TweenBy(Prop.AnchoredY, Rise, RiseTime);
        yield return Tween.Wait(Lifetime);
        OnMyDestory?.Invoke(this);
    }
}
