using System.Numerics;

namespace Keepfall.Game;

/// <summary>The health bar of a monster: the health itself, and a trail that sinks after it.</summary>
public class HpSliderComponent : TSComponent
{
    public HpComponent? targetHpComponent;
    public float maxHp, currentHp;

    /// <summary>Where the trail is.</summary>
    public float showHp;

    /// <summary>Seconds until an idle bar hides.</summary>
    public float hideCountTime;
    public bool isBoss, isShow;
    protected Image showHpSlider = null!, currentHpSlider = null!;
    protected Text? levelText;

    /// <summary>From the monster to the bar; for a boss the bar's place in the world.</summary>
    Vector2 _posOffset;
    Transform _targetShowTransform = null!;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        currentHpSlider = entity.Object.Child("CurrentSlider")!.Get<Image>()!;
        showHpSlider = entity.Object.Child("ShowSlider")!.Get<Image>()!;
        levelText = entity.Object.Child("Level")?.Get<Text>();
    }

    public override void Close()
    {
        base.Close();
        if (targetHpComponent is not null) targetHpComponent.hpChangeCallback -= _HpChange;
        targetHpComponent = null;
    }

    public virtual void SetData(HpComponent hpComponent, Vector2 posOffset, bool isBoss, int level)
    {
        levelText?.Text = $"Lv.{level}";
        this.isBoss = isShow = isBoss;
        entity!.Object.Active = false;
        _posOffset = posOffset;
        _targetShowTransform = hpComponent.transform;
        targetHpComponent = hpComponent;
        hpComponent.hpChangeCallback += _HpChange;
        maxHp = currentHp = showHp = hpComponent.maxHp;
        SetCurrentHpSlider();
        SetShowHpSlider();
    }

    public Vector3 CreatePos() => _posOffset.WithZ() + (isBoss ? default : _targetShowTransform.Position);

    public virtual void SetShowHpSlider() => showHpSlider.FillAmount = showHp / maxHp;

    public virtual void SetCurrentHpSlider() => currentHpSlider.FillAmount = currentHp / maxHp;

    protected virtual void _HpChange(float _)
    {
        currentHp = targetHpComponent?.hp ?? 0;
        SetCurrentHpSlider();
        isShow = true;
    }
}
