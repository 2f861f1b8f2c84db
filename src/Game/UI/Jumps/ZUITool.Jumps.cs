using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// Jumps between the systems of the game, with a back stack. In tables and server answers a jump is the system's number, then optional parameters: 28,3.
/// </summary>
public sealed partial class ZUITool
{
    readonly Stack<WayBack> _skipWidgets = [];

    /// <summary>The screen to which the last jump led, and the dialog over it.</summary>
    SystemType screenSystem, dialogSystem;

    /// <summary>The target of the last jump.</summary>
    public SystemType currentOpenWidgetType { get; private set; }

    /// <summary>What the player has before him: the dialog to which a jump led until it closes, then the screen again.</summary>
    public SystemType SystemInFront =>
        SystemJump.To(dialogSystem) is { Target: var dialog } && FindOpenDialog(dialog) is not null ? dialogSystem : screenSystem;

    /// <summary>Opens a system if it is unlocked and open now. A tutorial guide that leads the player may go anywhere.</summary>
    /// <param name="callback">Runs after a successful jump.</param>
    public void SkipWidget(SystemType system, Action? callback, params string[] parameters)
    {
        if (TrySkip(system, parameters)) callback?.Invoke();
    }

    public void SkipWidget(SystemType system, params string[] parameters) => SkipWidget(system, null, parameters);

    public void SkipWidget(string jump)
    {
        var (system, parameters) = ToSkipInfo(jump);
        SkipWidget(system, null, parameters);
    }

    public static string ToSkipStr(SystemType system, string parameters) => $"{(int)system},{parameters}";

    public static SkipInfo ToSkipInfo(string jump)
    {
        if (jump.Length == 0)
        {
            Log.Error("不存在跳转系统");
            return new() { systemType = SystemType.主界面 };
        }
        var parts = jump.Split(',');
        var known = int.TryParse(parts[0], CultureInfo.InvariantCulture, out var number);
        return new() { systemType = known ? (SystemType)number : SystemType.空, parameters = parts[1..] };
    }

    /// <summary>Jumps and pushes the current system on the back stack, for <see cref="BackOldSkipWidget"/>.</summary>
    public void PushOldAndSkipNewWidget(SystemType old, SystemType target, params string[] parameters) =>
        PushOldAndSkipNewWidget(Number(old), target, parameters);

    public void PushOldAndSkipNewWidget(string oldJump, SystemType target, params string[] parameters)
    {
        var back = From(oldJump);
        SkipWidget(target, () =>
        {
            if (SystemJump.To(target) is not { LeadsHome: true }) _skipWidgets.Push(back);
        }, parameters);
    }

    public void PushOldAndSkipNewWidget(SystemType old, string targetJump)
    {
        var (system, parameters) = ToSkipInfo(targetJump);
        PushOldAndSkipNewWidget(old, system, parameters);
    }

    public void _PushOldWidget(string jump) => _skipWidgets.Push(From(jump));

    public void _PushOldWidget(SystemType system) => _PushOldWidget(Number(system));

    /// <summary>Takes a system off the top of the back stack: the player has come back to it another way.</summary>
    public void ForgetOldWidget(SystemType system)
    {
        if (_skipWidgets.TryPeek(out var back) && back.Jump == Number(system)) _skipWidgets.Pop();
    }

    public bool HasOldSkipWidget() => _skipWidgets.Count > 0;

    public void BackOldSkipWidget()
    {
        if (!_skipWidgets.TryPop(out var back)) return;
        var (system, parameters) = ToSkipInfo(back.Jump);
        if (back.Screen is { } screen && SystemJump.To(system) is { IsDialog: true }) ShowUnlessOpen(screen, back.For);
        TrySkip(system, parameters, back.For);
    }

    /// <summary>What a screen's back button does: returns to the screen that the player came from, or home.</summary>
    public void BackOrHome()
    {
        if (HasOldSkipWidget()) BackOldSkipWidget();
        else SkipWidget(SystemType.主界面);
    }

