namespace Keepfall.Game;

/// <summary>Saving. What isn't saved stays a <see cref="CastleDraft"/>.</summary>
public sealed partial class PartWidget
{
    const int SaveFirst = 284, SaveBeforeLeaving = 285, NothingChanged = 413;

    /// <summary>The layout text at the last load or successful save.</summary>
    string savedText = "";

    public bool needSave => Grid is not null && Grid.Text != savedText;

    /// <summary>Runs an action that leaves the layout behind: at once, or after the player has saved the open editor's changes.</summary>
    public static void SkipCheckSave(Action action)
    {
        if (instance is { needSave: true } editor) editor.OpenSaveDialog(true, action);
        else action();
    }

    /// <summary>Goes to where a skin can be got; the way back leads to the editor.</summary>
    /// <param name="close">Closes the dialog that offers the skin.</param>
    public static void SkipToSkin(string jump, Action close)
    {
        if (ZUITool.instance is not { } ui || ui.CheckArenaMatchStateTips() || jump.Length == 0) return;
        close();
        ui.PushOldAndSkipNewWidget(SystemType.组件, jump);
    }

    /// <param name="isSaveExecute">The action needs the save. Otherwise it also runs when the player declines.</param>
    public void OpenSaveDialog(bool isSaveExecute, Action saveOverAction)
    {
        var question = ZUITool.instance?.DialogOpen(Language.Get(isSaveExecute ? SaveFirst : SaveBeforeLeaving), () => SaveBtnClick(saveOverAction),
            canCancel: !isSaveExecute, cancelBtn: true, affirmText: "保存", cancelText: "不保存");
        if (question is null || isSaveExecute) return;
        // Esc and a click beside the question leave as well, but only an answer gives the draft up.
        question.maskBtn.Clicked += saveOverAction;
        question.cancelBut.Clicked += () =>
        {
            CastleDraft.Keep(index, "");
            saveOverAction();
        };
    }

    /// <summary>A refused save leaves the layout in the editor, still unsaved.</summary>
    public void SaveBtnClick(Action? saveOverAction)
    {
        if (!needSave)
        {
            ZUITool.instance?.ShowMessage(Language.Get(NothingChanged));
            return;
        }
        var text = Grid!.Text;
        ZServer.instance?.CallWithoutDialog("InsertCastleComs", Answer, text, index, currentCastleData.GetVal("castle_type", 1));

        void Answer(int code, object? reply)
        {
            if (code != 0)
            {
                ZUITool.instance?.DialogOpen(reply as string ?? "保存失败");
                return;
            }
            savedText = text;
            ZUserData.instance?.FlushCastleDatas(Reloaded, showMessage: true);
        }

        void Reloaded()
        {
            if (!Destroyed) SetIndex(saveOverAction);
        }
    }

    /// <summary>Makes the edited layout the one in use.</summary>
    /// <param name="then">Runs once it is, so that a fight or a screen that follows finds it.</param>
    public void SetIndex(Action? then = null)
    {
        undo.Clear();
        _UpdateCost();
        var number = index;
        if (currentCastleData.GetVal("is_castle", 0) == number) then?.Invoke();
        else ZUserData.instance?.UpdateCastleFormation(number, () =>
        {
            currentCastleData?["is_castle"] = number;
            then?.Invoke();
        });
    }

    void _CloseClick()
    {
        if (needSave) OpenSaveDialog(false, Leave);
        else SetIndex(Leave);
    }
}
