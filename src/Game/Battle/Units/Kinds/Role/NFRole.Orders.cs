using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Turns the walk, jump and fly orders of the player or the AI into motion.</summary>
public sealed partial class NFRole
{
    const float FlySpeedRate = 1.3f;

    /// <summary>World units that a flying hero's feet stay below the picture's upper edge.</summary>
    const float SkyMargin = 4.4f;

    [RunTime] public bool canFly;

    float? _moveSpeed, _jumpSpeed;
    QelRoutine? waitSetFlyCtrl;

    /// <summary>-1 left, 0 stop, 1 right.</summary>
    public event QelEvent<int>? OnMove;

    public event QelEvent? OnJump;

    public float moveSpeed => _moveSpeed ??= GetDefP("movespeed", 2.2f) * ModeSpeedRate;

    public float jumpSpeed => _jumpSpeed ??= GetDefP("jumpspeed", 1f) * ModeSpeedRate;

    static float ModeSpeedRate => FightType == GamePara.FIGHT_TYPE_SIMPLE_PVE ? GamePara.pveSelfSpeedRate : 1;

    public bool TakesOrders => !resurrecting && !Is(STOPLOGIC) && NFFightSync.current is not { IsEnding: true };

    /// <inheritdoc cref="OnMove"/>
    public void Move(int moveType)
    {
        if (!TakesOrders) return;
        OnMove?.Invoke(moveType);
        trans?.SetTargetSpeed(moveSpeed * moveType * (trans.IsGround() ? 1 : GamePara.jumpSpeedX), 0);
    }

    public void Jump()
    {
        if (!TakesOrders) return;
        OnJump?.Invoke();
        trans?.Jump(0, jumpSpeed * trans.mass);
    }

    public void Drop()
    {
        if (TakesOrders) trans?.DropThrough();
    }

    public void Fly(Vector2 vec)
    {
        var speed = vec * moveSpeed * FlySpeedRate;
        if (TakesOrders) trans?.SetTargetSpeed(speed.X, speed.Y);
    }

    public override void PConverChanged(string key)
    {
        base.PConverChanged(key);
        if (key != StatusKind.Of(CANFLY).Key || !IsMyClient()) return;
        canFly = Is(CANFLY);
        SetControlForce();
        LimitFlight();
        trans?.SetUseGravity(!canFly);
        // The main client also decides for computer heroes, whose flight must not change the player's pad.
        if (IsControlled) this.RestartQelTask(ref waitSetFlyCtrl, WaitSetFlyCtrl(canFly));
    }

    void InitMotion()
    {
        canFly = false;
        trans?.standMy = true;
        trans?.standOther = false;
        SetControlForce();
    }

    void StartMotion()
    {
        if (trans is null) return;
        LimitToOwnSide();
        trans.SetType(IsMyClient() ? NFTransformType.Sender : NFTransformType.Reciver);
    }

    void SetControlForce()
    {
        var force = GamePara.gameConfig.GetVal(canFly ? "roleflycontrolforce" : "rolecontrolforce", 0f);
        trans?.SetControlForceX(force);
        trans?.SetControlForceY(canFly ? force : 0);
    }

    /// <summary>Nothing pulls him down, so he could leave the picture for good.</summary>
    void LimitFlight()
    {
        if (trans?.limitBound is not { } range) return;
        var top = canFly ? NFCamera.SHOW_H / 2f / NFCamera.BG_PRE_UNIT - SkyMargin : team!.moveRange.Max.Y;
        trans.limitBound = Area.FromCorners(range.Min, range.Max.SetY(top));
    }

    static IEnumerator WaitSetFlyCtrl(bool canFly)
    {
        while (GameWidget.instance is null) yield return null;
        GameWidget.instance.ShowFlyCtrl(canFly);
    }
}