    /// <summary>Empties the back stack, as when a fight starts.</summary>
    public void ClearOldSkipWidget() => _skipWidgets.Clear();

    /// <summary>Returns true during matchmaking, and tells the player so.</summary>
    public bool CheckMatchStateTips() => Busy(MatchSuperDialog.current is not null, 605);

    /// <summary>Like <see cref="CheckMatchStateTips"/>, for the arena's matchmaking.</summary>
    public bool CheckArenaMatchStateTips() => Busy(ArenaMatchWidget.inArenaMatch, 812);

    /// <summary>Whether a system is closed at this hour. The player is told why.</summary>
    public bool IsClosed(SystemType system)
    {
        if (SystemJump.To(system)?.Closed?.Invoke() is not { } reason) return false;
        ShowMessage(reason);
        return true;
    }

    static WayBack From(string jump) => new(jump, ZWidgetBase.current?.Name, ZWidgetBase.openedFor);

    static string Number(SystemType system) => ((int)system).ToString(CultureInfo.InvariantCulture);

    bool Busy(bool busy, int text)
    {
        if (busy) ShowMessage(text);
        return busy;
    }

    bool MayEnter(SystemType system)
    {
        if (ZUserData.instance?.FindSystemUnlockInfo(system) is not { } record)
        {
            Log.Error($"nothing is known of unlocking {system}");
            return false;
        }
        if (record.GetVal("pipeilanjie", false) && CheckMatchStateTips()) return false;
        if (record.GetVal("isUnlock", false)) return true;
        ShowMessage(record.GetVal("tipsStr", ""));
        return false;
    }

    /// <param name="workFor">See <see cref="ZWidgetBase.opensFor"/>.</param>
    bool TrySkip(SystemType system, string[] parameters, string? workFor = null)
    {
        if (Novice.instance is { Running: true, BlocksScreen: false } && !MayEnter(system)) return false;
        currentOpenWidgetType = system;
        return SystemJump.To(system) is not { } jump || Go(jump, system, parameters, workFor);
    }

    /// <summary>False if the system is closed or its template is missing.</summary>
    bool Go(SystemJump jump, SystemType system, string[] parameters, string? workFor)
    {
        if (IsClosed(system)) return false;
        var target = jump.Instead?.Invoke() ?? jump.Target;
        // Without the template, don't wait for data that nothing will request.
        if ((jump.IsDialog ? FindDialog(target) : ZResTool.FindWidget(target)) is null) return false;
        if (!jump.IsDialog) screenSystem = system;
        else if (jump.OverHome) screenSystem = SystemType.主界面;
        dialogSystem = jump.IsDialog ? system : SystemType.空;
        if (jump.Needs is { } needs && ZUserData.instance is { } player) WaitRequestMask(system.ToString(), Arrive, null, needs(player));
        else Arrive();
        return true;

        void Arrive()
        {
            if (jump.OverHome) ShowUnlessOpen(nameof(MainWidget));
            jump.Before?.Invoke();
            var opened = jump.IsDialog ? ShowDialog(target) : ShowUnlessOpen(target, workFor);
            if (jump.Seen is { } dot)
            {
                JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(dot, false);
                JRedPointTools.CheckModuleRedPoint(dot);
            }
            opened?.Get<IJumpTarget>()?.Arrive(system, parameters);
        }
    }

    SceneObject? ShowUnlessOpen(string screen, string? workFor = null)
    {
        LeaveDialogs();
        if (Open() is null)
        {
            ZWidgetBase.opensFor = workFor ?? ZWidgetBase.opensFor;
            ShowWidget(screen);
        }
        return Open();

        SceneObject? Open() => LoadedUi.Find(open => open.IsLive() && open.Object.Active && open.Name == screen)?.Object;
    }

    /// <param name="Jump">Leads back, with its parameters.</param>
    /// <param name="Screen">The screen that was open; a dialog opens over it again.</param>
    /// <param name="For">See <see cref="ZWidgetBase.openedFor"/>.</param>
    readonly record struct WayBack(string Jump, string? Screen, string For);
}
