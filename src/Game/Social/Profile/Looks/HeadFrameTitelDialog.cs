/*
 * Shows frames and titles in one grid, which the toggle switches between. ShowTab refills it on
 * each toggle and on each change of the player's data, and Places makes the cells for both tabs. A
 * tab that was shown is remembered, and its marks for new things are cleared when the dialog
 * closes. Both subscriptions on shared objects are undone in OnDestroy.
 */
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's head frames and titles, of which he wears one each.</summary>
public sealed class HeadFrameTitelDialog : OnceDialog
{
    /// <summary>Places that each tab shows at least, also empty ones.</summary>
    const int MAX_HEADBG_COUNT = 20, MAX_TITLE_COUNT = 8;

    static readonly Vector2 frameCell = new(117, 110), titleCell = new(292.5f, 110);

    public Toggle frameBtn = null!;

    /// <summary>There are new frames or titles.</summary>
    public SceneObject HeadBoxRedPoint = null!, TitleRedPoint = null!;
    public Button editorNameBT = null!;
    public GridLayout showContextGroup = null!;
    public ShowPlayerTemp showPlayerTemp = null!;
    public Label numLabel = null!;

    bool sawFrames, sawTitles;

    public override void Close()
    {
        base.Close();
        // Only tabs that were really shown are cleared, so new titles keep their mark if the
        // player looked at nothing but frames.
        if (sawFrames) ZUserData.ClearFrameRedPoint();
        if (sawTitles) ZUserData.ClearTitleRedPoint();
    }

    protected override void OnWake()
    {
        base.OnWake();
        editorNameBT.Clicked += static () => Ui.EditName();
        frameBtn.Changed += _ => ShowTab();
        Player.UserChanged += ShowTab;
        JRedPointTools.AddListenter(ShowRedPoints);
        ShowRedPoints();
        // Fills the tab that the toggle starts on, which thereby counts as seen.
        ShowTab();
        FadeIn();
    }

    protected override void OnDestroy()
    {
        ZUserData.instance?.UserChanged -= ShowTab;
        JRedPointTools.RemoveListenter(ShowRedPoints);
    }

    void ShowRedPoints()
    {
        HeadBoxRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情头像框红点);
        TitleRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情称号红点);
    }

    void ShowTab()
    {
        if (frameBtn.On) OpenFrame();
        else OpenTitle();
    }

    void OpenFrame()
    {
        sawFrames = true;
        var frames = Player.GetFrameDatas().ConvertAll(static frame => frame.GetVal("headboxid", 0));
        var places = Places(frames.Count, frames.Count, GamePara.headFrames.Count, MAX_HEADBG_COUNT, "max_show_headbg", frameCell);
        // Places beyond the owned frames get 0, the default of an int, as their id.
        foreach (var (index, place) in places.Index()) place.SetFrame(frames.ElementAtOrDefault(index));
    }

    void OpenTitle()
    {
        sawTitles = true;
        var titles = Player.GetUserTitleDatas();
        // The count in the label comes from another list than the cells, so the two numbers can
        // differ.
        var places = Places(titles.Count, Player.GettitleDatas().Count, GamePara.titles.Count, MAX_TITLE_COUNT, "max_show_title", titleCell);
        foreach (var (index, place) in places.Index()) place.SetTitle(titles.ElementAtOrDefault(index));
    }

    /// <summary>The cells of a tab. Empty ones complete the last row.</summary>
    /// <param name="inRow">The parameter with the number of cells in a row.</param>
    List<ShowPlayerTemp> Places(int shown, int owned, int all, int least, string inRow, Vector2 size)
    {
        numLabel.Text = $"收集进度：{owned}/{all}";
        showContextGroup.CellSize = size;
        // At least 1, since the next line divides by it.
        var row = Math.Max(1, GamePara.gameConfig.GetVal(inRow, 1));
        // Rounds up to full rows, but not below the least number. With 6 in a row and at least 20,
        // 22 frames give 27 / 6 * 6 = 24 cells, while 3 frames give 6 and so 20.
        return showContextGroup.Object.Fill(showPlayerTemp, Math.Max(least, (shown + row - 1) / row * row));
    }
}
