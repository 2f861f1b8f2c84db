using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays an animation on a unit, or ends a stay animation that an earlier node began.</summary>
public sealed class NFA_PlayAnim : NFInstantAction
{
    public enum AnimType { 攻击动画, 损毁动画, 启动等待动画, 关闭等待动画, 爆气动画, None = 100 }

    /// <summary>Ends one stay animation, once.</summary>
    public sealed class StayAnimCloseHandle
    {
        public QelEvent? closeEvent;
    }

    [NFParam] public AnimType animType;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? roleName;

    /// <summary>The animation, or a collecter with its name.</summary>
    [NFParam] public string animAction = "";

    /// <summary>The direction of an attack.</summary>
    [NFReads<Vector3>] public string? angle;

    [NFParam] public bool isLoop, isStop;
    [NFFormula] public string? playSpeed;

    /// <summary>Tree values that store and supply the handle of a stay animation.</summary>
    [NFParam] public string? outCloseHandle, inCloseHandle;

    string AnimName => tree.collecters.GetValueOrDefault(animAction)?.GetObjVal(noSec: false) as string
        ?? unit.GetCollecter(animAction)?.GetObjVal(noSec: false) as string ?? animAction;

    protected override void Run(object? arg)
    {
        switch (animType)
        {
            case AnimType.攻击动画: UnitAtOrOwn(roleName)?.PlayAnim(AnimName, Read<Vector3>(angle), isLoop, isStop, Evaluate(playSpeed, 1)); break;
            case AnimType.损毁动画: PlayOnView(static view => view.PlayInjured()); break;
            case AnimType.爆气动画: PlayOnView(static view => view.PlayBurst()); break;
            case AnimType.启动等待动画:
                if (UnitAtOrOwn(roleName)?.PlayStayAnim(AnimName, isLoop, isStop) is { } close && !outCloseHandle.IsNullOrEmpty())
                    tree.SetObjP(outCloseHandle, new StayAnimCloseHandle { closeEvent = close });
                break;
            case AnimType.关闭等待动画 when !inCloseHandle.IsNullOrEmpty() && tree.GetObjP(inCloseHandle, noSec: true) is StayAnimCloseHandle handle:
                handle.closeEvent?.Invoke();
                handle.closeEvent = null;
                break;
        }
    }

    void PlayOnView(Action<RoleBase> play)
    {
        var target = UnitAtOrOwn(roleName);
        if (((target as NFRole)?.roleBase ?? target?.Get<RoleBase>()) is not { } view) return;
        try
        {
            play(view);
        }
        catch (Exception e)
        {
            Log.Error($"(NFA_PlayAnim)播放{animType}失败:\r\n{unit.templateId}--{tree.name}--{id}\r\n{e}");
        }
    }
}
