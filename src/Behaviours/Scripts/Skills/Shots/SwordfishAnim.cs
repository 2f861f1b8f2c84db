using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A swordfish appears out of a splash and idles. At any animation request it dashes, with its two effects on the tip of its sword.</summary>
[Needs("冲锋", "生成")]
public abstract class SwordfishAnim(string idle, string dash, string dashLoop, bool skinnedEffects) : UnitScript
{
    const int Track = 2, HiddenSteps = 4;

    Skeleton sa = null!;
    Held<FightEffect> fe_chongfeng, fe_shengcheng;

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += PlayAnim;
    }

    protected override void Begin()
    {
        sa.Play(Track, idle, loop: true);
        // It turns about z alone, so on its way to the left it would swim belly up.
        var body = Object.Child(0).Transform;
        body.LocalScale = body.LocalScale.SetY(unit.team?.type == TeamType.Right ? -1 : 1);
        Run(StartEffectTask());
    }

    protected override void End()
    {
        fe_chongfeng.Value.Live()?.MyStop();
        fe_shengcheng.Value.Live()?.MyStop();
        (fe_chongfeng, fe_shengcheng) = (default, default);
    }

    IEnumerator StartEffectTask()
    {
        var picture = sa.Get<Visual>()!;
        picture.Enabled = false;
        yield return null;
        var suffix = skinnedEffects ? unit.createUnitParam?.skinSuffix : "";
        foreach (var name in unit.GetEffect(NFResType.Record, "start"))
            EffectManager.current?.CreateEffectNoRet(name, unit.heart!.Position, Quaternion.Identity, suffix: suffix);
        for (var step = 1; step < HiddenSteps; step++) yield return null;
        picture.Enabled = unit.GetInfo() is { hidden: false };
    }

    void PlayAnim(string name, Vector3 angle, bool isLoop, bool isStop, float speed)
    {
        if (!Life.Alive) return;
        sa.Play(Track, dash);
        sa.Queue(Track, dashLoop, loop: true);
        fe_chongfeng = AtTip("冲锋");
        fe_shengcheng = AtTip("生成");
    }

    Held<FightEffect> AtTip(string key)
    {
        var effect = Need<FightEffect>(key).Live();
        effect?.Transform.Position = unit.topPos!.Position;
        return effect.Hold();
    }
}
