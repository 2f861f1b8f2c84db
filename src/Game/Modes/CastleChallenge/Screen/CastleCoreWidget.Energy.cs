using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The energy that parts cost. It recovers also while the level is paused.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>The size of the balls that fly to the counter, and how far from each other they begin.</summary>
    const float BallSize = .4f, BallSpread = 16;

    const float PopScale = 1.15f, PopTime = .12f;

    static readonly Color full = Color.Parse("#ffdf5e");

    QelRoutine? energyTask;

    /// <summary>Shows how near the next point is.</summary>
    public Image addEnergySlider = null!;

    public Label currentEnergyText = null!, maxEnergyText = null!;

    /// <summary>Rises from the counter with what was added.</summary>
    public Label energyAddTextTemp = null!;

    [RunTime] public float curEnergy;

    /// <summary>Seconds of fight time for a point.</summary>
    [RunTime] public float recoverEnergyTime { get; private set; }

    /// <param name="from">A place in the fight, from which the points fly to the counter. They count once all have arrived.</param>
    public void AddEnergy(int energy, Vector3 from)
    {
        var start = TrasformTool.WorldPostionToCanvas(from, parentCanvas);
        ShowAdded(energy, start, rise: 30);
        var left = energy;
        for (var i = 0; i < energy; i++)
        {
            if (ZResTool.ShowEffect("power_fly", currentEnergyText.Object) is not { } effect) continue;
            var ball = effect.Object.Parent == currentEnergyText.Object ? effect.Transform : effect.Transform.Parent!;
            ball.LocalScale = new(BallSize);
            ball.Position = start;
            var spread = new Vector3(Rng.Range(-BallSpread, BallSpread), Rng.Range(-BallSpread, BallSpread), 0);
            Tween.InOrder(
                ball.Tween(Prop.LocalPosition, ball.LocalPosition + spread, .1f + Rng.Range(0, .1f)),
                ball.Tween(Prop.Position, energyAddTextTemp.Transform.Position, Rng.Range(.4f, .6f)).With(Ease.CubicIn)).WhenDone(() =>
                {
                    ball.Object.Destroy();
                    if (--left == 0 && this.IsLive()) AddEnergy(energy);
                });
        }
    }

    public void AddEnergy(int energy)
    {
        curEnergy = Math.Clamp(curEnergy + energy, 0, GamePara.pve_enegry_max);
        RefreshEnergyText();
        ShowAdded(energy, energyAddTextTemp.Transform.Position, rise: 60);
    }

    public void RefreshEnergyText()
    {
        var text = $"{(int)curEnergy}";
        currentEnergyText.Color = curEnergy >= GamePara.pve_enegry_max ? full : Color.White;
        if (currentEnergyText.Text == text) return;
        currentEnergyText.Text = text;
        currentEnergyText.Transform.StopTweens(complete: true);
        currentEnergyText.Transform.Tween(Prop.Zoom, PopScale, PopTime).Repeat(2, LoopKind.Yoyo);
    }

    IEnumerator UpdateEnergyTask()
    {
        maxEnergyText.Text = $"/{GamePara.pve_enegry_max}";
        while (true)
        {
            for (var waited = 0f; waited < recoverEnergyTime; waited += QelFixedUpdateManager.deltaTime)
            {
                addEnergySlider.FillAmount = waited / recoverEnergyTime;
                yield return null;
            }
            addEnergySlider.FillAmount = 1;
            while (curEnergy >= GamePara.pve_enegry_max) yield return null;
            curEnergy = recoverEnergyTime > 0 ? MathF.Min(curEnergy + 1, GamePara.pve_enegry_max) : GamePara.pve_enegry_max;
            RefreshEnergyText();
        }
    }

    void ShowAdded(int energy, Vector3 place, float rise)
    {
        const float RiseTime = .7f, FadeAfter = .5f, FadeTime = .3f;
        var text = energyAddTextTemp.CopyShown(energyAddTextTemp.Object.Parent!);
        text.Text = $"+{energy}";
        text.Transform.Position = place;
        text.Rect.TweenBy(Prop.AnchoredY, rise, RiseTime).With(Ease.CubicOut);
        text.Tween(Prop.Alpha, 0, FadeTime).After(FadeAfter).WhenDone(text.Object.Destroy);
    }
}
