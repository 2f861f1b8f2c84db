/*
 * Keeps one selected hero and one selected skin, and draws the rest from the player data and the
 * game tables. Open sorts the heroes and selects the played one; Select sorts that hero's skins
 * and hands the worn one to ShowSkin, which swaps the two display items and ends in FlushMoney.
 * FlushMoney is the common redraw of the hero list, skins, grade, skills and, through _LoadStatus,
 * the action buttons. Code that changes the player data calls it afterwards instead of touching
 * single labels.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The hall of heroes: their list, the chosen one in a skin, and the grade that they all share.</summary>
public sealed partial class HeroWidget : ZWidget<HeroWidget>
{
    const int ExclusiveText = 264, ExpText = 265, GradeText = 266, HealthText = 267, AttackText = 268;
    const int FixedGradeText = 621, TopGradeText = 953, TournamentText = 1229;
    /// <summary>
    /// From this grade on the finger may point to an empty skill slot, and LeaveForSkillTab records
    /// that it has done its work.
    /// </summary>
    const int SkillFingerGrade = 4;
    const float OffStage = -800;

    public CultivateSwitchUI cultivateSwitchUI = null!;
    public HeroDisplayItem currentHeroDisplayItem = null!, nextHeroDisplayItem = null!;
    public HeroTalkIma heroTalkIma = null!;
    public SkinStrip skinStrip = null!;
    public Template heroLeftItem = null!, heroSkinItem = null!, exclusiveSkillItem = null!;
    public SceneObject heroItemParent = null!, skinItemParent = null!, exclusiveSkillParent = null!, skillFinger = null!;
    public ExclusiveSkillItem awakenSkillBut = null!, killSkillBut = null!;
    public RowLayout ownSkills = null!;
    public CultivateStateItem healthState = null!, attackState = null!;
    public Label heroName = null!, skinName = null!, gradeText = null!, expValueText = null!, jbsTryTimeText = null!;
    public Slider expLineSlider = null!;
    public Button storyBut = null!, shareBtn = null!, gradeBut = null!, expBut = null!, exclusiveSkillBut = null!, jbsHintBut = null!;

    /// <summary>Holds an <see cref="InstallSkillItem"/> for each slot of a deck.</summary>
    public SceneObject installSkillItems = null!;

    /// <summary>In display order. It doesn't change while the screen is open, and for skins while their hero is selected.</summary>
    List<int> heroIds = [], skinIds = [];
    /// <summary>
    /// Both are 0 until Open selects a hero, and FlushMoney takes a hero of 0 as the sign that
    /// there is nothing to draw yet.
    /// </summary>
    int _currentSelectHeroId, currentSelectSkinId;

    /// <summary>
    /// The user id is part of the key, so accounts that share a device keep their hints apart.
    /// </summary>
    static string FingerKey => $"{Player.userId} HeroSkillFinger";

    /// <summary>
    /// Looked up at each use, so it follows the selection. A callback that needs the earlier skin
    /// has to keep its own copy.
    /// </summary>
    Hashtable Skin => Player.GetSkinData(currentSelectSkinId)!;

    /// <summary>The player owns the hero, or the tournament lends him.</summary>
    bool HeroUnlocked => CanPlay(GetCurrentHeroData());

    public Hashtable GetCurrentHeroData() => Player.GetRole(_currentSelectHeroId)!;

    public override void Open()
    {
        base.Open();
        cultivateSwitchUI.Load(CultivateType.英雄);
        topUI!.Load(SystemType.英雄);
        // False sorts before true, hence the descending keys: the played hero leads, then come
        // heroes on tryout, then the others that can be played. Within equal groups a lower
        // duanwei_unlock goes first.
        heroIds =
        [
            .. from hero in Player.GetAllRoles()!
               let id = hero.GetVal("id", 0)
               orderby Player.HeroIsPlayed(id) descending, GamePara.IsTryoutHero(id) descending, CanPlay(hero) descending, hero.GetVal("duanwei_unlock", 0)
               select id,
        ];
        // The list has to be ready by now, because Select ends in a redraw that walks through it.
        Select(Player.GetPlayedHero());
    }

    public void SwitchHeroItem(int heroId)
    {
        if (heroId == _currentSelectHeroId) Ui.ShowMessage("当前选择的英雄");
        else Select(heroId);
    }

    public void SkipSkillInterface()
    {
        if (HeroUnlocked) Ui.SkipWidget(SystemType.技能, _currentSelectHeroId.ToString());
        else Ui.ShowMessage("暂未获得英雄");
    }

    public void LeaveForSkillTab()
    {
        const int UnlockFirstText = 950;
        // Below this grade the finger hasn't been shown, so nothing is recorded and it can still
        // appear later.
        if (Player.GetHeroGrade() >= SkillFingerGrade) Settings.Set(FingerKey, 1);
        if (HeroUnlocked) SkipSkillInterface();
        else Ui.ShowMessage(Language.Get(UnlockFirstText));
    }

    /// <summary>Redraws all that comes from the player data.</summary>
    public void SkillUpGradeFlushData() => FlushMoney();

    public override void FlushMoney()
    {
        base.FlushMoney();
        // The base class or another screen may ask for a redraw before a hero is selected or after
        // the screen is destroyed.
        if (_currentSelectHeroId == 0 || Destroyed) return;
        Fill<HeroLeftItem, int>(heroItemParent, heroLeftItem, heroIds, (item, id) => item.Load(Player.GetRole(id)!, id == _currentSelectHeroId));
        ShowSkins();
        ShowGrade();
        ShowSkills();
        _LoadStatus();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack = Ui.BackOrHome;
        storyBut.AddListener(() => Ui.Open<GetNewHeroPanel>()?.GetRoleById(_currentSelectHeroId));
        shareBtn.AddListener(_ClickHeroShare);
        gradeBut.AddToolDialogClick(GradeText);
        exclusiveSkillBut.AddToolDialogClick(ExclusiveText);
        expBut.AddToolDialogClick(ExpText);
        healthState.Get<Button>()!.AddToolDialogClick(HealthText);
        attackState.Get<Button>()!.AddToolDialogClick(AttackText);
        jbsHintBut.AddTextPopWindowClick(TournamentText);
    }

    /// <summary>
    /// A record without the column counts as locked.
    /// </summary>
    static bool IsUnlocked(Hashtable record) => record.GetVal("is_unlock", false);

    static bool CanPlay(Hashtable hero) => IsUnlocked(hero) || GamePara.IsLentHero(hero.GetVal("id", 0));

    /// <summary>
    /// Brings the children of the parent to one for each entry, then loads them by position. A
    /// child may get a different entry at the next redraw, so load has to set everything that the
    /// item shows.
    /// </summary>
    static void Fill<TItem, TData>(SceneObject parent, Template template, List<TData> data, Action<TItem, TData> load) where TItem : Component
    {
        parent.ResetChildrenCount(data.Count, () => template.Create(parent));
        foreach (var (index, entry) in data.Index()) load(parent.Child(index).Get<TItem>()!, entry);
    }

    void Select(int heroId)
    {
        // Has to be set first, because GetCurrentHeroData reads it in the next line.
        _currentSelectHeroId = heroId;
        var (worn, first) = (GetCurrentHeroData().GetVal("skin", 0), GamePara.GetRoleDefultSkinId(heroId));
        // The worn skin leads, then the hero's default one, then the rest by rising quality. With
        // skins 11, 12 and 13 of equal quality, 11 the default and 13 worn, the order is 13, 11,
        // 12.
        skinIds =
        [
            .. from skin in Player.GetSkinsData()!
               let id = skin.GetVal("id", 0)
               where skin.GetVal("roleid", 0) == heroId
               orderby id == worn descending, id == first descending, skin.GetVal("quality", 0)
               select id,
        ];
        // Fit also scrolls back to the start. It is called here and not in the redraw, which would
        // otherwise throw the player back after each choice of a skin.
        skinStrip.Fit(skinIds.Count);
        ShowSkin(worn);
    }

    void ShowSkin(int skinId)
    {
        currentSelectSkinId = skinId;
        (currentHeroDisplayItem, nextHeroDisplayItem) = (nextHeroDisplayItem, currentHeroDisplayItem);
        // The two items have just changed roles: the one that was waiting slides in with the new
        // skin, and the one that was showing makes way. Later animations play on
        // currentHeroDisplayItem and so reach the new one.
        currentHeroDisplayItem.SlideIn(skinId, OffStage, replacing: nextHeroDisplayItem, OffStage);
        heroTalkIma.Speak(skinId, "hero_choose");
        FlushMoney();
    }

    void ShowSkins()
    {
        Fill<HeroSkinItem, int>(skinItemParent, heroSkinItem, skinIds, (item, id) => item.Load(Player.GetSkinData(id)!, id == currentSelectSkinId));
        heroName.Text = GetCurrentHeroData().GetVal("name", "");
        skinName.Text = Skin.GetVal("name", "");
    }

    void ShowGrade()
    {
        var (hero, grade) = (_currentSelectHeroId, Player.GetHeroGrade());
        var canRise = !InTournament && grade < GamePara.heroMaxGrade;
        var next = canRise ? grade + 1 : grade;
        // With nothing to rise to, 1 of 1 fills the bar.
        var (held, need) = canRise ? (Player.GetUserField(UserDataFieldType.英雄经验), GamePara.GetHeroUpGradeNeedExp(grade)) : (1, 1);
        gradeText.Text = $"Lv.{grade}";
        // GetRoleHp takes the grade first, while GetHeroAttack below takes the hero first. Without
        // a rise, next equals grade and both values are the same.
        healthState.SetTextValue(GamePara.GetRoleHp(grade, hero).ToString(), GamePara.GetRoleHp(next, hero).ToString(), canRise);
        attackState.SetTextValue(GamePara.GetHeroAttack(hero, grade).ToString(), GamePara.GetHeroAttack(hero, next).ToString(), canRise);
        expValueText.Text = canRise ? $"{held}/{need}" : InTournament ? Language.Get(FixedGradeText, grade) : Language.Get(TopGradeText);
        // The comparison keeps the bar at 1 when more is held than needed, and avoids dividing by
        // a need of 0. Holding 30 of 120 gives 0.25; without the cast, whole-number division would
        // give 0.
        expLineSlider.Value = held >= need ? 1 : held / (float)need;
        jbsHintBut.Object.Active = InTournament;
        jbsTryTimeText.Text = GamePara.IsTryoutHero(hero) ? GamePara.HeroTryoutTimeStr() : "";
    }

    void ShowSkills()
    {
        var (awakening, ultimate) = (GamePara.GetAwakenSkillData(_currentSelectHeroId), GamePara.GetKillSkillData(_currentSelectHeroId));
        var exclusive = GamePara.GetExclusiveSkillData(_currentSelectHeroId);
        // With two exclusive skills all move together, to stay on the tapestry.
        ownSkills.Spacing = exclusive.Count > 1 ? 8 : 26;
        Fill<ExclusiveSkillItem, Hashtable>(exclusiveSkillParent, exclusiveSkillItem, exclusive,
            (item, row) => item.Load(row, row.GetVal("unlock_level", 0), () => TellOf(row)));
        killSkillBut.Load(ultimate, GamePara.killSkillUnlockGrade, () => TellOf(ultimate));
        awakenSkillBut.Load(awakening, GamePara.awakenSkillUnlockGrade,
            () => Ui.BeiDongInfoDialog(awakening.GetVal("id", ""), awakenSkillBut.Transform.Position));

        var deck = new SkillDeck(Player.GetRoleSkillsData(_currentSelectHeroId));
        foreach (var (slot, skill) in deck.Ids.Index()) installSkillItems.Child(slot).Get<InstallSkillItem>()!.Load(slot, skill, HeroUnlocked);
        var grade = Player.GetHeroGrade();
        // A slot waits when it is empty and the shared grade has reached its opening grade. The
        // legend slot is left out, because InstallSkillItem applies further locks to it.
        var slotWaits = HeroUnlocked
            && deck.Ids.Index().Any(slot => slot.Index != SkillDeck.LegendSlot && slot.Item == 0 && SkillDeck.GradeThatOpens(slot.Index) <= grade);
        // The finger stays away during a tutorial and once LeaveForSkillTab has stored 1 under the
        // key.
        skillFinger.Active = slotWaits && grade >= SkillFingerGrade && Novice.JudgeNoviceIsNotRunning() && Settings.Int(FingerKey) == 0;

        static void TellOf(Hashtable? skill) => Ui.OpenSkillInfoDialog(skill.GetVal("id", 0), isOtherView: true, CardInfoToolType.Skill);
    }

    void _ClickHeroShare()
    {
        if (!Ui.CheckArenaMatchStateTips()) Ui.OpenSharePanel(ShareType.英雄界面分享, isCheckTime: false, _currentSelectHeroId, false);
    }
}
