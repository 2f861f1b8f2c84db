/*
 * Init must run first: it sets the instance that the pages use, hides the pages and wires the
 * buttons. OpenDisplay shows a page and records it on the stack, while SkipDisplay shows one
 * without recording it, which is what going back needs. Page and button lists are indexed by the
 * enum's values, so their order must match it.
 */
namespace Keepfall.Game;

/// <summary>The pages of the privacy settings and of the account's deletion, with a back stack.</summary>
public sealed class PrivacyDialog : Component
{
    static PrivacyDialog? _instance;

    public Label title_Text = null!;

    /// <summary>All pages, in the order of <see cref="PrivacyDisplayType"/>.</summary>
    public List<PrivacySettingBase> privacySetting_Base = [];

    /// <summary>The entries of the main page, in the same order.</summary>
    public List<Button> privacySetting_But = [];

    readonly Stack<PrivacyDisplayType> Open_Display = [];

    public static PrivacyDialog? Instance => _instance.Live();

    public PrivacyDisplayType current_PrivacyDisplayType { get; private set; }

    public static string GetDisplayName(PrivacyDisplayType type) => type switch
    {
        PrivacyDisplayType.隐私条款_全 => "隐私条款（全）",
        PrivacyDisplayType.隐私条款_简 => "隐私条款（简）",
        PrivacyDisplayType.注销账户 => "账户注销",
        PrivacyDisplayType.主界面 => "隐私设置",
        _ => type.ToString(),
    };

    public void Init()
    {
        _instance = this;
        foreach (var page in privacySetting_Base) page.Init();
        // Each turn of the loop has its own index, so each button opens its own page.
        foreach (var (type, entry) in privacySetting_But.Index()) entry.Clicked += () => OpenDisplay((PrivacyDisplayType)type);
        // Whole entries are compared: "12,30" hides the deletion entry for channel "12" but not
        // for "1".
        if (!GamePara.gameConfig.GetVal("cantshowbangding", "").Split(',').Contains(VServer.GetAppChannelId())) return;
        const int Deletion = (int)PrivacyDisplayType.注销账户;
        if (privacySetting_But.Count > Deletion) privacySetting_But[Deletion].Object.Active = false;
        else Log.Error($"长度错误 {Deletion}");
    }

    public void Open() => OpenDisplay(PrivacyDisplayType.主界面);

    public void OpenDisplay(PrivacyDisplayType type)
    {
        SkipDisplay(type);
        // A web page opens outside the dialog, so the back button must not count it.
        if (GetPrivacySettingBase(type) is not PrivacyWebPage) Open_Display.Push(type);
    }

    /// <summary>Shows a single page. The back button closes the dialog.</summary>
    public void OpenOnly(PrivacyDisplayType type)
    {
        Open_Display.Clear();
        OpenDisplay(type);
    }

    public void OnClickBack()
    {
        // The top entry is the page on show. With 主界面, 注销账户 and 身份验证 stacked, this drops the last
        // and shows 注销账户 again. After the only entry, the dialog closes.
        Open_Display.TryPop(out _);
        if (Open_Display.TryPeek(out var below)) SkipDisplay(below);
        else Close();
    }

    public void Close() => Object.Destroy();

    PrivacySettingBase GetPrivacySettingBase(PrivacyDisplayType type) => privacySetting_Base[(int)type];

    void SkipDisplay(PrivacyDisplayType type)
    {
        var page = GetPrivacySettingBase(type);
        if (page is not PrivacyWebPage)
        {
            // Closing comes before opening, so that reopening the current page leaves it visible.
            GetPrivacySettingBase(current_PrivacyDisplayType).Close();
            current_PrivacyDisplayType = type;
            title_Text.Text = GetDisplayName(type);
        }
        page.Open();
    }
}
