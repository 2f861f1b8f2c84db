using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Announces a newly unlocked feature. On closing, its icon flies to the feature's entry button.</summary>
public sealed class FunctionToUnlock : DialogBase<FunctionToUnlock>
{
    const float playAnimTime = .3f, FlyTime = .3f;

    public Button closeBT = null!;
    public Image bg = null!, systemIcon = null!;
    public Label systemNameText = null!;

    /// <summary>The part that flies to the entry button.</summary>
    public UiRect skeletonParent = null!;
    public Skeleton unlockSkeleton = null!;
    public VEffectController effectController = null!;

    SystemType _unlockType;
    bool _isMainWidget;
    QelRequest? closeRequest;

    /// <summary>Shows all pending unlocks in turn. The routine runs on the UI manager, so it outlives the caller.</summary>
    public static void OpenUnlockAnim(bool isMainWidget) => ZUITool.instance?.StartRoutine(CheckPlayUnlockAnima(isMainWidget));

    /// <param name="isMainWidget">True on the home screen, false on the exploration map.</param>
    public static IEnumerator CheckPlayUnlockAnima(bool isMainWidget)
    {
        if (ZUserData.instance?.GetUnlock() is not { Count: > 0 } systems) yield break;
        // They may bring tasks for today.
        ZUserData.instance.FlushTasksOfSystems();
        foreach (var system in systems)
        {
            yield return new FreeMoment(ByItself.Unlock);
            // Another screen may have announced it meanwhile.
            if (ZUserData.instance?.GetUnlock().Contains(system) == true && ZUITool.OpenDialog<FunctionToUnlock>() is { } dialog)
                yield return dialog.Load(system, isMainWidget);
        }
    }

    /// <summary>The request completes when the dialog has closed.</summary>
    public QelRequest Load(SystemType unlockType, bool isMainWidget)
    {
        _unlockType = unlockType;
        _isMainWidget = isMainWidget;
        skeletonParent.AnchoredPosition = Vector2.Zero;
        skeletonParent.LocalScale = Vector3.One;
        base.Load();
        var info = ZUserData.instance?.FindSystemUnlockInfo(unlockType);
        systemNameText.Text = info.GetVal("name", "");
        systemIcon.Sprite = ZResTool.GetSystemIcon(info.GetVal("icon", ""));
        ZSoundTool.PlaySound("Effect_Castle_unlock");

        closeBT.Interactable = false;
        bg.StopTweens();
        bg.Color = Color.Clear;
        // Darken quickly, then a little more slowly.
        Tween.InOrder(bg.Tween(Prop.Alpha, .7f, .33f).With(Ease.Linear), bg.Tween(Prop.Alpha, .86f, 1.5f).With(Ease.Linear));
        effectController.PlayNoTask("动效初始化");
        unlockSkeleton.Object.Active = false;
        StartRoutine(WaitPlaySkeleton());
        return closeRequest = new("FunctionToUnlock.Close");
    }

    /// <summary>Called by the template's effect when it ends.</summary>
    public void AniamOver() => closeBT.Interactable = true;

    protected override void OnWake() => closeBT.Clicked += () => StartRoutine(FlyAway());

    /// <summary>Completes the request even if a scene change destroys the dialog.</summary>
    protected override void OnDestroy() => Complete();

    void Complete()
    {
        if (closeRequest is { complate: false } open) open.Complate(0, null);
    }

    /// <summary>The home-screen entry for a system that has no button of its own.</summary>
    static SystemType EntryOf(SystemType system) => system switch
    {
        SystemType.七日签到活动 or SystemType.七日任务 => SystemType.活动,
        SystemType.锦标赛 or SystemType.巅峰对决 or SystemType.世界Boss or SystemType.战塔大作战 or SystemType.英雄挑战 or SystemType.金币挑战 => SystemType.玩法,
        SystemType.技能升级 or SystemType.专属技能 or SystemType.新技能栏 => SystemType.技能,
        SystemType.英雄升级 => SystemType.英雄,
        _ => system,
    };

    UiRect? Target() =>
        _isMainWidget ? MainWidget.instance?.EntryOf(EntryOf(_unlockType))
        : _unlockType == SystemType.七日任务 && NewPveWidget.instance?.sevenTaskBut is { ActiveInScene: true } days ? days.Rect
        : NewPveWidget.instance?.task.Live()?.Object.Rect;

    IEnumerator WaitPlaySkeleton()
    {
        yield return new WaitSeconds(playAnimTime);
        unlockSkeleton.Object.Active = true;
        unlockSkeleton.Play(0, "01_idle", loop: true);
        effectController.PlayNoTask("解锁动效");
    }

    IEnumerator FlyAway()
    {
        closeBT.Interactable = false;
        ZSoundTool.PlaySound("Effect_lvunlock");
        bg.StopTweens();
        bg.Tween(Prop.Alpha, 0, .1f);
        if (Target() is { } target) skeletonParent.Tween(Prop.Position, target.GetCenterPos(), FlyTime);
        yield return skeletonParent.Tween(Prop.Scale, Vector3.Zero, FlyTime);
        ZUserData.instance?.SetSystemUnlockAnimaPlayStatus(_unlockType, false);
        MainWidget.instance?.unlockController?.Init();
        JRedPointTools.FlushRedPoint();
        Close();
        Complete();
    }
}
