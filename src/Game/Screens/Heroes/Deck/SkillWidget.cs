using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The screen on which a hero's deck is put together. Each drop goes to the server.</summary>
public sealed partial class SkillWidget : ZWidget<SkillWidget>, IJumpTarget
{
    const int PowerText = 256, SetChangedText = 407, EmptySlotText = 412, SaveFirstText = 1215;

    /// <summary>In the order of <see cref="SkillDeck"/>.</summary>
    public List<MargeSkillItemB> slots = [];
    public SlideList skillFormationSlide = null!;
    public CultivateSwitchUI cultivateSwitchUI = null!;
    public SkillWidgetItemShow itemShow = null!;
    public JbsNCUIGroup JbsGroupUI = null!;
    public Label roleName = null!, userPowerText = null!;

    /// <summary>Names the skills of the deck, and the hero's finisher, when they do nothing in some mode, on a plate.</summary>
    public Label idleText = null!;
    public SceneObject idlePlate = null!;

    /// <summary>The plate's place and size in the tournament, whose limits have its usual place. No row of decks is there then.</summary>
    static readonly Vector2 aboveBook = new(-170, 178), shortPlate = new(520, 40);

    public HeroCard heroCard = null!;
    public Button testFightBtn = null!, userPowerInfoBt = null!;
    public VEffectController effectController = null!;

    SkillDeck deck = new(null, 0, 0);
    string _selectIndex = "1";

    /// <summary>0 until the screen knows whose deck it shows.</summary>
    public int openHeroId { get; private set; }

    string? Stored => InTournament ? Player.GetRoleSkillsData(openHeroId) : Player.GetRoleFormationSkills(openHeroId, _selectIndex);

    public void Arrive(SystemType system, string[] parameters)
    {
        var hero = parameters.Number() ?? Player.GetPlayedHero();
        if (openHeroId == 0) ShowHero(hero);
        else if (hero != openHeroId) UpdateFormation(() => ShowHero(hero));
    }

    /// <summary>Saves the deck if it was changed, and goes on when the server has answered.</summary>
    public void UpdateFormation(Action? action)
    {
        if (Stored is null || deck.Matches(Stored)) action?.Invoke();
        else Ui.StartRoutine(Player.SaveSkill(_selectIndex, deck.ToString(), openHeroId, InTournament ? 1 : 0, action));
    }

    /// <summary>Redraws levels, fragments and money. The deck that is being edited stays as it is.</summary>
    public void SkillLvUpFlushData()
    {
        FlushMoney();
        OnEndDragSkill(_dragged, null);
        ShowSlots();
        itemShow.FlushCards(openHeroId, deck);
    }

    /// <summary>The hero grade has risen: lists the skills that it brings, and breaks the chains of the slots that it opens.</summary>
    public void UnLockNewSkillByRoleLvUp()
    {
        var locked = slots.FindAll(static slot => !slot.SlotUnLock);
        deck = DeckOf(deck.ToString());
        ShowAll();
        foreach (var slot in locked.Where(static slot => slot is { SlotUnLock: true, UnLockAnima: false })) slot.PlayUnLockSlotEff();
    }

    /// <summary>A jump from a dialog closes the screen without asking it, and mustn't lose the changes.</summary>
    public override void Close()
    {
        if (ZUserData.instance?.GetFormations(canNull: true) is not null) UpdateFormation(null);
        base.Close();
    }

    protected override string OpeningSound => ZSoundTool.S_Form_Open;

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack = () => UpdateFormation(Ui.BackOrHome);
        topUI.GoToResSpecialFunc = UpdateFormation;
        cultivateSwitchUI.BeforeLeaving = UpdateFormation;
        skillFormationSlide.SetNewFormation += _SwitchFromation;
        testFightBtn.AddListener(_ClickTrain);
        userPowerInfoBt.AddToolDialogClick(PowerText);
        slots.ForEach(Listen);
        itemShow.contentController.OnCreateItem += Listen;
    }

    protected override void OnStart()
    {
        if (openHeroId == 0 && ZUserData.instance is { } player) ShowHero(player.GetPlayedHero());
        if (!InTournament && Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    void ShowHero(int hero)
    {
        openHeroId = hero;
        if (Player.GetRoleFormation(hero, canNull: true) is null) return;
        topUI!.Load(SystemType.技能, hero.ToString());
        cultivateSwitchUI.Load(CultivateType.技能);
        JbsGroupUI.Load(CardInfoToolType.Skill);
        roleName.Text = GamePara.GetHeroConfig(hero).GetVal("name", "");
        heroCard.Show(Player.GetHeroWearSkin(hero), $"Lv.{Player.GetHeroGrade()}");
        skillFormationSlide.Object.Active = !InTournament;
        if (InTournament) (idlePlate.Rect.AnchoredPosition, idlePlate.Rect.SizeDelta) = (aboveBook, shortPlate);
        LoadSkillFormationIndex(Player.GetRoleUseSkillFormationId(hero) ?? "1");
        effectController.PlayNoTask("入场动画");
    }

    static SkillDeck DeckOf(string? formation)
    {
        var grade = GamePara.GetUserLevel(Player.GetHeroGrade());
        return new(formation, grade.GetVal("skill_pos", 0), grade.GetVal("slot", 0));
    }

    void LoadSkillFormationIndex(string index)
    {
        _selectIndex = index;
        skillFormationSlide.Load(int.Parse(index));
        deck = DeckOf(Stored);
        ShowAll();
    }

    void ShowAll()
    {
        OnEndDragSkill(_dragged, null);
        ShowSlots();
        itemShow.Load(openHeroId, deck);
    }

    void ShowSlots()
    {
        LandAll();
        foreach (var (index, slot) in slots.Index()) slot.LoadSlot(deck, index);
        idleText.Text = GamePara.IdleWarning(Player, openHeroId, deck.Ids);
        idlePlate.Active = idleText.Text.Length > 0;
        userPowerText.Text = (Player.GetRolePower() + Player.GetSkillsPower(deck.Ids.Where(static skill => skill != 0))).ToString();
    }

    void _SwitchFromation(int index)
    {
        var set = index.ToString();
        if (set == _selectIndex) return;
        UpdateFormation(() => Player.ChangeSkillFormationId(openHeroId, set).OnComplate += (code, _) =>
        {
            if (Destroyed) return;
            if (code == 0) Ui.ShowMessage(Language.Get(SetChangedText, index));
            LoadSkillFormationIndex(code == 0 ? set : _selectIndex);
        });
    }

    public void OnClickSkill(MargeSkillItemB tile)
    {
        if (tile.SkillId != 0)
        {
            Ui.OpenSkillInfoDialog(tile.SkillId, isOtherView: false, CardInfoToolType.Skill);
            return;
        }
        itemShow.OpenTargetPanel(tile.CurrentSkillType);
        Ui.ShowMessage(Language.Get(EmptySlotText));
    }

    void _ClickTrain()
    {
        if (Ui.CheckMatchStateTips()) return;
        if (deck.Matches(Stored)) SecondRight();
        else Ui.DialogOpen(Language.Get(SaveFirstText), () => UpdateFormation(SecondRight), cancelBtn: true);
    }

    public void SecondRight() => StartPractice(GamePara.ExerciseBattleType.技能训练, openHeroId);
}
