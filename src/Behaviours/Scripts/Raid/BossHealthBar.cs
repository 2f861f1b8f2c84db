using System.Numerics;

namespace Keepfall.Game;

/// <summary>The layered bar over the beast. Each layer that it loses, and its death, drop a box.</summary>
public sealed class BossHealthBar : UnitScript<NFServant>
{
    const int UsualLayers = 10;

    /// <summary>How often a fallen beast drops the middle box, and not the best.</summary>
    const float MiddleBoxChance = .7f;

    /// <summary>Seconds after the beast's death until the boxes fly off, and until the bar goes.</summary>
    const float BoxesRest = 2, BarRest = .5f;

    /// <summary>Between the bar and the upper edge of the screen.</summary>
    const float Margin = 8;

    static readonly Vector3 above = new(0, 2.5f, 0);

    /// <summary>A <see cref="HealthBar"/>.</summary>
    public Template barTemplate = null!;

    HealthBar? bar;
    float beforeHp;

    static ShowBoxInBossBattle? Boxes => World.Find<ShowBoxInBossBattle>();

    // The gate sets the health of the level after the start.
    protected override void Begin() => After(QelFixedUpdateManager.deltaTime, ShowBar);

    protected override void Die(NFDestroyEvent? e)
    {
        bar.Live()?.Object.Destroy(BarRest);
        if (Boxes is not { } boxes) return;
        boxes.CreateBox(unit, Rng.Unit <= MiddleBoxChance ? BoxInBossBattle.BoxType.MIDDLE : BoxInBossBattle.BoxType.HIGH);
        Tween.Wait(BoxesRest).WhenDone(() => boxes.Live()?.FlyAll());
    }

    void ShowBar()
    {
        if (NFCamera.current?.canvas is not { } canvas) return;
        var made = bar = barTemplate.Create(canvas.Object).Get<HealthBar>()!;
        made.MyStart((int)MathF.Round(unit.maxHp), NFActionMount_00048Control.StrengthOf(unit.unitLevel).GetVal("hp_count", UsualLayers), unit.unitLevel);
        made.OnLayerReduce += () => Boxes?.CreateBox(unit, BoxInBossBattle.BoxType.LOW);
        beforeHp = unit.maxHp;
        While(unit, () => unit.OnHPChanged += ShowLoss, () => unit.OnHPChanged -= ShowLoss);
        EachStep(() =>
        {
            if (made.Live()?.Object.Rect is not { } rect) return;
            rect.Position = TrasformTool.WorldPostionToCanvas(unit.Transform.Position + above, canvas);
            // The beast follows heroes who jump, up to where the bar would leave the screen.
            var highest = canvas.Object.Rect.Area.Max.Y - rect.Area.Max.Y - Margin;
            rect.LocalPosition = rect.LocalPosition with { Y = MathF.Min(rect.LocalPosition.Y, highest) };
        });
    }

    void ShowLoss(float _)
    {
        var lost = (int)MathF.Round(beforeHp - unit.hp);
        beforeHp = unit.hp;
        bar.Live()?.TakeDamage(lost, lastHurt: unit.hp <= 0);
    }
}
