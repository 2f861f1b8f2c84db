using System.Collections;

namespace Keepfall.Game;

/// <summary>The bar of a boss, with its head. Its ends are drawn, so it grows in width.</summary>
public class BossHpSliderComponent : HpSliderComponent
{
    /// <summary>The width of an empty bar.</summary>
    const float _minWidth = 25;

    Image? _head;
    float _maxWidth;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        if (_maxWidth == 0) _maxWidth = currentHpSlider.Object.Rect.Size.X;
        _head = entity.Object.Child("Head")?.Get<Image>();
    }

    /// <param name="monster">The row of the monster that it belongs to.</param>
    public void SetHeadShow(Hashtable monster)
    {
        _head?.Sprite = NewPveDamageInfoItem.HeadOf(monster, "head");
        entity!.Object.Child("Name")?.Get<Text>()?.Text = monster.GetVal("name", "");
    }

    public override void SetShowHpSlider() => SetWidth(showHpSlider, _maxWidth, showHp / maxHp);

    public override void SetCurrentHpSlider() => SetWidth(currentHpSlider, _maxWidth, currentHp / maxHp);

    /// <param name="full">The width of a full bar.</param>
    public static void SetWidth(Image fill, float full, float share) =>
        fill.Object.Rect.SizeDelta = fill.Object.Rect.SizeDelta.SetX((full - _minWidth) * Math.Clamp(share, 0, 1) + _minWidth);
}
