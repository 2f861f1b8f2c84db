using System.Collections;

namespace Keepfall.Game;

/// <summary>A player's profile: what he has reached, his last duels, his heroes and his castle.</summary>
public sealed class NewUserInfoDialog : QelSingleton<NewUserInfoDialog>
{
    /// <summary>Whose profiles the player left for the one that is open; closing leads back to them, the last one first.</summary>
    [OfPlayer] public static readonly List<int> USER_INFO_STACK = [];

    /// <summary>The tab on which the next profile opens.</summary>
    [OfPlayer] public static UserInfoType SELECT_USER_INFO_TYPE;

    public CanvasGroup group = null!;

    /// <summary>The buttons of the tabs and the tabs, in the order of <see cref="UserInfoType"/>.</summary>
    public ButCommonItem[] rightBts = [];
    public UserInfoPanelBase[] infoPanels = [];

    UserInfoType? currentType;

    public event Action? CloseEvent;

    public int TargetUserId { get; private set; }

    public bool IsMe => TargetUserId == ZUserData.instance?.userId;

    public void Open(int targetId, Action? closeEvent)
    {
        TargetUserId = targetId;
        CloseEvent = closeEvent;
        StartRoutine(OpenAnim());
    }

    /// <summary>Goes back to the profile from which the player came, or closes.</summary>
    public void BackToInfoDialog()
    {
        ZSoundTool.PlaySound("Panel_Close");
        if (USER_INFO_STACK is not [.., var last])
        {
            CLose();
            return;
        }
        USER_INFO_STACK.RemoveAt(USER_INFO_STACK.Count - 1);
        SELECT_USER_INFO_TYPE = UserInfoType.Battle;
        ZUITool.instance?.NewUserInfoDialog(last);
    }

    public void CLose()
    {
        if (current != this) return;
        Retire();
        foreach (var panel in infoPanels) panel.Close();
        CloseEvent?.Invoke();
        group.BlocksRaycasts = false;
        group.FadeOut().WhenDone(Object.Destroy);
    }

    protected override void OnWake()
    {
        if (current is { } open) open.CLose();
        // The last one wasn't closed by the player: a fight began.
        else USER_INFO_STACK.Clear();
        base.OnWake();
        foreach (var (tab, button) in rightBts.Index()) button.Init(() => ClickRightBt((UserInfoType)tab));
    }

    IEnumerator OpenAnim()
    {
        group.Alpha = 0;
        Select(SELECT_USER_INFO_TYPE);
        SELECT_USER_INFO_TYPE = UserInfoType.Base;
        // The tab lays itself out first.
        yield return null;
        // A refusal may have closed it meanwhile.
        if (current == this) group.FadeIn();
    }

    void ClickRightBt(UserInfoType type)
    {
        if (type == currentType) return;
        ZSoundTool.PlaySound("Btn_TagSwitch");
        Select(type);
    }

    void Select(UserInfoType type)
    {
        infoPanels[(int)type].Open();
        if (currentType is { } last)
        {
            rightBts[(int)last].Load(isSelect: false);
            infoPanels[(int)last].Close();
        }
        rightBts[(int)type].Load(isSelect: true);
        currentType = type;
    }
}
