using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Each aim drag of the player becomes a line, which goes to the trees as "SendLine".</summary>
public sealed partial class NFActionMount_33001Range
{
    /// <summary>Shows the drag in progress. It defaults to an object made from <see cref="lrTemplate"/>.</summary>
    [AllowNull] public NFActionMount_33001LineShow lrObject;

    public Template? lrTemplate;

    /// <summary>The lines drawn so far.</summary>
    int count;

    /// <summary>Null between drags.</summary>
    Vector2? startPos;

    Vector2 targetPos;

    void CheckLineTask(NFController controller, NFRole hero)
    {
        lrObject ??= lrTemplate!.Create(Object).FindBelow<NFActionMount_33001LineShow>(inactiveToo: true)!;
        lrObject.Init(lineScale);
        count = 0;
        startPos = null;
        While(hero, () => hero._onSetTarget += OnSetTarget, () => hero._onSetTarget -= OnSetTarget);
        While(hero, () => controller.OnUnSetTarget += OnUnSetTarget, () => controller.OnUnSetTarget -= OnUnSetTarget);
        GameWidget.instance?.injuryTip.Show(InjuryTip.TipType.BigSkill);
        Life.OnEnd(() =>
        {
            lrObject.Live()?.Hidden();
            GameWidget.instance.Live()?.injuryTip.Live()?.Hide(InjuryTip.TipType.BigSkill);
        });
    }

    void OnSetTarget(NFSetTargetEvent aim)
    {
        if (count >= lineCount) return;
        targetPos = aim.targetPos;
        startPos ??= targetPos;
        lrObject.Show(startPos.Value.WithZ(), targetPos.WithZ());
    }

    void OnUnSetTarget(bool fired)
    {
        if (fired || startPos is not { } start) return;
        startPos = null;
        count++;
        lrObject.Hidden();
        unit.NoticeToTreeEvent("SendLine", new List<Vector3> { start.WithZ(), (targetPos == start ? start.AddY(1) : targetPos).WithZ() });
    }
}
