/*
 * Runs a loop for as long as the component lives. MainTask passes once per frame while idle; with
 * the test on, it hooks the fight and invitation events, lets SeekFight start or offer a fight
 * from the main screen, and clears the result away afterwards. FightStart hands the hero to the
 * computer, and the end of that fight calls StopTask for a new hero and deck. The panel only
 * writes testType, friendID and startAutoTesting, which the loop reads on its next pass.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A hidden panel (Ctrl+Shift+T) that plays fights without end: the computer steers, and hero and deck change after each one.</summary>
public sealed class AutoFightTesting : Component
{
    /// <summary>
    /// A deck is one legend plus up to MostCards common cards, so seven at most.
    /// </summary>
    const int CommonCard = 2, MostCards = 6, FirstModeSkill = 99000, EmptySlot = 10000;

    SceneObject? autoFightTestObj;
    /// <summary>
    /// The panel's button, the key combination and SeekFight write startAutoTesting; the panel
    /// itself can vanish without ending the test.
    /// </summary>
    bool showGUI, startAutoTesting;

    public enum TestType
    {
        /// <summary>Presses the fight button of the main screen, and that of the cup road behind it.</summary>
        OneVsOne,
        FriendVsFriend_Send,
        FriendVsFriend_Receive,
    }

    /// <summary>
    /// Must hold FrientInput with an InputField child, AutoTestType with a child named after each
    /// TestType, and ActionButton with a Text below it.
    /// </summary>
    public Template panelTemplate = null!;
    public TestType testType;

    /// <summary>The user to invite.</summary>
    public int friendID;

    public IEnumerator MainTask()
    {
        while (true)
        {
            // Unhooking first keeps each handler attached just once however many passes run, and
            // drops them when the test is turned off.
            Unsubscribe();
            if (startAutoTesting && ZUITool.instance is { } ui)
            {
                NFFight.OnFightStart += FightStart;
                if (testType == TestType.FriendVsFriend_Receive) ui.OnTestInvite += TestInvite_Receive;
                else if (MainWidget.instance is not null) yield return SeekFight();
                // A duel ends on the cup road; the next one starts from home.
                if (NewRankWidget.instance is not null) ui.SkipWidget(SystemType.主界面);
                // Nobody is there to tap the result away.
                if (FightResult.instance is { mask.Enabled: true } result)
                {
                    result.mask.Click();
                    // The pause keeps the next pass from clicking the same mask again in the very
                    // next frame.
                    yield return new WaitSeconds(1);
                }
            }
            yield return null;
        }
    }

    public void FightStart()
    {
        if (NFController.current?.role is not { } hero) return;
        hero.isTesting = true;
        New1v1AI.TakeOver(hero, hero.formation.nandu);
        // StopTask doesn't end the test: startAutoTesting stays on, so MainTask goes on to the
        // next fight.
        NFFight.current!.OnFightEnd += _ => StopTask();
    }

    public void TestInvite_Receive(Hashtable data)
    {
        if (MainWidget.instance is null) return;
        var inviter = data.GetVal("userid", 0);
        // The type can change in the panel while MainTask is in a pause and this handler is still
        // hooked; such an invitation is refused.
        if (testType != TestType.FriendVsFriend_Receive)
        {
            ZServer.instance?.CallWithoutMask("RefuseFriendToFight", null, inviter);
            return;
        }
        VNETProtocol.invitedPlayer.Clear();
        ZServer.instance?.CallWithoutMask("AcceptFriendToFight", (code, _) =>
        {
            if (code == 0) ZUserData.instance?.DeleChallengeData(data);
        }, inviter, 0);
    }

    /// <summary>Changes to a random hero with a random deck. The server only accepts that of a player who owns everything.</summary>
    public static void StopTask()
    {
        const string FirstSet = "1";
        var hero = int.Parse(GamePara.nfrole.Keys.ToList().GetRandom()!);
        var cards = Cards(CommonCard);
        List<int> deck = [Cards(NFSkillInfo.Legend).GetRandom()];
        // The count is tested before drawing: with one legend in the deck, six common cards
        // follow. Removing each drawn card prevents doubles and ends the loop early if the pool
        // runs dry.
        while (cards.Count > 0 && deck.Count <= MostCards)
        {
            deck.Add(cards.GetRandom());
            cards.Remove(deck[^1]);
        }
        var player = ZUserData.instance!;
        player.ChangeNowFormation(hero, () => player.SetPlayedHero(hero));
        player.StartRoutine(player.SaveSkill(FirstSet, string.Join(',', deck), hero, 0));
    }

    protected override void OnWake() => StartRoutine(MainTask());

    protected override void OnFrame()
    {
        // Either Shift key will do. Showing and hiding both stop the test, so a freshly opened
        // panel starts with it off.
        if (!Keys.WentDown(Key.T) || !Keys.ControlDown || !(Keys.IsDown(Key.LeftShift) || Keys.IsDown(Key.RightShift))) return;
        showGUI = !showGUI;
        startAutoTesting = false;
        autoFightTestObj.Live()?.Destroy();
        autoFightTestObj = null;
    }

    // Changing scenes may clear the dialog canvas.
    protected override void OnLateFrame()
    {
        // Also rebuilds a panel that SeekFight has destroyed; BuildPanel reads the current fields,
        // so a running test keeps its settings and label.
        if (showGUI && !autoFightTestObj.IsLive() && ZUITool.instance is { } ui) autoFightTestObj = BuildPanel(ui.SCanvas.Object);
    }

    /// <summary>
    /// NFFight.OnFightStart is static and would otherwise go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroy() => Unsubscribe();

    /// <summary>
    /// Ids of the visible skills of one category. "not" binds only to EmptySlot: 10000 is dropped,
    /// 98999 passes and 99000 doesn't.
    /// </summary>
    static List<int> Cards(int category) =>
    [
        .. from row in GamePara.nfskill.Values
           let id = row.GetVal("id", 0)
           where row.GetVal("category", 0) == category && row.GetVal("is_hide", 0) == 0 && id is not EmptySlot and < FirstModeSkill
           select id,
    ];

    void Unsubscribe()
    {
        NFFight.OnFightStart -= FightStart;
        ZUITool.instance?.OnTestInvite -= TestInvite_Receive;
    }

    IEnumerator SeekFight()
    {
        yield return new WaitSeconds(2);
        // Two seconds have passed, so the test may be off or the main screen gone.
        if (!startAutoTesting || MainWidget.instance is not { } home) yield break;
        if (testType == TestType.OneVsOne)
        {
            home.fightBut?.Get<Button>()?.Click();
            NewRankWidget.instance?.Duel();
            while (NewRankWidget.instance is not null) yield return null;
        }
        else if (ZUserData.InviteSomeBodyToFight(null, friendID, 0))
        {
            // The invitation is withdrawn after five seconds whatever came of it. If the main
            // screen is still there, the next pass waits two seconds and invites again, about
            // every seven seconds.
            yield return new WaitSeconds(5);
            ZServer.instance?.CallWithoutMask("CancelInviteFriend", null, ZUserData.instance!.userId, 0);
        }
        else
        {
            // Without a friend the test stops; the panel is built anew to show it.
            startAutoTesting = false;
            autoFightTestObj.Live()?.Destroy();
        }
    }

    SceneObject BuildPanel(SceneObject canvas)
    {
        var panel = panelTemplate.Create(canvas);
        var friend = panel.Child("FrientInput")!;
        foreach (var type in Enum.GetValues<TestType>())
        {
            // Looked up by the enum member's name, so renaming a member means renaming the toggle
            // in the template too.
            var choice = panel.Child("AutoTestType")!.Child($"{type}")!.Get<Toggle>()!;
            choice.On = type == testType;
            choice.Clicked += () => Choose(type);
        }
        Choose(testType);

        var input = friend.Child("InputField")!.Get<InputField>()!;
        input.Text = $"{friendID}";
        // Text that isn't a whole number leaves the last valid id in place: after 34, an empty
        // field still means 34.
        input.Changed += text => friendID = int.TryParse(text, out var id) ? id : friendID;

        var action = panel.Child("ActionButton")!;
        action.Get<Button>()!.Clicked += () => Run(!startAutoTesting);
        // Sets the label without changing the state; the label names what the next click will do.
        Run(startAutoTesting);
        return panel;

        void Choose(TestType type)
        {
            testType = type;
            friend.Active = type == TestType.FriendVsFriend_Send;
        }

        void Run(bool on)
        {
            startAutoTesting = on;
            action.FindBelow<Text>()!.Text = on ? "停止自动测试" : "开始自动测试";
        }
    }
}
