/*
 * Counts the displayed cost towards each new total and colours it by whether it exceeds the limit.
 * SetCostText records that state, and ShakeCost returns to it after its red warning. A click on
 * the box explains the limit, with a different dialog in the tournament.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The material that a layout uses, against its limit.</summary>
public sealed class CastleCostBox : Component
{
    const float CountTime = .2f, ShakeTime = .3f;

    static readonly Color normal = Color.Parse("#f4e9cf"), tooMuch = Color.Parse("#ff1f1f");

    Tween counting;
    float shown;
    bool overLimit;

    public Label totalCost = null!, costBaseText = null!;

    public void SetCostText(int cost, int limit)
    {
        overLimit = cost > limit;
        totalCost.Color = overLimit ? tooMuch : normal;
        costBaseText.Text = $"/{limit}";
        counting.Stop();
        // Starts from the figure on display, so a change in mid-count goes on from there without a
        // jump.
        counting = Tween.Value(() => shown, Count, cost, CountTime);

        void Count(float value)
        {
            shown = value;
            totalCost.Text = $"{MathF.Round(value)}";
        }
    }

    /// <summary>A new part's price flies here from a place in the world.</summary>
    public void FlyIn(string price, Vector3 from)
    {
        ZSoundTool.PlaySound("Effect_Castle_Sel");
        ZUIEffect.current?.AddItemEffect2(ZUIEffect.AddItemType.Chuizi, price, from, totalCost.Transform.Position, () =>
        {
            // The flight may outlast this box.
            if (Destroyed) return;
            Transform.StopTweens(complete: true);
            Transform.Tween(Prop.Zoom, .7f, .1f).Repeat(2, LoopKind.Yoyo);
        });
    }

    public void ShakeCost()
    {
        // A shake cut short leaves an odd scale, hence the reset before the next one.
        totalCost.Transform.StopTweens();
        totalCost.Transform.LocalScale = Vector3.One;
        totalCost.Color = tooMuch;
        // The limit state is read when the shake ends, so a cost set meanwhile gets its right
        // colour.
        totalCost.Transform.Shake(Prop.Scale, new Vector3(.6f), ShakeTime, 30).WhenDone(() => totalCost.Color = overLimit ? tooMuch : normal);
    }

    protected override void OnWake()
    {
        const LanguageValueType TournamentLimits = (LanguageValueType)613;
        var button = Get<Button>()!;
        if (CastleTables.InTournament) button.AddToolDialogClick(TournamentLimits, false, GamePara.championshipsCarstleGrade, GamePara.JBS_CASTLE_MAX_COST);
        else button.AddListener(() => ZUITool.instance?.ToolDialog("材料费用", "相同组件会额外增加材料消耗.战塔等级越高，材料上限越高", Transform.Position));
    }

    /// <summary>
    /// Otherwise the count would go on writing to the label.
    /// </summary>
    protected override void OnDestroy() => counting.Stop();
}
