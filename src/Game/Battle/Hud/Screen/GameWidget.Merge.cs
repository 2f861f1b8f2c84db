/*
 * Lists the skills that can be merged as cards, slides them up and applies the chosen one to a
 * button. OpenSelectSkillsDialog stores the button in _targetSkill, which ShowMergeTarget needs,
 * and fills and places the cards. A card click then flies the card to the button and merges on
 * arrival, while a click on the mask slides the panel away unchanged. The flag _canClick guards
 * the choice between these steps.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The panel on which the player turns the skill of a button into another of the hero's.</summary>
public sealed partial class GameWidget
{
    const int SkillSlots = 3, CardColumns = 3;
    const float PanelDown = -500, PanelUp = 232, PanelTime = .2f, PanelMargin = 22;
    const int SkillSteal = 20057;

    /// <summary>This hero's skill acts as another one, which depends on its place in the deck.</summary>
    const int ShifterHero = 100004, ShifterSkill = 33020;
    /// <summary>
    /// Keyed by the button's skillAddIndex.
    /// </summary>
    static readonly Dictionary<int, int> ShiftedSkills = new() { [1] = 33030, [2] = 33080, [3] = 33070 };

    /// <summary>Merges made in this fight.</summary>
    public static int canMargeCount;

    /// <summary>Skills are left to merge into.</summary>
    public static bool haveSkill;

    SkillItem? _targetSkill;
    Tween panelSlide;
    /// <summary>
    /// True only once the panel has fully risen. Any slide and the first chosen card clear it, so
    /// one opening gives at most one merge.
    /// </summary>
    bool _canClick;

    /// <summary>Lies under the panel and closes it.</summary>
    public Button maskBtn = null!;

    /// <summary>The part of the panel that slides.</summary>
    public UiRect skillsPos = null!;

    public UiRect skillsBg = null!;
    public SceneObject skillCards = null!;
    public Template margeSkillTemp = null!;

    /// <summary>The gaps between the cards.</summary>
    public Vector2 Space = new(24, 52);

    /// <summary>The hero's skills that are on no button.</summary>
    public List<int> GetCanMargeSkills()
    {
        var hero = Hero!;
        // Union drops duplicates, so each Remove below takes a skill out completely.
        List<int> skills = [.. hero.skillIds.Union(ZMethodTool.Split(hero.formation.originalskills, ',', 0)).Where(id => !SkillItem.IsEmpty(id))];
        skills.Remove(downUIController.GetGeneralSkillItem()?.skillId ?? 0);
        if (hero.skillTrees.Any(static tree => tree is { Key.Index: 0, Value: { name: "技能盗取", currentAction.id: not -1 } })) skills.Remove(SkillSteal);
        foreach (var button in downUIController.GetSkillItemList(SkillSlots))
        {
            // Such a button blocks two skills: at index 2, both 33080 and 33020 leave the list.
            if (hero.roleid == ShifterHero && button.skillId == ShifterSkill) skills.Remove(ShiftedSkills.GetValueOrDefault(button.skillInfo!.skillAddIndex));
            skills.Remove(button.skillId);
        }
        return skills;
    }

    public void OpenSelectSkillsDialog(SkillItem skillItem)
    {
        // With no skill left the panel stays closed. SetItemPos relies on this, as it reads the
        // first card.
        if (GetCanMargeSkills() is not [_, ..] skills) return;
        _targetSkill = skillItem;
        ShowMergeTarget(true);
        skillCards.ResetChildrenCount(skills.Count, NewCard);
        for (var i = 0; i < skills.Count; i++) skillCards.Child(i).Get<MargeSkillTemp>()!.Load(skills[i]);
        SetItemPos(skills.Count);
        skillsPos.AnchoredPosition = skillsPos.AnchoredPosition with { Y = PanelDown };
        maskBtn.Object.Active = skillsPos.Object.Active = true;
        SlidePanel(PanelUp, () => _canClick = true);
    }

    public void OnClickMargeSkillTemp(MargeSkillTemp card)
    {
        if (_targetSkill is not { } target || !_canClick) return;
        _canClick = false;
        // The button is held in a local, so the merge reaches the one chosen at the click.
        // haveSkill is counted last, after the merge has been sent.
        card.MoveAnim(target.frame.Transform.Position, () =>
        {
            canMargeCount++;
            Control.SkillFission(target.skillId, card.skillId);
            target.effect.Play();
            HidePanel();
            ShowMergeTarget(false);
            haveSkill = GetCanMargeSkills().Count > 0;
        });
    }

    /// <summary>
    /// The highlight goes at once, but the panel is hidden only after it has slid down.
    /// </summary>
    public void OnClickSelectSkillRectMaskBtn()
    {
        ShowMergeTarget(false);
        SlidePanel(PanelDown, HidePanel);
    }

    static void ResetMerges(NFRole hero)
    {
        canMargeCount = 0;
        // A first estimate from the number of skills; each merge replaces it with the result of
        // GetCanMargeSkills.
        haveSkill = hero.skillIds.Count > 1;
        SkillItem.showMarge = true;
        SkillItem.currentSkillItem = null;
    }

    /// <summary>Each row fills its middle first, then its right and its left. The number keys count from the left.</summary>
    void SetItemPos(int count)
    {
        var card = skillCards.Child(0).Rect.Size;
        var step = card + Space;
        var columns = Math.Min(count, CardColumns);
        var firstColumn = count < CardColumns ? 1 : 0;
        for (var i = 0; i < count; i++)
        {
            // For three cards the columns are 1, 2, 0 and the keys 2, 3, 1. With two cards the
            // left column is empty, so firstColumn is 1 and the keys are 1 and 2. A fourth card
            // starts row 1 in the middle, with key 5.
            var (column, row) = ((i + 1) % CardColumns, i / CardColumns);
            skillCards.Child(i).Rect.AnchoredPosition = new Vector2(column - 2, row) * step;
            skillCards.Child(i).Get<HotKey>()!.BindNumber(row * CardColumns + column - firstColumn + 1);
        }
        // The span runs between the centres of the outer cards, so one card and two margins are
        // added for the size. Five cards span two steps across and one step in height.
        var span = new Vector2(columns - 1, (count - 1) / CardColumns) * step;
        skillsBg.SizeDelta = span + card + new Vector2(2 * PanelMargin);
        skillsBg.AnchoredPosition = new Vector2((firstColumn - 2) * step.X, 0) + span / 2;
    }

    SceneObject NewCard()
    {
        var card = margeSkillTemp.Create(skillCards);
        // Attached on creation and not in OpenSelectSkillsDialog, which loads the cards at each
        // opening.
        card.Get<MargeSkillTemp>()!.OnClick += OnClickMargeSkillTemp;
        return card;
    }

    void ShowMergeTarget(bool on)
    {
        SkillItem.showMarge = !on;
        foreach (var button in downUIController.SkillItems.Values) button.HiddenMargeBtn();
        downUIController.Highlight(_targetSkill!, on, glow: on);
    }

    void SlidePanel(float y, Action then)
    {
        _canClick = false;
        // Stops the slide in progress, so that two tweens don't move the panel against each other.
        panelSlide.Stop();
        panelSlide = skillsPos.Tween(Prop.AnchoredY, y, PanelTime).WhenDone(then);
    }

    void HidePanel() => maskBtn.Object.Active = skillsPos.Object.Active = false;
}
