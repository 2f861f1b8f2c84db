using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The wishing cube: hits spin it and tip its balance, and the side that keeps the lead becomes its "优势阵营".</summary>
[Needs("最大偏差值", "等待改变时间", "旋转衰减值", "旋转上限", "最低旋转值", "效果与面关联字典", "选取类型集合", "优势阵营")]
[Needs("通知事件向量集合", "通知事件左侧伤害集合", "通知事件右侧伤害集合")]
public sealed class NFActionMount_00150Control : UnitScript<NFServant>
{
    const float LastTurnSeconds = 5;

    /// <summary>A canvas element with a slider.</summary>
    public Template? articleSliderTemplate;

    /// <summary>World units from the cube to its bar.</summary>
    public Vector2 articleOffset;

    /// <summary>Indexed by the numbers in "效果与面关联字典".</summary>
    public Sprite[] textures = [];

    /// <summary>The six faces, children of <see cref="localTrans"/>.</summary>
    public SpriteVisual[] modelRenderers = [];

    /// <summary>
    /// The part that spins, and the model in it, which is mirrored for the right player. They default to the unit's child "rotate" and to the child
    /// "local" of that one.
    /// </summary>
    [AllowNull] public Transform rotateTrans, localTrans;

    StateAnimator anim = null!;
    Slider? articleSlider;
    bool isMirror;

    /// <summary>The right side's damage minus the left side's, and its limit.</summary>
    float harmOffset, maxHarmOffset;

    /// <summary>Degrees a second about the vertical and the horizontal axis.</summary>
    Vector2 currentVec;

    public TeamType GetNowTeamType() => harmOffset switch { > 0 => TeamType.Right, < 0 => TeamType.Left, _ => TeamType.Middle };

    protected override void Wake()
    {
        anim = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        rotateTrans ??= unit.Object.Child("rotate")!.Transform;
        localTrans ??= rotateTrans.Object.Child("local")!.Transform;
    }

    protected override void Begin()
    {
        isMirror = ViewDepth.Mirrored;
        rotateTrans.LocalRotation = Quaternion.Identity;
        localTrans.LocalScale = new(1, 1, isMirror ? -1 : 1);
        maxHarmOffset = Need<float>("最大偏差值");
        harmOffset = 0;
        if (NFCamera.current?.canvas is { } canvas) articleSlider = articleSliderTemplate?.Create(canvas.Object).Get<Slider>();
        articleSlider?.Max = 2 * maxHarmOffset;
        UpdateSlider();
        Run(MyTask());
        if (anim.StateOf() == "mofang") anim.Fire("reset");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "受攻击数据同步" || !Life.Alive) return;
        foreach (var push in Need<List<Vector3>>("通知事件向量集合") ?? []) currentVec += push.XY();
        harmOffset += (Need<List<float>>("通知事件右侧伤害集合")?.Sum() ?? 0) - (Need<List<float>>("通知事件左侧伤害集合")?.Sum() ?? 0);
        harmOffset = Math.Clamp(harmOffset, -maxHarmOffset, maxHarmOffset);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        anim.Fire("die");
        if (unit.actionTrees.FirstOrDefault(static tree => tree.name == "销毁时创建") is { } death) unit.Life.Run(unit, DieRotateTask(death));
    }

    protected override void End()
    {
        articleSlider.Live()?.Object.Destroy();
        articleSlider = null;
    }

    /// <summary>Sprites have no back, so the faces that look away are switched off.</summary>
    protected override void OnLateFrame()
    {
        foreach (var face in modelRenderers) face.Enabled = (face.Transform.Position - rotateTrans.Position).Z * (isMirror ? 1 : -1) > .01f;
    }

    IEnumerator MyTask()
    {
        var (decay, slowest, fastest) = (Need<float>("旋转衰减值"), Need<float>("最低旋转值"), Need<float>("旋转上限"));
        var (currentTeamType, lastTeamType) = (TeamType.Middle, TeamType.Middle);
        var leadTime = 0f;
        currentVec = new(slowest, 0);
        // The cube's tree fills the table on its first run.
        do yield return null;
        while (Need<IDictionary>("效果与面关联字典") is { Count: 0 });
        PaintFaces();
        while (true)
        {
            yield return null;
            var leader = GetNowTeamType();
            leadTime = leader != currentTeamType && leader == lastTeamType ? leadTime + QelFixedUpdateManager.deltaTime : 0;
            lastTeamType = leader;
            if (leadTime > Need<float>("等待改变时间")) unit.SetP("优势阵营", currentTeamType = leader);
            UpdateSlider();

            currentVec = currentVec.Unit() * Math.Clamp(currentVec.Length() * decay, slowest, fastest);
            var turn = currentVec * QelFixedUpdateManager.deltaTime * (isMirror ? -1 : 1);
            rotateTrans.Rotation = Quaternion.Normalize(Angles.About(Vector3.UnitX, turn.Y) * Angles.About(-Vector3.UnitY, turn.X) * rotateTrans.Rotation);
        }
    }

    void PaintFaces()
    {
        var pictures = Need<IDictionary>("效果与面关联字典");
        foreach (var (face, kind) in modelRenderers.Zip(Need<List<string>>("选取类型集合") ?? []))
            if (textures.ElementAtOrDefault(pictures?[kind] as int? ?? 0) is { } picture) face.Sprite = picture;
    }

    void UpdateSlider()
    {
        if (articleSlider is null) return;
        articleSlider.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position + articleOffset.WithZ(), NFCamera.current?.canvas);
        articleSlider.Value = maxHarmOffset - (isMirror ? -harmOffset : harmOffset);
    }

    /// <summary>Turns the face that the death tree draws to the camera, upright.</summary>
    IEnumerator DieRotateTask(NFActionTree death)
    {
        while (death.Active)
        {
            if (modelRenderers.ElementAtOrDefault(Need<int>(death, "选择下标") - 1) is { } face)
            {
                var front = Quaternion.Inverse(face.Transform.LocalRotation);
                var turn = rotateTrans.Tween(Prop.Rotation, isMirror ? front with { X = -front.X, Y = -front.Y } : front, LastTurnSeconds);
                unit.Life.OnEnd(() => turn.Stop());
                yield break;
            }
            yield return null;
        }
    }
}
