namespace Keepfall.Game;

public sealed partial class ZUITool
{
    /// <summary>Opens the rename dialog; shows a toast and returns null if renaming is off or on cooldown.</summary>
    /// <param name="callback">Runs after a successful rename.</param>
    public EditName? EditName(Action? callback = null)
    {
        const int Never = 122, Later = 123;
        ZSoundTool.PlaySound("Panel_Open");
        if (!GamePara.RENAME_IS_ENABLE)
        {
            ShowMessage(Language.Get(Never));
            return null;
        }
        var left = TimeSpan.FromSeconds(GamePara.RENAME_INTERVAL * 3600L - (GamePara.GetServerTimeTick() - Game.EditName.Renames.Last));
        if (GamePara.RENAME_INTERVAL > 0 && left > TimeSpan.Zero)
        {
            var time = left.TotalHours >= 1 ? $"{left.Days}天{left.Hours}小时" : $"{left.Minutes}分钟{left.Seconds}秒";
            ShowMessage(Language.Get(Later).QelFormat(time));
            return null;
        }
        var dialog = Open<EditName>();
        dialog?.Load(callback);
        return dialog;
    }

    /// <summary>The head frames and titles to choose from, unless a search for an opponent is running.</summary>
    public HeadFrameTitelDialog? OpenHead_Frame_TitleDialog() => CheckMatchStateTips() ? null : Open<HeadFrameTitelDialog>();
}
