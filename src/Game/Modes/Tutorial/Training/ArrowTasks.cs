/*
 * Sets up training tasks that count the opponent's shots being stopped, or units being wrapped by
 * a bubble. The Check methods only register callbacks on the TaskWatch, and the count rises later,
 * as the fight raises the events. Sets captured by these callbacks keep repeats out: per area for
 * caught shots, per cast for shields, per unit for bubbles.
 */
namespace Keepfall.Game;

/// <summary>Tasks about what the opponent shoots.</summary>
static class ArrowTasks
{
    const string Whirlwind = "Range_60034", WindShield = "Range_60035", Bubble = "YP_30062";

    public static void CheckWhirlwindDesArrow(TaskWatch watch) => CountCaught(watch, Whirlwind, static (_, _) => true);

    /// <summary>
    /// The shield's limit is exclusive: with a limitmass of 5, an arrow of mass 4 counts and one of
    /// mass 5 doesn't.
    /// </summary>
    public static void CheckWindShieldDesArrow(TaskWatch watch) =>
        CountCaught(watch, WindShield, static (shield, arrow) => arrow.info.GetVal("mass", 0) < shield.info.GetVal("limitmass", 0));

    /// <summary>
    /// Shots that a unit of the first number's skill has stopped, once a cast. With 1 as the third number those of legends don't count; further numbers
    /// name the only skills that do.
    /// </summary>
    public static void CheckEnergyShieldDesArrow(TaskWatch watch)
    {
        const int Legend = 4;
        var counted = new HashSet<int>();
        var skills = watch.Task.taskDatas.Skip(3).Select(static skill => (int)skill).ToHashSet();
        watch.OnCreated(watch.Enemy, (made, unit) =>
        {
            if (made.type != typeof(NFArrow)) return;
            var skill = TaskWatch.SkillOf(made);
            // A skill without a category falls back to Legend and is dropped as well.
            if (watch.Task.Number(2) == 1 && GamePara.GetSkillConfig(skill, canNull: true).GetVal("category", Legend) == Legend) return;
            if (skills.Count > 0 && !skills.Contains(skill)) return;
            // Shots of one cast share this index: if three of them are stopped, only the first
            // adds to the count.
            var cast = made.createUnitParam?.createIndex ?? 0;
            watch.OnDestroyed(unit, end =>
            {
                // The unit that the arrow ran into takes precedence over the one named as the
                // source. Either is ignored if it is on the arrow's own team.
                var destroyer = Opposing(end.arrowPeneFromUnitInfo, end) ?? Opposing(end.from, end);
                if (destroyer is not null && TaskWatch.SkillOf(destroyer) != 0 && watch.IsOfSkill(destroyer) && counted.Add(cast)) watch.Count++;
            });
        });
    }

    public static void CheckShieldBubbleDesUnit(TaskWatch watch)
    {
        var wrapped = new HashSet<NFUnitInfo>();
        watch.OnCreated(watch.Own, (made, bubble) =>
        {
            if (made.templateId != Bubble) return;
            watch.OnNotice(bubble, "addUnit", () =>
            {
                // The set holds the unit's record and is shared by the bubbles of this task, so
                // wrapping the same unit again adds nothing.
                if (bubble.GetDefP<object?>("包裹对象", null) is NFUnit unit && unit.GetInfo() is { } record && wrapped.Add(record)) watch.Count++;
            });
        });
    }

    static NFUnitInfo? Opposing(NFUnitInfo? unit, NFDestroyEvent end) => unit is not null && unit.teamType != end.target?.teamType ? unit : null;

    /// <summary>Counts each of the opponent's shots that enters an area, once an area.</summary>
    static void CountCaught(TaskWatch watch, string template, Func<NFRangeItem, NFArrow, bool> isCaught) => watch.OnCreated(watch.Own, (made, unit) =>
    {
        if (made.templateId != template || unit is not NFRangeItem area) return;
        // Created anew for each area, so one arrow that passes through two areas counts twice.
        var caught = new HashSet<NFUnitInfo>();
        watch.While(area, () => area.OnCollideTriggerEnter += Enter, () => area.OnCollideTriggerEnter -= Enter);

        void Enter(NFCollideEvent contact)
        {
            if (contact.target is NFArrow arrow && arrow.team != area.team && isCaught(area, arrow) && caught.Add(arrow.GetInfo()!)) watch.Count++;
        }
    });
}
