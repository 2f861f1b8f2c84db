using System.Numerics;

namespace Keepfall.Game;

/// <summary>Toasts, confirmation dialogs and help windows.</summary>
public sealed partial class ZUITool
{
    /// <summary>The prototype of a toast.</summary>
    public BubbleTip message = null!;

    /// <summary>Shows a text for a moment.</summary>
    /// <param name="isChangeLayout">Draws it above the fight's effects.</param>
    public void ShowMessage(string msg, bool canPlaySound = false, float duration = 1.5f, bool isChangeLayout = false)
    {
        if (canPlaySound) ZSoundTool.PlaySound("Btn_Error");
        BubbleManager.Instance.ShowMessage(msg, default, duration, isChangeLayout);
    }

    /// <summary>Shows a toast for a second, offset sideways by <c>pos.X</c>.</summary>
    public void ShowMessage(string msg, Vector3 pos) => BubbleManager.Instance.ShowMessage(msg, pos, 1, false);

    /// <summary>Shows a language text as a toast, with any placeholders filled.</summary>
    public void ShowMessage(int luangeid, params object[] ps) => ShowMessage(luangeid, default(Vector3), ps);

    public void ShowMessage(int luangeid, Vector3 pos, params object[] ps) => ShowMessage(Fill(Language.Get(luangeid), ps), pos);

    public void ShowMessage(LanguageValueType luangeid, params object[] ps) => ShowMessage(Fill(Language.Get(luangeid), ps), default(Vector3));

    /// <summary>Shows a single toast outside the queue. It grows out of a world position.</summary>
    public void ShowMessageTask(string msg, Vector3 pos, float duration = .5f, bool isChangeLayout = false)
    {
        const float Move = .3f;
        var toast = message.Object.Copy(SCanvas.Object).Get<BubbleTip>()!;
        var rect = toast.rectTransform;
        toast.Object.Name = "Message";
        toast.Object.Active = true;
        toast.SetTipText(msg);
        if (isChangeLayout) toast.Object.SetLayer(Layers.UI2);
        rect.Position = pos;
        rect.LocalScale = Vector3.Zero;
        rect.Tween(Prop.Anchored, new Vector2(0, 150), Move);
        rect.Tween(Prop.Scale, Vector3.One, Move);
        rect.Tween(Prop.Anchored, new Vector2(0, 250), Move).After(duration + Move);
        toast.canvasGroup?.Tween(Prop.GroupAlpha, 0, Move).After(duration + Move);
        toast.Object.Destroy(duration + 2 * Move);
    }

    /// <summary>Tells the player something, or asks him to confirm it.</summary>
    /// <param name="cancelBtn">By default there is one where it makes a difference.</param>
    public ZGameDialog? DialogOpen(
        string message, Action? callBack = null, Action? cancelCallBack = null, bool canCancel = true, bool? cancelBtn = null,
        string affirmText = "确认", string cancelText = "取消")
    {
        var dialog = Open<ZGameDialog>();
        dialog?.Open(message, callBack, cancelCallBack, canCancel, cancelBtn ?? (canCancel && callBack != cancelCallBack), affirmText, cancelText);
        return dialog;
    }

    public ZGameDialog? OpenZGameDialog(Action? confirmAction, int languageId) => OpenZGameDialog(confirmAction, Language.Get(languageId));

    /// <param name="languageStr">"title|message|confirm|cancel"; the two button labels are optional.</param>
    public ZGameDialog? OpenZGameDialog(Action? confirmAction, string languageStr)
    {
        var dialog = Open<ZGameDialog>();
        var parts = languageStr.Split('|');
        dialog?.Open(Part(1, ""), confirmAction, null, true, true, Part(2, "确认"), Part(3, "取消"), parts[0]);
        return dialog;

        string Part(int index, string missing) => index < parts.Length ? parts[index] : missing;
    }

    /// <summary>Opens a confirmation or message with a custom title; see <see cref="SecondRightDialog.OpenDialog"/>.</summary>
    public SecondRightDialog? OpenSecondRightDialog(
        string topText, string mainText, Action? callBack = null, bool showBtn = true, bool richText = true, Action? cancle = null,
        bool hiddenCancalBtn = false, bool canOnclickMask = true, string rightText = "确认", string cancleText = "取消")
    {
        var dialog = Open<SecondRightDialog>();
        dialog?.OpenDialog(topText, mainText, callBack, showBtn, richText, cancle, noDestroy: false, hiddenCancalBtn, canOnclickMask, rightText, cancleText);
        return dialog;
    }

    /// <summary>Opens a help window; each paragraph is "heading$text".</summary>
    public void OpenTextPopWindow(string title, string[] context, Action? closeAction = null) =>
        Open<TextPopWindow>()?.Load(title, context, closeAction);

    /// <summary>Takes the paragraphs as one text, separated by "|".</summary>
    public void OpenTextPopWindow(string title, string context, Action? closeAction = null) => OpenTextPopWindow(title, context.Split('|'), closeAction);

    /// <summary>Takes "title|paragraph|paragraph".</summary>
    public void OpenTextPopWindow(string strs, Action? closeAction = null)
    {
        var parts = strs.Split('|');
        OpenTextPopWindow(parts[0], parts[1..], closeAction);
    }

    public void OpenTextPopWindow(int langagueId, Action? closeAction = null) => OpenTextPopWindow(Language.Get(langagueId), closeAction);

    static string Fill(string text, object[] ps) => ps.Length > 0 ? text.QelFormat(ps) : text;
}
