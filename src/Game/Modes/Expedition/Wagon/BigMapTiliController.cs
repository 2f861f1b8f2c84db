using System.Numerics;

namespace Keepfall.Game;

/// <summary>The stamina for the expedition, on the wagon's plate. While some is missing, it counts down to the next point.</summary>
public sealed class BigMapTiliController : Component
{
    const string TooLittle = "体力不足,无法行动";

    public Label number = null!;
    public UiRect icon = null!;

    Routine? countTimeTask;
    Tween warning;
    Color normal;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>Where won stamina flies.</summary>
    public RewardTarget Target => new(Object.Rect, icon, number);

    public void Load()
    {
        SetNumber();
        StopRoutine(countTimeTask);
        if (Player.bigMap_PhysicalPower < GamePara.bigMap_PhysicalPower) countTimeTask = StartRoutine(Player.CountTimeTask(null, () => this.Live()?.Load()));
    }

    /// <summary>Doesn't fall below 0.</summary>
    public void AddPhysicalPower(int addValue) => UpdatePhysicalPower(Player.bigMap_PhysicalPower + addValue);

    public void UpdatePhysicalPower(int targetValue)
    {
        Player.bigMap_PhysicalPower = Math.Max(0, targetValue);
        SetNumber();
    }

    /// <summary>While the wagon drives, the number only falls; the server's comes when it has arrived.</summary>
    public void StartMoveAnim() => StopRoutine(countTimeTask);

    public void StopMoveAnim() => Load();

    /// <summary>Says that the stamina doesn't suffice.</summary>
    public void HypostheniaTip()
    {
        ZUITool.instance?.ShowMessageTask(TooLittle, number.Object.Rect.GetCenterPos(), duration: 1.5f);
        warning.Stop(complete: true);
        var rect = number.Object.Rect;
        warning = Tween.Together(
            Tween.InOrder(number.Tween(Prop.Color, new Color(1, 0, 0), .5f), Tween.Wait(.2f), number.Tween(Prop.Color, normal, .3f)),
            rect.Shake(Prop.Anchored, new Vector2(5), .7f, 20));
    }

    protected override void OnWake() => normal = number.Color;

    void SetNumber() => number.Text = $"{Player.bigMap_PhysicalPower}/{GamePara.bigMap_PhysicalPower}";
}
