using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The marks of aiming, and the preview of a pressed skill at its automatic target.</summary>
public sealed partial class GameWidget
{
    /// <summary>World units of the interface within which the ring counts as arrived.</summary>
    const float LockDistance = 2;

    /// <summary>Without a target, skills aim this many fight units ahead of the hero.</summary>
    const float BlindAim = 12;

    Vector3 _targetPos;
    bool _haveTargetShow;
    bool _setLockTipStatusBool = true;
    Tween initZxsdeTween;
    Routine? _autoAimTask;

    /// <summary>The crosshair under the pointer while it drags.</summary>
    public UiRect tuozhuaiZhunxin = null!;

    /// <summary>Marks where a skill was fired at.</summary>
    public Image zhunXin = null!;

    /// <summary>Follows the target of the automatic attack. It carries a trail while it travels and a lock when it has arrived.</summary>
    public UiRect zhunXinLoop = null!;
    public Particles zhunXinEff = null!;
    public UiRect zhunxinSuoDingEff = null!;

    [RunTime] public bool showZhunXinLoop = true;

    /// <summary>The screen point of a target.</summary>
    public static Vector2 GetWorldPosByAim(Transform? target) =>
        NFController.FightPointToScreenPoint(target.Live()?.Position ?? Hero!.heart!.Position + BlindAim * (Hero.team?.Forward ?? Vector3.UnitX));

    /// <summary>Sends the ring to a fight point.</summary>
    public void SetSignByPos(Vector3 pos)
    {
        zhunXinLoop.Object.SetActiveWithCheck(showZhunXinLoop);
        _targetPos = OnCanvas(pos);
        _haveTargetShow = true;
    }

    public void SetLockTipStatus(bool on) => _setLockTipStatusBool = on;

    /// <summary>Moves the lock mark back to the ring.</summary>
    public void InitZhunxinSuoDingEff()
    {
        initZxsdeTween.Stop();
        initZxsdeTween = zhunxinSuoDingEff.Tween(Prop.LocalPosition, Vector3.Zero, .3f);
    }

    /// <summary>Reports the screen point of the skill's automatic target: once to <paramref name="start"/>, then every frame until a real drag.</summary>
    public void StartAutoAimAnim(int skillId, Action<Vector2> start, Action<Vector2> dragging, Func<bool> dragFunc)
    {
        StopRoutine(_autoAimTask);
        _autoAimTask = StartRoutine(_AutoAim(skillId, start, dragging, dragFunc));
    }

    /// <summary>Returns the screen point of the skill's automatic target.</summary>
    public Vector2 StopAutoAimAnim(int skillId)
    {
        StopRoutine(_autoAimTask);
        return GetWorldPosByAim(_GetAimTargetBySkillId(skillId));
    }

    static Transform? _GetAimTargetBySkillId(int skillId) =>
        SkillItem.specialSkillIds.Contains(skillId)
            ? Hero!.heart
            : Control.autoLockUnit.Live()?.heart ?? Hero!.team?.GetNearTargetPosBySkillID(Hero.heart!.Position, skillId);

    static Vector3 OnCanvas(Vector3 fightPoint) => TrasformTool.WorldPostionToCanvas(fightPoint, ZUITool.instance!.ACanvas);

    IEnumerator _AutoAim(int skillId, Action<Vector2> start, Action<Vector2> dragging, Func<bool> dragFunc)
    {
        var target = _GetAimTargetBySkillId(skillId);
        initZxsdeTween.Stop();
        zhunXinLoop.Object.Active = zhunxinSuoDingEff.Object.Active = true;
        start(GetWorldPosByAim(target));
        yield return null;
        while (!dragFunc() && Hero.IsLive())
        {
            if (target.Live() is not { Object.ActiveInScene: true }) target = _GetAimTargetBySkillId(skillId);
            var point = GetWorldPosByAim(target);
            dragging(point);
            zhunxinSuoDingEff.LocalPosition = zhunxinSuoDingEff.Screen2UILocalPosition(point).WithZ();
            yield return null;
        }
    }

    void MoveAimRing()
    {
        var follows = _setLockTipStatusBool && _haveTargetShow;
        var hasArrived = Vector3.Distance(zhunXinLoop.Position, _targetPos) <= LockDistance;
        // A tenth of the way in every sixtieth of a second, at any frame rate.
        if (follows) zhunXinLoop.Position = Vector3.Lerp(_targetPos, zhunXinLoop.Position, MathF.Pow(.9f, Time.Delta * 60));
        zhunxinSuoDingEff.Object.SetActiveWithCheck(follows && hasArrived || _autoAimTask is { Running: true });
        zhunXinEff.Object.SetActiveWithCheck(follows && !hasArrived);
    }

    void ShowShotMarker(Vector2 point)
    {
        var mark = zhunXin.Rect;
        mark.LocalPosition = mark.Screen2UILocalPosition(point).WithZ();
        zhunXin.Appear();
        mark.ScaleFrom(1.5f, .2f);
        zhunXin.Tween(Prop.Alpha, 0, .3f).After(.4f);
    }
}
