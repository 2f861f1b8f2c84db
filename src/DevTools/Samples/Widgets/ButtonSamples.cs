/*
 * Fills tabs and buttons and makes clicks choose among them. The three named tabs share ChooseTab,
 * while other groups go through Choose, which finds the widgets of one class, listens to them and
 * redraws the group at a click. As those classes name their members differently, callers supply
 * how to show a state and how to listen. OnStart loads the tables first, and creates the emblems
 * before it groups them.
 */
namespace Keepfall.Game;

/// <summary>Fills the studio's tabs and lets clicks choose among them.</summary>
public sealed class ButtonSamples : Component
{
    const int Rules = 31;

    public ButCommonRedPointCountItem notices = null!;
    public ButCommonItem guild = null!;
    public ButCommonLockItem championship = null!;
    public OpenOrCloseBt @switch = null!;
    public Button off = null!, info = null!, rules = null!, question = null!;
    public ButtonTemp1 rank = null!;
    public ButtonTemp04 emblem = null!;
    public NewOrCanUpTip tip = null!;

    protected override void OnStart()
    {
        OwnTables.Load();
        notices.Init("公告", () => ChooseTab(notices));
        guild.Init("公国", () => ChooseTab(guild));
        championship.Init("锦标赛", () => ChooseTab(championship));
        ChooseTab(notices);
        notices.SetRedPoint(120);
        championship.SetLock(false);

        // Must come before Choose<ButtonTemp04>, which collects the buttons once; copies made
        // later would not react to clicks.
        AddEmblems();
        Choose<ButtonTemp2>();
        Choose<ButtonTemp03>();
        Choose<ButtonTemp04>();
        Choose<UserButton>((tab, on) => { if (on) tab.Selected(); else tab.UnSelected(); }, (tab, choose) => tab.OnClickBtn += choose);
        Choose<CastleChallageCollectionBTStatus>((tab, on) => tab.SetStatus(on), (tab, choose) => tab.OnClick += choose);

        @switch.SetBtShow(false);
        off.AddListener(() => @switch.SetBtShow(false), UISoundType.按钮开关);
        info.AddToolDialogClick(UserDataFieldType.金币);
        rules.AddTextPopWindowClick(Rules);
        // Confirming the dialog locks the championship tab that was unlocked above.
        question.AddZGameDialogClick(Rules, () => championship.SetLock(true));
        // Steps to the next rank and wraps round: with 5 rows, 1 leads to 2 and 5 leads back to 1.
        // Ranks count from 1.
        rank.OnClick += number => rank.Load(number % GamePara.duanweitb.Count + 1);
        rank.Load(1);
        tip.Show();
    }

    /// <summary>
    /// Loads all three tabs again, so the former choice is cleared without being remembered.
    /// </summary>
    void ChooseTab(ButCommonItem chosen)
    {
        foreach (var tab in (ButCommonItem[])[notices, guild, championship]) tab.Load(tab == chosen);
    }

    void AddEmblems()
    {
        foreach (var row in GamePara.unioniconconfigDic.Values) emblem.Copy(emblem.Object.Parent).Load(row);
        // Removes the template at once, so that the search in Choose does not find it among the
        // copies.
        emblem.Object.DestroyNow();
    }

    void Choose<T>() where T : ChoiceButton<T> => Choose<T>(static (tab, on) =>
    {
        if (on) tab.Select();
        else tab.UnSelect();
    }, static (tab, choose) => tab.OnClick += choose);

    /// <summary>Lets a click choose one of all widgets of a class.</summary>
    void Choose<T>(Action<T, bool> show, Action<T, QelEvent<T>> listen) where T : Component
    {
        var all = Object.FindAllBelow<T>();
        foreach (var one in all)
        {
            // Redraws the whole group, so exactly the clicked widget ends up chosen.
            listen(one, chosen => all.ForEach(other => show(other, other == chosen)));
            // The first widget found starts as chosen. With none found the loop does not run, so
            // all[0] is not read.
            show(one, one == all[0]);
        }
    }
}
