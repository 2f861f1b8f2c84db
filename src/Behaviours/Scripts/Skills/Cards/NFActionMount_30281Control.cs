using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The steamed bun. It swells in steps until its time or its health runs out, leaps out of the picture and falls in front of the opposing hero.
/// It raises "Ready", "MoveUp" and "boom"; its trees answer the first two and deal the damage.
/// </summary>
[Needs("最大等待时间", "每段时间", "每段放大倍率", "坠落速度", "伤害倍率", "attackrange", AimKey)]
public sealed class NFActionMount_30281Control : UnitScript<NFServant>
{
    /// <summary>Where it falls. The trees send the owning client's value to the other one.</summary>
    const string AimKey = "落点";

    const int MostDoublings = 4, BarLayer = 1;
    const float RampLimit = 20, FullControl = 9999, LeapTime = 1, FallingSize = 2;

    /// <summary>World units in front of the opposing hero at which it aims.</summary>
    const float Lead = 2;

    static readonly Vector2 summit = new(0, 15);

    /// <summary>Particles by step of the charge; each step switches on one more.</summary>
    public SceneObject[] particalSteps = [];

    public StateAnimator animator = null!;

    /// <summary>The model, enlarged to <see cref="FallingSize"/> as it falls. It defaults to the animator's first child.</summary>
    [AllowNull] public Transform look;

    QelRoutine? mainTask, moveUpTask, shotTask;
    bool charging;

    protected override void Wake() => look ??= animator.Object.Children[0].Transform;

    protected override void Begin()
    {
        look.LocalScale = Vector3.One;
        animator.Set("Die", false);
        animator.Fire("Init");
        unit.AddPConver(NFUnit.StatusType.MAXSPEEDRATECHANGE, RampLimit);
        foreach (var step in particalSteps) step.Active = false;
        charging = true;
        Run(ref mainTask, MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        switch (name)
        {
            case "Ready":
                Ready(tree);
                break;
            case "MoveUp":
                // It may come while this client's bun is still on its way up.
                moveUpTask?.Stop();
                Rise();
                animator.Fire("Shot");
                Run(ref shotTask, ShotTask());
                break;
            case "OverTime" when charging:
                mainTask?.Stop();
                unit.NoticeToTreeEvent("Ready", Need<float>("最大等待时间"));
                break;
            case "OverTime":
                unit.MyDestroy(NFDestroyEvent.OfItself(unit));
                break;
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (!unit.HasCollecter("boomScaleRate")) return;
        foreach (var burst in unit.GetEffect(NFResType.Record, "die1"))
            Links.Play(burst, unit.heart!.Position)?.Transform.LocalScale = new(unit.GetP<float>("boomScaleRate"));
        foreach (var name in unit.GetEffect(NFResType.Record, "die2"))
        {
            if (Links.Play(name, Transform.Position)?.Transform is not { } streak) continue;
            streak.Rotation = Transform.Rotation;
            streak.LocalScale = new(FallingSize * unit.GetP<float>("scaleRate"));
        }
    }

    IEnumerator MainTask()
    {
        yield return null;
        // After the start, which gives every servant its usual forces.
        unit.trans!.SetControlForceX(FullControl);
        unit.trans.SetControlForceY(FullControl);
        var maxWait = Need<float>("最大等待时间");
        var everyStepTime = Need<float>("每段时间");
        var tempTime = 0f;
        Object.FindBelow<NFProgressBarManager>()?.Add(BarLayer, ProgressBarType.城堡组件等待启动进度条, "蓄力条", () => everyStepTime, () => tempTime, () => charging);
        var step = 0;
        while (unit.hp > 1 && maxWait > 0)
        {
            maxWait -= QelFixedUpdateManager.deltaTime;
            tempTime += QelFixedUpdateManager.deltaTime;
            if (tempTime > everyStepTime)
            {
                tempTime = 0;
                RunFrames(PlayChangeSizeAnim(Need<float>("每段放大倍率"), ++step));
            }
            yield return null;
        }
        EndCharge();
        unit.NoticeToTreeEvent("Ready", maxWait);
    }

    void EndCharge()
    {
        charging = false;
        Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar()?.SetVisable(static () => false);
    }

    IEnumerator PlayChangeSizeAnim(float changeSize, int step)
    {
        animator.Fire("ChangeSize");
        yield return null;
        unit.AddPRateAdd(NFUnit.StatusType.UNITSCALE, changeSize);
        particalSteps.ElementAtOrDefault(step - 1)?.Active = true;
    }

    void Ready(NFActionTree tree)
    {
        // The owning client's notice may arrive while this one is still charging.
        mainTask?.Stop();
        EndCharge();
        var endTime = Need<float>(tree, "endTime");
        var most = Need<float>(tree, "最大等待时间");
        var steps = Math.Clamp((int)MathF.Floor((most - endTime) / Need<float>("每段时间")), 0, MostDoublings);
        var scale = float.Lerp(1, Need<float>(tree, "最大爆炸缩放比率"), 1 - Math.Clamp(endTime, 0, most) / most);
        Run(ref moveUpTask, MoveUpTask(endTime));
        animator.Fire("Ready");
        unit.SetP("伤害倍率", (float)(1 << steps));
        unit.SetP("attackrange", scale * Need<float>(tree, "爆炸半径"));
        unit.CreateOrSetP<NFCL_CustomFloat, float>("boomScaleRate", scale);
        unit.CreateOrSetP<NFCL_CustomFloat, float>("scaleRate", unit.GetStatusP<float>(NFUnit.StatusType.UNITSCALE));
    }

    IEnumerator MoveUpTask(float endTime)
    {
        unit.trans!.SetTargetSpeed(0, 0);
        yield return QelWaitTime.Wait(LeapTime);
        Rise();
        var hero = unit.team!.FirstOtherRole?.Transform.Position ?? unit.team.other!.rolePosition;
        unit.SetP(AimKey, hero - Lead * unit.team.Forward!.Value);
        unit.NoticeToTreeEvent("MoveUp", endTime);
    }

    void Rise()
    {
        unit.trans!.SetPosition(summit.X, summit.Y);
        look.LocalScale = new(FallingSize);
    }

    IEnumerator ShotTask()
    {
        var motion = unit.trans!;
        var aim = Need<Vector3>(AimKey).XY();
        var targetVec = (aim - summit).Unit();
        // A larger bun stops earlier.
        var targetPos = aim - targetVec * (3 * unit.nowScale - 1) * 2;
        var velocity = targetVec * Need<float>("坠落速度");
        Transform.Rotation = Heading.Along(targetVec);
        while (Transform.Position.Y > targetPos.Y)
        {
            motion.SetTargetSpeed(velocity.X, velocity.Y);
            yield return null;
        }
        unit.PlaceAt(targetPos.WithZ());
        motion.SetTargetSpeed(0, 0);
        motion.SetSpeed(0, 0);
        NFCamera.current?.ScreenShake(level: 5, time: .5f);
        unit.NoticeToTreeEvent("boom", Need<float>("伤害倍率"));
    }
}
