/*
 * Deals out the special cards at the start and casts their skills through the hero. Choosing a
 * card enters the Skill mode, in which AimAtPointer keeps the aim under the pointer. A drag that
 * ends, or a left release on the field, leads to SkillItemUse, which casts if it can and leaves
 * the mode in either case.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The special cards, which the hero on the balcony casts.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>The skills in the order of their cards.</summary>
    public static readonly int[] skillOrders = [99001, 99002, 99003];

    /// <summary>Uses of a card in an endless level, and seconds between two uses of any.</summary>
    const int MostEndlessUses = 2;
    const float SkillCooldown = 1.5f;

    /// <summary>Holds the cards.</summary>
    public SceneObject skillItemPanel = null!;

    public CastleCoreSkill skillItemTemplate = null!;

    [RunTime] public CastleCoreSkill? currentSelectSkill { get; private set; }

    void InitSkillItem(CastleCoreController mode)
    {
        skillItemPanel.Active = mode.castleCoreData.GetVal("canuseskill", 0) != 0;
        if (!skillItemPanel.Active || CastleCoreSkill.Caster is not { } hero) return;
        var held = ZMethodTool.SplitEntries(NFFight.current!.fightDataStruct?.otherData.GetVal("skillitemdata", "") ?? "")
            .Where(static entry => entry.Length == 2).ToDictionary(static entry => entry[0], static entry => entry[1]);
        // A skill that the fight data doesn't list still gets its card, with a count of 0. In an
        // endless level, 5 held uses become 2, while 1 stays 1.
        foreach (var id in skillOrders)
        {
            var count = held.GetValueOrDefault(id);
            if (mode.LevelType == CastleCoreController.Endless) count = Math.Min(count, MostEndlessUses);
            hero.AddLoadSkill(id, 1, 0);
            var card = skillItemTemplate.CopyShown(skillItemPanel);
            card.Load(hero.GetSkillInfo(id, 0), count, SkillCooldown);
            card.Get<HotKey>()?.Bind(skillKeys[Array.IndexOf(skillOrders, id)]);
            card.OnSelectSkill += CastleSkillItem_OnSelectItem;
            card.OnUnSelectSkill += CastleSkillItem_OnUnSelectItem;
            card.OnDragEndSkill += SkillItemUse;
        }
    }

    /// <summary>
    /// Matched to skillOrders by position, so a skill added there needs a key here, or the lookup
    /// runs past the end.
    /// </summary>
    static readonly Key[] skillKeys = [Key.Q, Key.E, Key.R];

    void CastleSkillItem_OnSelectItem(CastleCoreSkill card)
    {
        // This must come before the card is stored: leaving the Skill mode unlocks and clears
        // whatever currentSelectSkill holds.
        SetSelectOperation(CurrentOperationType.None);
        currentSelectSkill = card;
        SetSelectOperation(CurrentOperationType.Skill);
    }

    void CastleSkillItem_OnUnSelectItem(CastleCoreSkill card) => SetSelectOperation(CurrentOperationType.None);

    void AimAtPointer()
    {
        if (NFSkillTips.current is not { } preview || currentSelectSkill?.nfSkillInfo is not { } skill) return;
        if (!fieldArea.Hovered) preview.Clear();
        else if (preview.CurrentSkillInfo == skill) preview.Drag(skill, Pointer.Position);
        else preview.StartDrag(skill, Pointer.Position);
    }

    /// <summary>Casts the card's skill at a point of the screen, unless that is over a control.</summary>
    void SkillItemUse(CastleCoreSkill card, Vector2 screen)
    {
        // Read before the guide runs, so the cast still counts as guided if the hook is removed
        // meanwhile. A guide's point is used even when the pointer isn't over the field.
        var isGuided = OnNoviceUseSkill is not null;
        var point = OnNoviceUseSkill is { } guide ? guide(card)?.XY() : fieldArea.Hovered ? screen : null;
        if (point is { } target && card.CanUse)
        {
            if (card.UseSkill(NFSkillTips.ScreenPointToFightPoint(target))) Report(card.nfSkillInfo!.id, isGuided);
            else ZSoundTool.PlaySound("Btn_Error");
        }
        SetSelectOperation(CurrentOperationType.None);
    }

    static void Report(int skill, bool isGuided)
    {
        // A guided cast is logged like the others but takes no card from the player's stock.
        if (!isGuided) ZUserData.instance?.SpendSpecialCard(skill);
        ZLog.LogEvent("pve_use_skills", new() { ["level_id"] = Mode?.castleCoreId ?? 0, ["skill_id"] = skill, ["running_time"] = Mode?.AllRunTime ?? 0 });
    }
}
