/*
 * Marks the current tab, keeps the red dots up to date and leads to the other screens. Load finds
 * the tabs below this object, loads each and subscribes to red dot changes until the bar is
 * destroyed. A tab's click comes back through CultivateSwitch, which picks the way to leave.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tab bar that the hero, skill, castle and part screens share.</summary>
public sealed class CultivateSwitchUI : Component
{
    /// <summary>Indexed by <see cref="CultivateType"/>.</summary>
    static readonly (SystemType System, RedPointModuleType[] RedPoints)[] tabs =
    [
        (SystemType.英雄, [RedPointModuleType.英雄界面红点]),
        (SystemType.技能, [RedPointModuleType.技能界面可装配红点, RedPointModuleType.技能界面可升级红点]),
        (SystemType.战塔, [RedPointModuleType.战塔界面红点]),
        (SystemType.组件, [RedPointModuleType.组件界面红点]),
    ];

    CultivateType _currentCultivateType;

    /// <summary>Set by a screen that has something to save; it runs the given jump afterwards.</summary>
    [RunTime] public Action<Action>? BeforeLeaving;

    public List<CultivateSwitchItem> cultivateSwitchItems { get; private set; } = [];

    public void Load(CultivateType type)
    {
        _currentCultivateType = type;
        cultivateSwitchItems = Object.FindAllBelow<CultivateSwitchItem>(inactiveToo: true);
        foreach (var item in cultivateSwitchItems) item.Load(this);
        // Removing first keeps a repeated Load from subscribing twice.
        JRedPointTools.RemoveListenter(ChangeRed);
        JRedPointTools.AddListenter(ChangeRed);
    }

    public bool SelectCultivate(CultivateType type) => type == _currentCultivateType;

    public static bool GetCultivateRedPoint(CultivateType type) =>
        !InTournament && tabs[(int)type].RedPoints.Any(static module => JRedPointTools.GetRedPointModule(module));

    public void CultivateSwitch(CultivateType target)
    {
        if (SelectCultivate(target)) return;
        // The hero screen handles a move to skills itself, ahead of BeforeLeaving. Otherwise a
        // BeforeLeaving handler receives the jump and must run it, or the screen stays.
        if (target == CultivateType.技能 && HeroWidget.instance is { } heroes) heroes.LeaveForSkillTab();
        else if (BeforeLeaving is { } finish) finish(Jump);
        else Jump();

        void Jump() => Ui.SkipWidget(tabs[(int)target].System);
    }

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ChangeRed);

    void ChangeRed() => cultivateSwitchItems.ForEach(static item => item.SetRedPoint());
}
