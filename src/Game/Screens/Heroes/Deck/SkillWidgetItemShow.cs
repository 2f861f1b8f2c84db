using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The bookcase of the deck screen: all skills that the hero could carry and doesn't, under four tabs.</summary>
public sealed class SkillWidgetItemShow : Component
{
    const int DropText = 94;

    public ItemShowContentController contentController = null!;
    public List<SkillWIdgetItemShowBtStatus> classBts = [];
    public SceneObject flushWhite = null!, nothingHere = null!;
    public Label flushTip = null!;

    /// <summary>Cards that were new when they came into view keep their mark while the screen is open.</summary>
    readonly HashSet<int> markedNew = [];
    List<(SkillType Tab, CardState Card)> cards = [];
    SkillType currentType;

    public SkillType GetRightType() => currentType;

    /// <summary>Starts afresh on the tab of all skills.</summary>
    public void Load(int roleId, SkillDeck deck)
    {
        currentType = SkillType.AllSkill;
        LoadSkillData(roleId, deck);
        SetContollerData(isAnim: true);
    }

    /// <summary>Redraws the cards where they are.</summary>
    public void FlushCards(int roleId, SkillDeck deck)
    {
        LoadSkillData(roleId, deck);
        SetContollerData(isAnim: false, stay: true);
    }

    /// <summary>Follows a change of the deck, and turns to the tab of the skill that was moved.</summary>
    public void FlushAllData(int roleId, SkillDeck deck, SkillType tab)
    {
        LoadSkillData(roleId, deck);
        if (currentType == SkillType.AllSkill || currentType == tab) SetContollerData(isAnim: currentType == tab, stay: true);
        else OpenTargetPanel(tab);
    }

    public Transform TabButton(SkillType type) => classBts.Find(tab => tab.currentType == type)!.Transform;

    public void OpenTargetPanel(SkillType type)
    {
        if (type == currentType) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
        currentType = type;
        SetContollerData(isAnim: true);
    }

    public void SetFlushWhite(bool show)
    {
        flushWhite.Active = show;
        flushTip.Text = Language.Get(DropText);
    }

    protected override void OnWake()
    {
        foreach (var tab in classBts) tab.OnClick += _ => OpenTargetPanel(tab.currentType);
        contentController.OnItemShow += MarkIfNew;
    }

    void LoadSkillData(int roleId, SkillDeck deck) => cards =
    [
        .. from row in GamePara.nfskill.Values
           let tab = SkillSortData.TabOf(row, roleId)
           let id = row.GetVal("id", 0)
           where tab is not null && !deck.Ids.Contains(id)
           select (tab.Value, CardState.OfSkill(id)),
    ];

    void MarkIfNew(MargeSkillItemB tile)
    {
        tile.newTip.Active = markedNew.Contains(tile.SkillId);
        if (!tile.Card!.Owned || !Player.newSkills.Remove(tile.SkillId)) return;
        Player.showedSkills.Add(tile.SkillId);
        markedNew.Add(tile.SkillId);
        tile.PlayUnLockSkillEff();
    }

    void SetContollerData(bool isAnim, bool stay = false)
    {
        foreach (var tab in classBts)
        {
            tab.SetStatus(tab.currentType == currentType);
            tab.ShowNew(cards.Count(entry => entry.Tab == tab.currentType && Player.newSkills.Contains(entry.Card.Id)));
        }
        var shown = cards.Where(entry => currentType == SkillType.AllSkill || entry.Tab == currentType).Select(static entry => entry.Card).ToList();
        nothingHere.Active = shown.Count == 0;
        contentController.Load(SkillSortData.Sorted(shown, currentType), isAnim, stay);
    }
}
