using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The bookcase of the deck screen: all skills that the hero could carry and doesn't, under four tabs.</summary>
public sealed class SkillWidgetItemShow : Component
{
    const int DropText = 94;

    public ItemShowContentController contentController = null!;
    public List<SkillWIdgetItemShowBtStatus> classBts = [];
    public SceneObject flushWhite = null!;
    public Label flushTip = null!;

    /// <summary>Cards that were new when they came into view keep their mark while the screen is open.</summary>
    readonly HashSet<int> markedNew = [];
    List<(SkillType Tab, CardState Card)> cards = [];
    SkillType currentType;

    public void Load(int roleId, SkillDeck deck, bool isAnim)
    {
        cards =
        [
            .. from row in GamePara.nfskill.Values
               let tab = SkillSortData.TabOf(row, roleId)
               let id = row.GetVal("id", 0)
               where tab is not null && !deck.Ids.Contains(id)
               select (tab.Value, CardState.OfSkill(id)),
        ];
        SetContollerData(isAnim);
    }

    public void OpenTargetPanel(SkillType type)
    {
        if (type == currentType) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
        currentType = type;
        SetContollerData(isAnim: true);
    }

    /// <summary>Turns to a skill's own tab, unless all skills are shown.</summary>
    public void Reveal(int skillId)
    {
        if (currentType != SkillType.AllSkill && cards.Find(entry => entry.Card.Id == skillId) is (var tab, not null)) OpenTargetPanel(tab);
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

    void MarkIfNew(MargeSkillItemB tile)
    {
        if (tile.Card!.Owned && Player.newSkills.Remove(tile.SkillId))
        {
            Player.showedSkills.Add(tile.SkillId);
            markedNew.Add(tile.SkillId);
            tile.PlayUnLockEff();
        }
        tile.newTip.Active = markedNew.Contains(tile.SkillId);
    }

    void SetContollerData(bool isAnim)
    {
        foreach (var tab in classBts)
        {
            tab.SetStatus(tab.currentType == currentType);
            tab.ShowNew(cards.Count(entry => entry.Tab == tab.currentType && Player.newSkills.Contains(entry.Card.Id)));
        }
        var shown = cards.Where(entry => currentType == SkillType.AllSkill || entry.Tab == currentType).Select(static entry => entry.Card);
        contentController.Load(SkillSortData.Sorted(shown, currentType), isAnim);
    }
}
