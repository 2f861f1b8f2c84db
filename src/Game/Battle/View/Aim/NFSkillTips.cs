using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows where a dragged skill will go. It owns the one live preview shape and the pools that shapes borrow from.</summary>
public sealed partial class NFSkillTips : QelSingleton<NFSkillTips>
{
    /// <summary>Default widths in world units, including the transparent margin of the line's sprite.</summary>
    public const float LineStartWidth = 1.6f, LineEndWidth = 1.6f;

    /// <summary>Seconds for which unused objects stay in their pool.</summary>
    const float PoolTime = 10;

    /// <summary>Templates with a <see cref="Line"/> and with a <see cref="Mesh"/> on their root.</summary>
    public Template skillLineTemplate = null!, skillPlanTemplate = null!;

    /// <summary>A marker of radius 1.</summary>
    public Template boomRangeTemplate = null!;

    public Color canPenetrationColor = Color.White, cantPenetrationColor = Color.White;

    [RunTime] public QelPool<Line> lineRPool { get; private set; } = null!;

    [RunTime] public QelPool<Mesh> planRPool { get; private set; } = null!;

    [RunTime] public QelPool<SceneObject> boomPSPool { get; private set; } = null!;

    [RunTime] public NFSkillTipInterface? tip { get; private set; }

    [RunTime] public NFSkillInfo? CurrentSkillInfo { get; private set; }

    public static Vector3 ScreenPointToFightPoint(Vector2 screenPoint) => (NFCamera.current?.cam ?? Camera.Main!).ScreenToWorld(screenPoint).SetZ(0);

    /// <summary>Puts a marker on each point that has a value and hides the others.</summary>
    public static void ShowBoom(IReadOnlyList<SceneObject> markers, IReadOnlyList<Vector3?> points, float range)
    {
        var depth = ViewDepth.Towards(5);
        for (var i = 0; i < points.Count; i++)
        {
            markers[i].Active = points[i] is not null;
            if (points[i] is not { } point) continue;
            markers[i].Transform.LocalScale = new(range);
            markers[i].Transform.Position = point.SetZ(depth);
        }
    }

    public void StartDrag(NFSkillInfo skill, Vector2 screenPoint)
    {
        Clear();
        CurrentSkillInfo = skill;
        if (NFController.current?.role.Live() is not { } hero) return;
        var row = GamePara.GetSkillConfig(skill.id, canNull: false)!;
        var data = new AssistData(row.GetVal("assistdata", "")!);
        try
        {
            tip = CreateShape(row, data, hero);
        }
        catch (FormatException e)
        {
            Log.Error($"错误的配置信息:{data.Text} (技能{skill.id}: {e.Message})");
            // Otherwise Drag would start again and log the error on every move of the pointer.
            CurrentSkillInfo = null;
        }
        tip?.UpdateTargetLineAction(screenPoint);
    }

    public void Drag(NFSkillInfo skill, Vector2 screenPoint)
    {
        if (skill != CurrentSkillInfo) return;
        if (tip is null) StartDrag(skill, screenPoint);
        else tip.UpdateTargetLineAction(screenPoint);
    }

    public void EndDrag(NFSkillInfo skill, Vector2 screenPoint) => Clear();

    public void CancelDrag(NFSkillInfo? skill = null) => Clear();

    public void Clear()
    {
        tip?.ClearLineAction();
        tip = null;
        CurrentSkillInfo = null;
    }

    protected override void OnWake()
    {
        base.OnWake();
        lineRPool = Pool(skillLineTemplate, static made => made.Get<Line>()!, static line => line.Object);
        planRPool = Pool(skillPlanTemplate, static made => made.Get<Mesh>()!, static mesh => mesh.Object);
        boomPSPool = Pool(boomRangeTemplate, static made => made, static marker => marker);
        StartRoutine(StartTask_GameWidght());
    }

    protected override void OnFrame()
    {
        if (NFController.current?.role.Live()?.heart is { } heart) tip?.UpdateStartLineAction(heart.Position.XY());
        AdvancePulses();
    }

    static NFSkillTipInterface? CreateShape(Hashtable row, AssistData data, NFRole hero) => (AssistType)row.GetVal("assisttype", 0) switch
    {
        AssistType.BeeLine => new NFSkillTipBeeLine(data, hero),
        _ when data.Text.Length == 0 => null,
        AssistType.Curve => new NFSkillTipCurve(data, hero),
        AssistType.Bezier => new NFSkillTipBezier(data, hero),
        AssistType.Sector => new NFSkillTipSector(data, hero),
        AssistType.LineSector => new NFSkillTipLineSector(data, hero, row.GetVal("storage", 0f)),
        AssistType.Range => new NFSkillTipRange(data, hero),
        AssistType.BezierSector => new NFSkillTipBezierSector(data, hero),
        AssistType.NewBezier => new NFSkillTipNewBezier(data, hero),
        AssistType.NewBezierSector => new NFSkillTipNewBezierSector(data, hero),
        AssistType.CastleCoreRange => new NFSkillTipCastleCoreRange(data, hero),
        _ => null,
    };

    /// <summary>Subscribes to the drags of the fight's HUD once that exists. Other screens call the drag methods themselves.</summary>
    IEnumerator StartTask_GameWidght()
    {
        while (GameWidget.instance is null) yield return null;
        var hud = GameWidget.instance;
        hud.OnNewStartDrag += StartDrag;
        hud.OnNewDrag += Drag;
        hud.OnNewEndDrag += EndDrag;
        hud.OnNewCancelDrag += CancelDrag;
    }

    QelPool<T> Pool<T>(Template template, Func<SceneObject, T> itemOf, Func<T, SceneObject> objectOf) where T : EngineObject =>
        new(_ => itemOf(template.Create(Object)),
            (_, item) => objectOf(item).Active = true,
            (_, item) => objectOf(item).Live()?.Active = false, PoolTime, this);
}
