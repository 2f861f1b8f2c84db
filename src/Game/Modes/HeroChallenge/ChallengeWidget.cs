/*
 * Shows two lists of cards, one for the heroes and one for the levels of the chosen hero. Each
 * Open runs Load, which joins the configured challenges with the player's records, fills the hero
 * cards and selects one. Clicks, arrow keys and Load all go through SelectChallengeHeroElement,
 * which stores the choice and refills the level cards. selectHeroElement holds the chosen card
 * between these calls.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The hero challenge: a few training levels for each hero. Those of owned heroes come first.</summary>
public sealed class ChallengeWidget : ZWidget<ChallengeWidget>
{
    /// <summary>The hero whom everybody has.</summary>
    const int FirstChallenge = 4;

    const float CardPause = .15f, HeroPause = .06f, TurnTime = .3f;

    /// <summary>Degrees about their upright axis from which the cards swing to the front.</summary>
    const float CardTurn = 80;

    /// <summary>The challenge that the next opening shows.</summary>
    [OfPlayer] public static int? SELECT_LEVEL;

    public ChallengeHeroElement heroElement = null!;
    public ChallengeLevelElement levelElement = null!;
    public SceneObject rect_heroPTrans = null!, rect_levelPTrans = null!;
    public ScrollView heroScroll = null!, levelScroll = null!;
    public Label text_title = null!;

    ChallengeHeroElement? selectHeroElement;

    /// <summary>
    /// Carries the user id, so that accounts sharing these settings keep separate choices. A change
    /// to its text would lose the stored ones.
    /// </summary>
    static string SelectionKey => "challengeSeleteHeroId" + Player.userId;

    public override void Open()
    {
        base.Open();
        Load();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += ClickBack;
    }

    /// <summary>The arrow keys choose the next hero.</summary>
    protected override void OnFrame()
    {
        var step = Keys.Step(Key.Up, Key.Down);
        if (step == 0 || selectHeroElement is null || !topUI!.backBT!.IsUncovered()) return;
        // Clamped at both ends: a step beyond the last card yields that card again, which
        // SelectChallengeHeroElement ignores.
        var next = rect_heroPTrans.Child(Math.Clamp(selectHeroElement.Object.Index + step, 0, rect_heroPTrans.ChildCount - 1));
        SelectChallengeHeroElement(next.Get<ChallengeHeroElement>()!);
        heroScroll.Reveal(next.Rect);
    }

    void Load()
    {
        topUI!.Load(SystemType.英雄挑战);
        var selected = SELECT_LEVEL ?? Settings.Int(SelectionKey, FirstChallenge);
        // Used up here, so that a later Open falls back to the stored choice.
        SELECT_LEVEL = null;
        var records = HashtableTool.ToDict2<int, Hashtable>(Player.GetChallengesData()!["small"], "level");
        ChallengeHeroData[] challenges = [.. from row in GamePara.bigChallengeConfig.Values
            let levels = ZMethodTool.Split(row.GetVal("levels", ""), '|', 0)
            select new ChallengeHeroData(row, [.. levels.Select(records.GetValueOrDefault).OfType<Hashtable>()])];
        // Forgets the card of the last opening; otherwise the same card, chosen again, would
        // return early and leave the old levels on show.
        selectHeroElement = null;
        var chosen = 0;
        foreach (var (index, (card, challenge)) in rect_heroPTrans.Fill(heroElement, challenges.OrderBy(static challenge => !challenge.HeroIsUnlock).ToArray())
            .Index())
        {
            card.Load(challenge);
            // Removed before it is added, so that a card which Fill hands out again calls the
            // method once a click.
            card.OnClick -= SelectChallengeHeroElement;
            card.OnClick += SelectChallengeHeroElement;
            if (challenge.levelId != selected) continue;
            SelectChallengeHeroElement(card);
            chosen = index;
        }
        heroScroll.Content.FlushSize();
        // Runs from 1 for the first card to 0 for the last: with five challenges, the card at
        // index 1 gives 1 - 1/4 = 0.75.
        heroScroll.VerticalPosition = 1 - chosen / (challenges.Length - 1f);
        SwingIn(rect_heroPTrans, HeroPause);
        SwingIn(rect_levelPTrans, CardPause);
    }

    void SelectChallengeHeroElement(ChallengeHeroElement card)
    {
        if (card == selectHeroElement) return;
        // Null for the choice made by Load, which therefore stays silent.
        if (selectHeroElement is not null)
        {
            ZSoundTool.PlaySound("Btn_TagSwitch");
            selectHeroElement.SetSelect(false);
        }
        selectHeroElement = card;
        card.SetSelect(true);
        Settings.Set(SelectionKey, card.data.levelId);
        text_title.Text = $"{GamePara.GetHeroConfig(card.data.roleId).GetVal("name", "")}的挑战";
        CreatAllLevelElement(card.data);
        levelScroll.HorizontalPosition = 0;
    }

    void CreatAllLevelElement(ChallengeHeroData hero)
    {
        foreach (var (index, (card, id)) in rect_levelPTrans.Fill(levelElement, hero.Levels).Index())
        {
            var record = hero.serverLevelDatas.Find(record => record.GetVal("level", 0) == id);
            card.Load(new(hero, index + 1, GamePara.GetChallengeLevelConfig(id)!, record));
        }
    }

    static void SwingIn(SceneObject cards, float pause)
    {
        foreach (var (index, card) in cards.Children.ToArray().Index())
        {
            card.Transform.LocalAngles = new(0, CardTurn, 0);
            // The first card waits one pause too: with HeroPause the third starts after 0.18
            // seconds and faces the front at 0.48.
            card.Transform.Tween(Prop.LocalAngles, System.Numerics.Vector3.Zero, TurnTime).After((index + 1) * pause);
        }
    }

    void ClickBack()
    {
        Close();
        Ui.SkipWidget(SystemType.玩法);
    }
}
